type Strip = { left: number; right: number; top: number };
type Run = readonly [left: number, right: number, top: number];

const STRIP_WIDTH = 8;

/** Where the light of a lit tree shines up, in columns and rows of its picture. */
const RUNS: Record<number, readonly Run[]> = {
  1: [
    [183, 195, 490],
    [210, 223, 599],
    [236, 248, 612],
    [374, 387, 496],
    [393, 405, 499],
    [429, 441, 572],
  ],
  2: [
    [151, 171, 570],
    [183, 201, 489],
    [210, 229, 400],
    [233, 258, 319],
    [264, 277, 349],
    [293, 316, 335],
    [324, 336, 518],
    [343, 364, 322],
    [373, 387, 437],
    [392, 411, 437],
    [417, 441, 516],
  ],
  3: [
    [151, 288, 250],
    [291, 449, 151],
  ],
};

// Not used yet: for a surface that keeps room for the strips of any level.
export const HIGHLIGHTS_TREE_ROD_STRIPS_MAX = 38;

/** The light's strips at a level of the lit tree, from the left to the right. */
export function highlightsTreeRods(level: number): Strip[] {
  return (RUNS[level] ?? []).flatMap(([left, right, top]) =>
    Array.from({ length: Math.ceil((right - left) / STRIP_WIDTH) }, (_, index) => {
      const from = left + index * STRIP_WIDTH;
      return { left: from, right: Math.min(from + STRIP_WIDTH, right), top };
    }),
  );
}
