import { Text } from "#/ui/kit/Text";
import type { TypeVariant } from "#/ui/metrics";

type Props = {
  /** "148 из 160 ч нормы" */
  text: string;
  variant: TypeVariant;
};

/** How much of a limit is used: the used part in large type, the rest of the sentence smaller. */
export function OutOf({ text, variant }: Props) {
  const rest = text.indexOf(" из ");
  return (
    <Text variant={variant}>
      {text.slice(0, rest)}
      <Text variant={variant === "figure" ? "heading" : "secondary"} color="textSecondary">
        {text.slice(rest)}
      </Text>
    </Text>
  );
}
