/*
 * Shows the pins drawn on maps, outside a map. `CategoryPin` appears in its default, flat and
 * glyph variants for the codes taken from `CATEGORY_STYLES`, so a new category shows up by itself.
 * The last row has route points and the meeting pin. Colours come from the current theme, apart
 * from the white of the meeting pin.
 */
import type { RoutePointOperation } from "@quorvel/contract/route-operation";
import { StyleSheet, View } from "react-native";
import { CategoryPin } from "#/ui/map/CategoryPin";
import { CATEGORY_STYLES } from "#/ui/map/categoryStyle";
import { MeetingPin } from "#/ui/map/MeetingPin";
import { RoutePointPin } from "#/ui/map/RoutePointPin";
import { useTheme } from "#/ui/theme";
import { Sample, Samples } from "./Sample";

/**
 * The extra code is added by hand to show what a pin looks like for a category that the table of
 * styles need not know. It stands last, so the rows that take the first six or seven codes leave
 * it out as long as the table is longer than that.
 */
const codes = [...Object.keys(CATEGORY_STYLES), "NEW_ONE"];
const operations: RoutePointOperation[] = ["pickup", "dropoff", "both"];

/**
 * In the second row the index decides the look: odd positions get the success badge and even ones
 * the payout badge, while positions 3 to 5 are muted. Both badges are thus seen bright and muted.
 * The route points are numbered 1 to 3 from their index, and 9 and 10 are added to compare one
 * digit with two.
 */
export function Pins() {
  const { colors } = useTheme();
  return (
    <Samples>
      <Sample of="На карте">
        <View style={styles.row}>
          {codes.map((code) => (
            <CategoryPin key={code} category={code} />
          ))}
        </View>
      </Sample>
      <Sample of="С отметкой состояния и приглушённые">
        <View style={styles.row}>
          {codes.slice(0, 6).map((code, at) => (
            <CategoryPin
              key={code}
              category={code}
              size={34}
              statusBadge={at % 2 ? colors.success : colors.payout}
              muted={at > 2}
            />
          ))}
        </View>
      </Sample>
      <Sample of="В списках">
        <View style={styles.row}>
          {codes.slice(0, 7).map((code) => (
            <CategoryPin key={code} category={code} variant="flat" size={40} />
          ))}
        </View>
      </Sample>
      <Sample of="Значки">
        <View style={styles.row}>
          {codes.map((code) => (
            <CategoryPin
              key={code}
              category={code}
              variant="glyph"
              size={24}
              color={colors.textPrimary}
            />
          ))}
        </View>
      </Sample>
      <Sample of="Точки маршрута и место встречи">
        <View style={styles.row}>
          {operations.map((operation, at) => (
            <RoutePointPin key={operation} seq={at + 1} operation={operation} colors={colors} />
          ))}
          <RoutePointPin seq={9} operation="dropoff" colors={colors} muted />
          <RoutePointPin seq={10} operation="both" colors={colors} />
          <MeetingPin bg={colors.brandPrimary} fg="#FFFFFF" />
        </View>
      </Sample>
    </Samples>
  );
}

/**
 * Wrapping matters here, because the number of pins follows the table of categories and may not
 * fit in one line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12 },
});
