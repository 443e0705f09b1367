import { Text } from "#/ui/kit/Text";
import { texts } from "./texts";

/** What the bank does with the amount on the customer's card. */
export const HoldNote = ({ isHigher }: { isHigher: boolean }) => (
  <Text variant="small" color="textSecondary">
    {isHigher ? texts.authorization_disclosure : texts.authorization_disclosure_lower}
  </Text>
);
