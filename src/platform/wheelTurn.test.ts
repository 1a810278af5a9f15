/*
 * Plays made-up wheel events, 16 ms apart, to a listening element and checks which turns it
 * reports.
 */
import { wheelTurnListen } from './wheelTurn';

/** What a trackpad tells 60 times a second: the fingers' own movement, and how it runs on. */
const SWIPE = [2, 8, 20, 45, 60, 55, 50, 45, 41, 37, 33, 30, 27, 24, 22, 20, 18, 16, 14, 13, 12];
/**
 * Ten silent frames put 176 ms between two swipes, more than the 150 after which a new one begins.
 */
const REST = Array<number>(10).fill(0);

test.each([
  ['one swipe', SWIPE, [1]],
  ['a swipe back', SWIPE.map((each) => -each), [-1]],
  ['two, one after the other', [...SWIPE, ...REST, ...SWIPE], [1, 1]],
  ['two, the second while the first one runs on', [...SWIPE, ...SWIPE.slice(3)], [1, 1]],
  ['a touch', [2, 5, 3], []],
])('%s', (_, deltas, turns) => {
  const element = document.createElement('div');
  const onTurn = jest.fn();
  wheelTurnListen(element, onTurn);
  deltas.forEach((deltaX, frame) => {
    // No event is sent at rest, but the frame still counts as time.
    if (deltaX === 0) return;
    const event = new WheelEvent('wheel', { deltaX, deltaY: 1 });
    Object.defineProperty(event, 'timeStamp', { value: 1000 + frame * 16 });
    element.dispatchEvent(event);
  });
  expect(onTurn.mock.calls.flat()).toEqual(turns);
});
