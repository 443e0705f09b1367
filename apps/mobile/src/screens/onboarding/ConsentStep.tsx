import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { common } from "#/i18n/ru/common";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { CheckboxRow } from "#/ui/kit/CheckboxRow";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";

type Props = {
  title: string;
  version?: string | undefined;
  /** The document; it scrolls in a card of its own. */
  children: ReactNode;
  acceptLabel: string;
  accepted: boolean;
  onAccept: (accepted: boolean) => void;
  onNext: () => void;
  /** The acceptance is being sent. */
  isSending: boolean;
  testPrefix: string;
};

/** A document to read, a box to tick and a button to go on. */
export function ConsentStep(props: Props) {
  const { title, version, children, testPrefix } = props;
  const { top, bottom } = useSafeAreaInsets();
  return (
    // With large type the whole step scrolls, so that the document keeps a readable window.
    <ScrollView
      style={{ paddingTop: top }}
      contentContainerStyle={[styles.step, { paddingBottom: bottom + space.screen }]}
    >
      <View style={styles.head}>
        <Text role="heading" variant="title">
          {title}
        </Text>
        {version !== undefined && (
          <Text variant="label" color="textSecondary">
            {`Версия ${version}`}
          </Text>
        )}
      </View>
      <Card style={styles.card}>
        <ScrollView nestedScrollEnabled contentContainerStyle={styles.document}>
          {children}
        </ScrollView>
      </Card>
      <CheckboxRow
        label={props.acceptLabel}
        checked={props.accepted}
        onPress={() => props.onAccept(!props.accepted)}
        testID={`${testPrefix}-accept-checkbox`}
      />
      <Button
        label={common.next}
        onPress={props.onNext}
        disabled={!props.accepted}
        loading={props.isSending}
        testID={`${testPrefix}-submit`}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  step: { flexGrow: 1, paddingHorizontal: space.screen, paddingTop: 32, gap: space.row },
  head: { gap: space.line },
  card: { flexGrow: 1, flexShrink: 0, flexBasis: 0, minHeight: 260, padding: 0 },
  document: { padding: space.card },
});
