import type { ComponentProps, ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Card } from "#/ui/kit/Card";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { OptionHeader } from "./OptionHeader";

type Props = Pick<ComponentProps<typeof OptionHeader>, "icon" | "title"> & {
  /** The first option is the quickest, and stands out by its colour. */
  isFirst?: boolean;
  body: string;
  /** The buttons that lead there. */
  children: ReactNode;
};

/** One of the ways to register outside of the application. */
export function RegistrationOption({ icon, title, isFirst = false, body, children }: Props) {
  const { words } = useTheme();
  return (
    <Card style={styles.card}>
      <OptionHeader icon={icon} tint={isFirst ? words.brandText : words.info} title={title} />
      <Text color="textSecondary">{body}</Text>
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: space.row } });
