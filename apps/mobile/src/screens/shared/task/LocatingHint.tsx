import { feed } from "#/i18n/ru/mode/performer/feed";
import { Text } from "#/ui/kit/Text";

/** Shown under a busy button: indoors, finding the position takes up to half a minute. */
export const LocatingHint = () => (
  <Text role="status" variant="label" color="textSecondary" style={{ textAlign: "center" }}>
    {feed.locating_hint}
  </Text>
);
