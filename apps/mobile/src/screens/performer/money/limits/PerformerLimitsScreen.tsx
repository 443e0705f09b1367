import { myLimitsKey } from "#/api/keys";
import { useMyLimits } from "#/api/performer";
import { limits as texts } from "#/i18n/ru/mode/performer/limits";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Loaded } from "#/ui/loaded/Loaded";
import { NpdBlock } from "./NpdBlock";
import { PairsBlock } from "./PairsBlock";

/** How much the performer may still earn this year, and work for one customer. */
export function PerformerLimitsScreen() {
  useOutdatedOnFocus(myLimitsKey());
  return (
    <InnerScreen title={texts.title}>
      <Loaded query={useMyLimits()} failedText={texts.load_error}>
        {({ npdIncome, pairHours }) => (
          <ScreenScroll>
            <NpdBlock income={npdIncome} />
            <PairsBlock pairs={pairHours} />
          </ScreenScroll>
        )}
      </Loaded>
    </InnerScreen>
  );
}
