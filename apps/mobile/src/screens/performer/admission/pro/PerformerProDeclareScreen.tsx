import { useCategoryNames } from "#/api/categories";
import { pro_declare as texts } from "#/i18n/ru/mode/performer/pro_declare";
import { self_employed } from "#/i18n/ru/mode/performer/self_employed";
import type { PerformerStackParams } from "#/navigation/params";
import { useParams } from "#/navigation/useParams";
import { useStack } from "#/navigation/useStack";
import { useAuthStore } from "#/session/session";
import { Button } from "#/ui/kit/Button";
import { CheckboxRow } from "#/ui/kit/CheckboxRow";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Input } from "#/ui/kit/Input";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Section } from "#/ui/kit/Section";
import { Text } from "#/ui/kit/Text";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { ToolList } from "./ToolList";
import { LONGEST_DESCRIPTION, useDeclaration } from "./useDeclaration";

/** Tells the moderators what a performer can do, for work that takes experience. */
export function PerformerProDeclareScreen() {
  const { subcategoryId } = useParams("PerformerProDeclare");
  const declaration = useDeclaration(subcategoryId);
  const { isExperienced, description } = declaration;
  const isIdentityVerified = useAuthStore(({ user }) => Boolean(user?.identityVerifiedAt));
  return (
    <InnerScreen
      title={texts.title}
      subtitle={{ text: useCategoryNames()(subcategoryId), color: "textSecondary" }}
      backTestID="pro-declare-back"
    >
      <ScreenScroll
        bar={
          <>
            {declaration.error !== null && (
              <Text variant="secondary" color="danger" role="alert" testID="pro-declare-error">
                {declaration.error}
              </Text>
            )}
            {isIdentityVerified && declaration.missing !== null && (
              <Text variant="label" color="textSecondary">
                {declaration.missing}
              </Text>
            )}
            <Button
              label={texts.submit}
              disabled={!isIdentityVerified || declaration.missing !== null}
              loading={declaration.isSending}
              onPress={() => void declaration.send()}
              testID="pro-declare-submit"
            />
          </>
        }
      >
        {!isIdentityVerified && <IdentityMissing />}
        <Text color="textSecondary">{texts.subtitle}</Text>
        <Section title={texts.card_experience}>
          <CheckboxRow
            label={texts.experience_label}
            checked={isExperienced}
            onPress={declaration.toggleExperience}
            testID="pro-declare-experience"
          />
          <Input
            label={texts.description_label}
            placeholder={texts.description_placeholder}
            value={description}
            onChangeText={declaration.describe}
            count={{ typed: description.trim().length, of: LONGEST_DESCRIPTION, isRight: false }}
            multiline
            numberOfLines={6}
            testID="pro-declare-description"
          />
        </Section>
        <Section title={texts.card_tools} note={texts.tools_hint}>
          <ToolList tools={declaration.tools} />
        </Section>
      </ScreenScroll>
    </InnerScreen>
  );
}

function IdentityMissing() {
  const { navigate } = useStack<PerformerStackParams>();
  return (
    <InlineNotice
      tone="error"
      title={texts.identity_required}
      actionLabel={self_employed.go_verify}
      onAction={() => navigate("IdentIntro")}
      testID="pro-declare-identity"
    />
  );
}
