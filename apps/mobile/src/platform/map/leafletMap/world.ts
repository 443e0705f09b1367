/** A place on the flat map of the whole world, which is one unit wide. */
export type WorldPoint = { x: number; y: number };

export function project(lat: number, lon: number): WorldPoint {
  const sin = Math.sin((lat * Math.PI) / 180);
  return { x: lon / 360 + 0.5, y: 0.5 - Math.log((1 + sin) / (1 - sin)) / (4 * Math.PI) };
}

/** How long a metre is on the map, at the latitude of Tver. */
export const metre = 1 / (40_075_017 * Math.cos((56.86 * Math.PI) / 180));
