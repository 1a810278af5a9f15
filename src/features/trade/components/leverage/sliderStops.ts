/** Where value number `index` of `count` stands, in percent of the track. A lone value is at 0. */
export function sliderStopPosition(index: number, count: number): number {
  return count > 1 ? (Math.max(index, 0) * 100) / (count - 1) : 0;
}

/** The number of the stop nearest to a position; halfway between two it is the earlier one. */
export function sliderStopNearest(position: number, count: number): number {
  return Math.max(0, Math.ceil((position * (count - 1) - 50) / 100));
}
