import type { MyOperatorMeasuresResponse } from "@quorvel/contract/operator-measures";
import { operatorMeasuresKey } from "#/api/keys";
import { useMyOperatorMeasures } from "#/api/operatorMeasures";
import { operator_measures } from "#/i18n/ru/operator_measures";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Section } from "#/ui/kit/Section";
import { Loaded } from "#/ui/loaded/Loaded";
import { NoticeState } from "#/ui/notices/NoticeState";
import { MeasureCard } from "./MeasureCard";

const texts = operator_measures;

/** The restrictions that staff have placed on the account, the reasons, and the way to appeal. */
export function OperatorMeasuresScreen() {
  const measures = useMyOperatorMeasures();
  // A user who comes back from an appeal sees that it was made.
  useOutdatedOnFocus(operatorMeasuresKey);
  return (
    <InnerScreen title={texts.screen_title}>
      <Loaded query={measures} failedText={texts.load_error} retryTestID="operator-measures-retry">
        {(data) => <Measures {...data} />}
      </Loaded>
    </InnerScreen>
  );
}

function Measures({ items, history }: MyOperatorMeasuresResponse) {
  if (items.length + history.length === 0) {
    return (
      <ScreenScroll>
        <NoticeState
          icon="shield-check"
          title={texts.empty_title}
          body={texts.empty_body}
          testID="operator-measures-empty"
        />
      </ScreenScroll>
    );
  }
  return (
    <ScreenScroll testID="operator-measures-list">
      {items.map((measure) => (
        <MeasureCard key={measure.id} measure={measure} />
      ))}
      {history.length > 0 && (
        <Section title={texts.history_title}>
          {history.map((measure) => (
            <MeasureCard key={measure.id} measure={measure} isArchived />
          ))}
        </Section>
      )}
    </ScreenScroll>
  );
}
