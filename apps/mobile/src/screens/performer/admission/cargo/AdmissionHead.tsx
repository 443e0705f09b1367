/*
 * Draws the top of the cargo application: a picture of the vehicle class with a state mark, a
 * title, a body and, after a refusal, the reason in a card. The words and the state are worked out
 * in `admissionResult`; this code only arranges them. The picture is exported because
 * EntrepreneursOnly shows it too, with a fixed state.
 */
import type { CargoAdmission } from "@quorvel/contract/performer-documents";
import type { CargoSubcategory } from "@quorvel/contract/vehicle";
import { StyleSheet, View } from "react-native";
import { Card } from "#/ui/kit/Card";
import { StateHead } from "#/ui/kit/StateHead";
import { type State, StateMark } from "#/ui/kit/StateMark";
import { Text } from "#/ui/kit/Text";
import { CategoryPin } from "#/ui/map/CategoryPin";
import { radius } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { admissionResult, vehicleClasses } from "./result";

type Props = { entry: CargoAdmission; subcategoryId: CargoSubcategory };

/** The state of the application, and what the reviewers ask for. */
export function AdmissionHead({ entry, subcategoryId }: Props) {
  // One `state` sets both the tone of the head and the mark on the picture, so the two can't
  // disagree.
  const { state, title, body } = admissionResult(entry, vehicleClasses[subcategoryId]);
  return (
    <StateHead
      tone={state}
      picture={<Vehicle subcategoryId={subcategoryId} state={state} />}
      title={title}
      body={body}
    >
      {entry.rejectionReason ? (
        <Card style={styles.reason}>
          <Text variant="bodyStrong" color="danger">
            Заявка требует исправлений
          </Text>
          <Text>{entry.rejectionReason}</Text>
        </Card>
      ) : null}
    </StateHead>
  );
}

type VehicleProps = { subcategoryId: CargoSubcategory; state: State };

/**
 * The state "none" leaves the disc without a mark.
 */
export function Vehicle({ subcategoryId, state }: VehicleProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.disc, { backgroundColor: colors.card }]}>
      <CategoryPin
        category="CARGO"
        subcategoryCode={subcategoryId}
        variant="glyph"
        size={30}
        color={colors.brandText}
      />
      {state !== "none" && (
        <View style={styles.mark} testID="cargo-admission-result-icon">
          <StateMark state={state} side={26} ring={colors.card} />
        </View>
      )}
    </View>
  );
}

/**
 * The mark is placed against this size. At 26 wide with `right: -6` it runs from 32 to 58 across a
 * disc of 52, so it hangs 6 over the edge; a new size for either one moves that overlap.
 */
const side = 52;

const styles = StyleSheet.create({
  reason: { gap: 4 },
  disc: {
    width: side,
    height: side,
    borderRadius: radius.full,
    alignItems: "center",
    justifyContent: "center",
  },
  mark: { position: "absolute", right: -6, bottom: -4 },
});
