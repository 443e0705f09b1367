/*
 * Chooses what to show when the feed could not be read. An ordinary failure gets a plain retry.
 * When the server lacks a place to search around, a retry would fail the same way, so the button
 * leads to a source of one: the device if it may still help, otherwise the profile.
 */
import { ApiError } from "#/base/errors";
import { feed } from "#/i18n/ru/mode/performer/feed";
import type { useDeviceLocation } from "#/ui/geo/useDeviceLocation";
import { LoadFailed } from "#/ui/loaded/LoadFailed";

/** The server has no place to search around. */
const HOME_LOCATION_ERROR_CODES: readonly ApiError["code"][] = [
  "NO_HOME_LOCATION",
  "HOME_LOCATION_REQUIRED",
  "LOCATION_REQUIRED",
];

type Props = {
  error: unknown;
  device: ReturnType<typeof useDeviceLocation>;
  onRetry: () => void;
  onOpenProfile: () => void;
};

/** Says why there is no feed, and offers what mends it. */
export function FeedFailed({ error, device, onRetry, onOpenProfile }: Props) {
  // All three conditions must hold. A 422 with another code, or a network error, counts as an
  // ordinary failure.
  const isUnlocated =
    error instanceof ApiError &&
    error.status === 422 &&
    HOME_LOCATION_ERROR_CODES.includes(error.code);
  if (!isUnlocated) return <LoadFailed text={feed.loading_error} onRetry={onRetry} />;

  const locate = () => void device.request();
  if (device.permission === "unknown") {
    return (
      <LoadFailed
        text={feed.no_home_location}
        onRetry={locate}
        retryLabel={feed.cta_use_my_location}
      />
    );
  }
  if (device.permission === "granted" && device.gpsError === "unavailable") {
    return (
      <LoadFailed
        text={feed.no_home_location}
        hint={feed.gps_unavailable_hint}
        onRetry={locate}
        retryLabel={feed.cta_retry_location}
      />
    );
  }
  // Left for a refused permission and the like: asking the device again is no use here, so
  // `onRetry` opens the profile instead.
  return (
    <LoadFailed
      text={feed.no_home_location}
      onRetry={onOpenProfile}
      retryLabel={feed.cta_open_profile}
    />
  );
}
