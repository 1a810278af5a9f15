/** Where the pages were during a swipe, counted in pages. */
export type SwipePlace = { position: number; time: number };

/** The share of its width that a page has to come to turn. */
const TURN = 1 / 3;
/** Who has moved on so far within the last milliseconds has flicked the page. */
const FLICK = { way: 0.05, time: 100 };

/** The page that comes to the front when the finger is lifted: the next one at most. */
export function carouselPageAfter(places: SwipePlace[], time: number): number {
  const start = places[0]!;
  const { position } = places.at(-1)!;
  const before = places.findLast((place) => place.time < time - FLICK.time) ?? start;
  const page = Math.round(start.position);
  const way = position - page;
  const flick = position - before.position;
  const turns = Math.abs(flick) > FLICK.way ? flick * way > 0 : Math.abs(way) > TURN;
  return turns ? page + Math.sign(way) : page;
}
