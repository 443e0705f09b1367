import { canOpenLink, openInOtherApp, openLink } from "#/platform/system/openLink";
import type { GeoPoint } from "#/ui/geo/distance";

/** Shows a point in Yandex Maps: in its application, else on its page. */
export async function openInMaps(label: string, { lat, lng }: GeoPoint): Promise<void> {
  const query = new URLSearchParams({ pt: `${lng},${lat}`, z: "17", l: "map", text: label });
  const page = `https://yandex.ru/maps/?${query}`;
  const app = `yandexmaps://maps.yandex.ru/?${query}`;
  if (!(await canOpenLink(app))) return openLink(page);
  await openInOtherApp(app).catch(() => openLink(page));
}
