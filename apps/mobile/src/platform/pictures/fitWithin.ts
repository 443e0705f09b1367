type Size = { width: number; height: number };

/** The size with its longer side cut down to the given one. A smaller picture is never blown up. */
export function fitWithin({ width, height }: Size, longest: number): Size {
  const scale = Math.min(1, longest / Math.max(width, height, 1));
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}
