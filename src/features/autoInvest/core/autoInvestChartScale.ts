// Where prices lie on the performance chart. Places are points below the top of its plot.

/** Of a price's label. */
export const LABEL_HEIGHT = 16;

/** The share of the prices' range that stays free above and below them. */
const MARGIN = 0.12;

/** An axis that holds all these prices, also when they are all the same. */
export function chartScaleMake(prices: number[], height: number) {
  const lowest = Math.min(...prices);
  const highest = Math.max(...prices);
  const margin = (highest - lowest) * MARGIN || highest / 100;
  const min = Math.max(0, lowest - margin);
  const max = highest + margin;
  return { min, max, placeOf: (price: number) => ((max - price) / (max - min)) * height };
}

/** Where the labels of one or two lines go: on their lines, unless they would overlap there. */
export function chartLabelPlaces(places: number[]): number[] {
  const [a, b] = places;
  if (a === undefined || b === undefined || Math.abs(a - b) >= LABEL_HEIGHT) return places;
  const middle = (a + b) / 2;
  const half = (a <= b ? LABEL_HEIGHT : -LABEL_HEIGHT) / 2;
  return [middle - half, middle + half];
}
