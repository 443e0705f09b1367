import { StyleSheet, View } from "react-native";
import { pro_declare as texts } from "#/i18n/ru/mode/performer/pro_declare";
import { Button } from "#/ui/kit/Button";
import { Icon } from "#/ui/kit/Icon";
import { Input } from "#/ui/kit/Input";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { LONGEST_TOOL, type useTools } from "./useTools";

/** A field to add tools one by one, and the list of those that were added. */
export function ToolList({ tools }: { tools: ReturnType<typeof useTools> }) {
  return (
    <>
      <Input
        label={texts.tools_label}
        placeholder={texts.tools_placeholder}
        value={tools.typed}
        onChangeText={tools.type}
        maxLength={LONGEST_TOOL}
        onSubmitEditing={() => tools.add()}
        // Keeps the keyboard open for the next tool.
        submitBehavior="submit"
        testID="pro-declare-tool-input"
      />
      <Button
        label={texts.tools_add}
        variant="secondary"
        disabled={!tools.canAdd}
        onPress={() => tools.add()}
        testID="pro-declare-tool-add"
      />
      {tools.names.length > 0 && (
        <View style={styles.chips}>
          {tools.names.map((name, at) => (
            <Tool
              // biome-ignore lint/suspicious/noArrayIndexKey: the same tool may be named twice.
              key={at}
              name={name}
              onRemove={() => tools.remove(at)}
              testID={`pro-declare-tool-remove-${at}`}
            />
          ))}
        </View>
      )}
    </>
  );
}

type Props = { name: string; onRemove: () => void; testID: string };

function Tool({ name, onRemove, testID }: Props) {
  const { colors } = useTheme();
  return (
    <View style={[styles.chip, { backgroundColor: colors.brandLight }]}>
      <Text variant="secondaryStrong" color="brandText" style={styles.name}>
        {name}
      </Text>
      <Touchable
        aria-label={texts.tools_remove}
        onPress={onRemove}
        testID={testID}
        style={styles.remove}
      >
        <Icon name="x" size={16} color={colors.brandText} />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: "row", flexWrap: "wrap", gap: space.item },
  chip: {
    flexDirection: "row",
    alignItems: "center",
    maxWidth: "100%",
    paddingLeft: space.row,
    borderRadius: radius.control,
  },
  name: { flexShrink: 1, paddingVertical: space.line },
  remove: {
    width: size.touch,
    height: size.touch,
    alignItems: "center",
    justifyContent: "center",
  },
});
