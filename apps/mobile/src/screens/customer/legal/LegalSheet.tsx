import type { ReactNode } from "react";
import { ScrollView, StyleSheet } from "react-native";
import { common } from "#/i18n/ru/common";
import { BottomSheet } from "#/ui/kit/BottomSheet";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import type { ColorToken } from "#/ui/theme";

type Props = {
  visible: boolean;
  onClose: () => void;
  title: string;
  /** A higher text scrolls. */
  maxHeight?: number;
  /** Links to the documents behind the text. */
  footer: ReactNode;
  testID?: string;
  children: ReactNode;
};

/** A sheet with a legal explanation. */
export function LegalSheet(props: Props) {
  const { visible, onClose, title, maxHeight = 320, footer, testID, children } = props;
  return (
    <BottomSheet
      visible={visible}
      onClose={onClose}
      closeAccessibilityLabel={common.ok}
      testID={testID}
    >
      <Text role="heading" variant="heading" style={styles.title}>
        {title}
      </Text>
      <ScrollView nestedScrollEnabled style={{ maxHeight }} contentContainerStyle={styles.text}>
        {children}
      </ScrollView>
      {footer}
    </BottomSheet>
  );
}

type ParagraphProps = { children: ReactNode; color?: ColorToken };

export const Paragraph = ({ children, color }: ParagraphProps) => (
  <Text variant="secondary" color={color}>
    {children}
  </Text>
);

const styles = StyleSheet.create({
  title: { marginBottom: space.row },
  text: { gap: space.row, paddingBottom: space.row },
});
