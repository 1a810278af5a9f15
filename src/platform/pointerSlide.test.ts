/*
 * Plays synthetic mouse events on a detached track and checks what the handlers are told of
 * slides, scrolls and taps. The events carry no pressure, not even 0, so they pass for a finger's
 * unless a test sets it.
 */
import { pointerSlideListen } from './pointerSlide';

function trackMake() {
  const track = document.createElement('div');
  track.setPointerCapture = () => {};
  const onEnd = jest.fn();
  const onMove = jest.fn();
  const onTap = jest.fn();
  pointerSlideListen(track, { onEnd, onMove, onTap });
  return { onEnd, onMove, onTap, track };
}

// The move to 60 makes it a slide, 40 across. A lift at 90 is first told as a move, so the end
// says 70 across; the 0 of a cancel is ignored, and the end stays at 40 across.
test.each([
  ['lifted further on than any move has told', 'pointerup', 90, 90],
  ['taken away, which tells no place', 'pointercancel', 0, 60],
])('a slide ends where the finger was last: %s', (_, type, clientX, end) => {
  const { onEnd, onMove, track } = trackMake();
  track.dispatchEvent(new MouseEvent('pointerdown', { clientX: 20 }));
  track.dispatchEvent(new MouseEvent('pointermove', { clientX: 60 }));
  track.dispatchEvent(new MouseEvent(type, { clientX }));
  expect(onEnd).toHaveBeenCalledWith(expect.objectContaining({ across: end - 20, x: end }));
  expect(onMove.mock.lastCall).toEqual(onEnd.mock.lastCall);
});

// The first move over 10 points decides for good: 18 against 7 slides, while 9 against 30 scrolls,
// and the later 14 changes nothing.
test.each([
  ['across and a little down slides', [6, 18, 40], [2, 7, 16], [18, 40]],
  ['down and leans aside scrolls', [6, 18, 40], [12, 36, 80], []],
  ['up, and has rolled aside before, scrolls', [8, 9, 14], [2, 30, 60], []],
])('a finger that goes %s', (_, across, upOrDown, expected) => {
  const { onMove, track } = trackMake();
  track.dispatchEvent(new MouseEvent('pointerdown'));
  for (const [index, clientX] of across.entries()) {
    track.dispatchEvent(new MouseEvent('pointermove', { clientX, clientY: upOrDown[index] }));
  }
  expect(onMove.mock.calls.map(([{ x }]) => x)).toEqual(expected);
});

test('a touch that only stops the page, of which browsers make no click, taps nothing', () => {
  const { onTap, track } = trackMake();
  track.dispatchEvent(new MouseEvent('pointerdown', { clientX: 60 }));
  track.dispatchEvent(new MouseEvent('pointerup', { clientX: 60 }));
  expect(onTap).not.toHaveBeenCalled();
  track.dispatchEvent(new MouseEvent('click', { clientX: 60 }));
  expect(onTap).toHaveBeenCalledWith(expect.objectContaining({ x: 60 }), expect.any(Number));
});

test('a screen reader’s press, which has no finger, taps nothing', () => {
  const { onTap, track } = trackMake();
  const press = new MouseEvent('pointerdown', { clientX: 60 });
  // With all three at 0 there is no finger, so the press counts as a scroll and the click after it
  // taps nothing.
  track.dispatchEvent(Object.assign(press, { height: 0, pressure: 0, width: 0 }));
  track.dispatchEvent(new MouseEvent('click', { clientX: 60 }));
  expect(onTap).not.toHaveBeenCalled();
});
