/** Where the pages were during a swipe, counted in pages. */
export type SwipePlace = { position: number; time: number };

/** The share of its width that a page has to come to turn. */
const TURN = 1 / 3;
/** Who has moved on so far within the last milliseconds has flicked the page. */
const FLICK = { way: 0.05, time: 100 };

/** The page that comes to the front when the finger is lifted. */
export function carouselPageAfter(places: SwipePlace[], time: number): number {
  const first = places[0]!.position;
  const { position } = places.at(-1)!;
  const before = places.findLast((place) => place.time < time - FLICK.time)?.position ?? first;
  if (position - before > FLICK.way) return Math.ceil(position);
  if (before - position > FLICK.way) return Math.floor(position);
  const page = Math.round(first);
  const moved = position - page;
  return Math.abs(moved) > TURN ? page + Math.sign(moved) : page;
}
