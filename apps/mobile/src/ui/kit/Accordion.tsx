import { type ReactNode, useState } from "react";
import { StyleSheet, View } from "react-native";
import { size, space } from "../metrics";
import { useTheme } from "../theme";
import { Icon } from "./Icon";
import { Touchable } from "./Touchable";

type Props = {
  /** What a screen reader says of the header; its texts, when absent. */
  label?: string;
  header: ReactNode;
  /** Under the header while it is closed. */
  summary?: ReactNode;
  startsOpen?: boolean;
  /** The header's own is this one with "-toggle", the content's with "-body". */
  testID?: string | undefined;
  children: ReactNode;
};

/** A section that folds. What was typed in it stays while it is closed. */
export function Accordion({ label, header, summary, startsOpen = false, testID, children }: Props) {
  const { colors } = useTheme();
  const [isOpen, setOpen] = useState(startsOpen);
  return (
    <>
      <Touchable
        aria-label={label}
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        testID={testID && `${testID}-toggle`}
        style={styles.header}
      >
        <View style={styles.content}>
          {header}
          {!isOpen && summary}
        </View>
        <Icon
          name="chevron-right"
          size={18}
          color={colors.textSecondary}
          style={isOpen && styles.turned}
        />
      </Touchable>
      <View
        aria-hidden={!isOpen}
        testID={testID && `${testID}-body`}
        style={!isOpen && styles.closed}
      >
        {children}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: "row", alignItems: "center", gap: space.item, minHeight: size.control },
  content: { flex: 1 },
  turned: { transform: [{ rotate: "90deg" }] },
  closed: { display: "none" },
});
