/*
 * Shows one required paper as a row: an icon with a state mark, the name, the state in words, a
 * summary and a way to open the paper. The state from `documentBadge` steers the whole look. A
 * refused paper turns red and gets a full button under the reason, while the others get a small
 * link beside the state; both call the same `onOpen`.
 */
import type { PerformerDocumentItem } from "@quorvel/contract/performer-documents";
import type { PerformerDocumentKind } from "@quorvel/contract/shared";
import { StyleSheet, View } from "react-native";
import { documents as names } from "#/i18n/ru/mode/performer/documents";
import { Button } from "#/ui/kit/Button";
import { IconDisc } from "#/ui/kit/IconDisc";
import { StateMark, stateWordColor } from "#/ui/kit/StateMark";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { useIsNarrow } from "#/ui/kit/useIsNarrow";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { CargoDocumentSummary } from "./CargoDocumentSummary";
import { documentBadge, documentPresentation } from "./papers";

/**
 * Exported because CargoApplication gives the same number to `Rows` as the lead width; a separate
 * number there could drift from the real disc.
 */
export const DISC = 44;

type Props = {
  kind: PerformerDocumentKind;
  /**
   * Undefined while no such paper has been uploaded. The badge and the summary both accept that,
   * and the action then offers to add the paper.
   */
  document: PerformerDocumentItem | undefined;
  onOpen: () => void;
};

/** A paper that the application needs: its state, and the link to its form. */
export function DocumentRow({ kind, document, onOpen }: Props) {
  const { colors } = useTheme();
  const { state, text } = documentBadge(document);
  // Decides between the link and the button, so exactly one of them is on the screen.
  const isRefused = state === "stop";
  const action = actionOf(kind, document !== undefined);
  // On a narrow screen the disc stands above the words. `beside` is dropped then, because in a
  // column `flex: 1` would share out height and not width.
  const isNarrow = useIsNarrow();
  return (
    <View style={[styles.row, isNarrow && styles.stacked]}>
      <View style={styles.disc}>
        <IconDisc
          icon={documentPresentation[kind].icon}
          size={DISC}
          ground={isRefused ? colors.dangerLight : colors.formSection}
          color={isRefused ? colors.danger : colors.textSecondary}
        />
        {state !== "none" && (
          <View style={styles.mark}>
            <StateMark state={state} side={22} ring={colors.card} />
          </View>
        )}
      </View>
      <View style={[styles.words, !isNarrow && styles.beside]}>
        <Text variant="bodyStrong">{names[`kind_${kind}`]}</Text>
        <View style={styles.state}>
          <Text variant="secondaryStrong" color={stateWordColor[state]} style={styles.badge}>
            {text}
          </Text>
          {!isRefused && (
            <Touchable
              aria-label={`${action}: ${names[`kind_${kind}`]}`}
              hitSlop={reach}
              onPress={onOpen}
              style={styles.link}
            >
              <Text variant="secondaryStrong" color="brandText">
                {action}
              </Text>
            </Touchable>
          )}
        </View>
        <CargoDocumentSummary kind={kind} document={document} />
        {isRefused && <Button label={action} onPress={onOpen} />}
      </View>
    </View>
  );
}

/**
 * The label is also read out by screen readers together with the paper's name, since "open" alone
 * wouldn't tell one row from another.
 */
function actionOf(kind: PerformerDocumentKind, isThere: boolean): string {
  if (kind === "vehicle_photo") return isThere ? "Открыть фотографии" : "Добавить фотографии";
  return isThere ? "Открыть документ" : "Загрузить документ";
}

/** Lets a finger hit the link easily without making its line higher. */
const reach = { top: space.row, bottom: space.row };

/**
 * The mark's place is worked out from `DISC`: a mark 22 high at `top: 26` ends at 48, which is 4
 * below the disc of 44, the same overhang as `right: -4`. Change `top` along with either size.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: space.row, padding: space.card },
  disc: { alignSelf: "flex-start" },
  mark: { position: "absolute", right: -4, top: 26 },
  stacked: { flexDirection: "column" },
  words: { gap: 4 },
  beside: { flex: 1 },
  state: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: space.row,
  },
  badge: { flexGrow: 1 },
  link: { flexShrink: 1 },
});
