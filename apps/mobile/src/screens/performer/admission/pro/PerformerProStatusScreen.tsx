import type {
  PerformerSubcategoryAccessRow,
  SubcategoryDeclarationForm,
} from "@quorvel/contract/subcategory-access";
import type { ComponentProps } from "react";
import { StyleSheet, View } from "react-native";
import { useCategoryNames } from "#/api/categories";
import { useSubcategoryAccess } from "#/api/performer";
import { fill } from "#/i18n/fill";
import { pro_status as texts } from "#/i18n/ru/mode/performer/pro_status";
import type { PerformerStackParams } from "#/navigation/params";
import { useParams } from "#/navigation/useParams";
import { useReplaceSelf } from "#/navigation/useReplaceSelf";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Section } from "#/ui/kit/Section";
import { StateHead } from "#/ui/kit/StateHead";
import { Text } from "#/ui/kit/Text";
import { Loaded } from "#/ui/loaded/Loaded";
import { space } from "#/ui/metrics";
import { accessTo, mayApply, type ProPhase, phaseOf } from "./phase";

/** How far the access to one kind of difficult work has come. */
export function PerformerProStatusScreen() {
  const { subcategoryId } = useParams("PerformerProStatus");
  const access = useSubcategoryAccess();
  return (
    <InnerScreen
      title={texts.title}
      subtitle={{ text: useCategoryNames()(subcategoryId), color: "textSecondary" }}
      backTestID="pro-status-back"
    >
      <Loaded query={access} failedText={texts.load_failed}>
        {(rows) => <Status access={accessTo(rows, subcategoryId)} subcategoryId={subcategoryId} />}
      </Loaded>
    </InnerScreen>
  );
}

type Look = Pick<ComponentProps<typeof StateHead>, "tone" | "icon" | "title" | "body">;

const looks: Record<ProPhase, Look> = {
  none: { tone: "none", icon: "clipboard-list", title: texts.phase_none },
  declared: { tone: "wait", icon: "clock", title: texts.phase_declared, body: texts.declared_hint },
  trial: { tone: "todo", icon: "star", title: texts.phase_trial, body: texts.trial_hint },
  full: { tone: "done", icon: "check-circle", title: texts.phase_full, body: texts.full_hint },
  revoked: { tone: "stop", icon: "lock", title: texts.phase_revoked, body: texts.revoked_hint },
};

type Props = { access: PerformerSubcategoryAccessRow | undefined; subcategoryId: string };

function Status({ access, subcategoryId }: Props) {
  const replaceSelf = useReplaceSelf<PerformerStackParams>();
  const phase = phaseOf(access);
  const { title, ...look } = looks[phase];
  return (
    <ScreenScroll
      head={
        <View testID="pro-status-badge">
          <StateHead {...look} title={fill(title, { passed: access?.trialsPassed ?? 0 })} />
        </View>
      }
      bar={
        mayApply(phase) && (
          <Button
            label={phase === "none" ? texts.cta_apply : texts.cta_resubmit}
            onPress={() => replaceSelf("PerformerProDeclare", { subcategoryId })}
            testID="pro-status-cta-apply"
          />
        )
      }
    >
      {access?.declarationForm && <Declaration form={access.declarationForm} />}
    </ScreenScroll>
  );
}

const Declaration = ({ form }: { form: SubcategoryDeclarationForm }) => (
  <Section title={texts.form_label}>
    <Card style={styles.card}>
      <Text>{form.experienceOverYear ? texts.form_experience_yes : texts.form_experience_no}</Text>
      <Text>
        {texts.form_tools_label} {form.tools.join(", ") || texts.form_no_tools}
      </Text>
      <Text>{texts.form_description_label}</Text>
      <Text>{form.description}</Text>
    </Card>
  </Section>
);

const styles = StyleSheet.create({ card: { gap: space.line } });
