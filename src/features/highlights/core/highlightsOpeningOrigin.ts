type Point = { x: number; y: number };

/** Where the story grows from, in points of the screen; links give no such place. */
export function highlightsOpeningOrigin(x: unknown, y: unknown): Point | undefined {
  return Number.isFinite(x) && Number.isFinite(y) ? { x: x as number, y: y as number } : undefined;
}
