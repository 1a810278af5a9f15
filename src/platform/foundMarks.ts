// What the searches look for among all that is drawn.

/** Properties of a view that holds things to be found: `Infinity` where more may come, and nobody knows how many. */
export function foundProps(count: number | undefined): object {
  return { dataSet: { found: count } };
}

/** Properties of a title that stands where nothing is shown, and says why. */
export const OUTCOME = { dataSet: { outcome: '' } } as object;
