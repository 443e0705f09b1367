import { Text } from "#/ui/kit/Text";

export const Hint = ({ children }: { children: string }) => (
  <Text variant="label" color="textSecondary">
    {children}
  </Text>
);
