import { about } from "#/i18n/ru/about";
import { legal } from "#/i18n/ru/legal";
import { profile } from "#/i18n/ru/mode/customer/profile";
import { operator_measures } from "#/i18n/ru/operator_measures";
import type { CommonParams, WorkingParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Row, Rows } from "#/ui/kit/Row";
import { SupportRow } from "#/ui/notices/SupportRow";

type Props = {
  testPrefix: string;
  /** Support has answered, so its row stands further up instead. */
  hasAnswers: boolean;
};

/** The rows that every profile has. */
export function CommonWays({ testPrefix, hasAnswers }: Props) {
  const { navigate } = useStack<CommonParams & WorkingParams>();
  return (
    <Rows>
      <Row
        icon="lock"
        title={operator_measures.entry_btn}
        onPress={() => navigate("OperatorMeasures")}
        testID={`${testPrefix}-operator-measures`}
      />
      <Row
        icon="scale"
        title={legal.legal_docs.title}
        onPress={() => navigate("LegalDocs")}
        testID={`${testPrefix}-legal-docs`}
      />
      <Row
        icon="settings"
        title={profile.settings_btn}
        onPress={() => navigate("Settings")}
        testID={`${testPrefix}-settings`}
      />
      <Row
        icon="info"
        title={about.cta_label}
        onPress={() => navigate("AboutQuorvel")}
        testID={`${testPrefix}-about`}
      />
      {!hasAnswers && <SupportRow testID={`${testPrefix}-support`} />}
    </Rows>
  );
}
