import { type ReactNode, useState } from "react";
import { StyleSheet, View } from "react-native";
import { size, space } from "../metrics";
import { useTheme } from "../theme";
import { Icon } from "./Icon";
import { Touchable } from "./Touchable";

type Props = {
  /** The header's name for screen readers. By default they read its texts. */
  label?: string;
  header: ReactNode;
  /** Shown below the header while the section is closed. */
  summary?: ReactNode;
  startsOpen?: boolean;
  /** Draws the content only while it is open: for long texts without fields. */
  drawnWhileOpen?: boolean;
  /** The header gets it with "-toggle", the content with "-body". */
  testID?: string | undefined;
  toggleTestID?: string | undefined;
  children: ReactNode;
};

/** A section that opens and closes. Its fields keep their values while it is closed. */
export function Accordion(props: Props) {
  const { label, header, summary, startsOpen = false, drawnWhileOpen = false, testID } = props;
  const { toggleTestID = testID && `${testID}-toggle`, children } = props;
  const { colors } = useTheme();
  const [isOpen, setOpen] = useState(startsOpen);
  return (
    <>
      <Touchable
        aria-label={label}
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        testID={toggleTestID}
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
        {(isOpen || !drawnWhileOpen) && children}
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
