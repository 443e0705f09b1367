/*
 * Sets the same line of text in each variant of `typography`, captioned with its name, so new
 * variants appear by themselves.
 */
import { Text } from "#/ui/kit/Text";
import { type TypeVariant, typography } from "#/ui/metrics";
import { Sample, Samples } from "./Sample";

export function Type() {
  return (
    <Samples>
      {(Object.keys(typography) as TypeVariant[]).map((variant) => (
        <Sample key={variant} of={variant}>
          <Text variant={variant}>Собрать шкаф и комод, 2 400 ₽</Text>
        </Sample>
      ))}
    </Samples>
  );
}
