/*
 * Checks which page a lifted finger leaves in front, for slow swipes and for flicks.
 */
import { carouselPageAfter } from './carouselPageAfter';

/** Places of a swipe that begins on page 2, one each 50 milliseconds. */
const swipe = (...moved: number[]) =>
  [0, ...moved].map((by, index) => ({ position: 2 + by, time: index * 50 }));

// In the flick, nothing is older than 105 - 100 = 5 milliseconds but the start, so the whole way
// of -0.2 counts, and page 1 comes.
test.each([
  ['came far and slowed down', swipe(0.4, 0.6, 0.63, 0.64, 0.64), 250, 3],
  ['came far, and back a little', swipe(-0.4, -0.6, -0.65, -0.64), 200, 1],
  ['came a quarter of the way and rested', swipe(0.1, 0.25), 400, 2],
  ['was flicked', swipe(-0.1, -0.2), 105, 1],
  ['was flicked by more than its width', swipe(0.5, 1.1), 105, 3],
  ['came far and was flicked back', swipe(0.3, 0.6, 0.5, 0.3), 200, 2],
])('a page that %s', (_, places, liftedAt, page) => {
  expect(carouselPageAfter(places, liftedAt)).toBe(page);
});
