import type { LocationPermission } from "./locationPermission.types";

/** Some browsers don't tell a permission's state: it counts as not granted. */
async function isGranted(): Promise<boolean> {
  const status = await navigator.permissions.query({ name: "geolocation" }).catch(() => null);
  return status?.state === "granted";
}

/** Only reading the position makes a browser ask. */
const ask = () =>
  new Promise<boolean>((resolve) => {
    navigator.geolocation.getCurrentPosition(
      () => resolve(true),
      ({ code, PERMISSION_DENIED }) => resolve(code !== PERMISSION_DENIED),
      { maximumAge: Number.POSITIVE_INFINITY, timeout: 8000 },
    );
  });

export const locationPermission: LocationPermission = {
  isGranted,
  request: async () => ((await ask()) ? "granted" : "denied"),
  requestForMap: ask,
};
