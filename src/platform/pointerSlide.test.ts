import { pointerSlideListen } from './pointerSlide';

function trackMake() {
  const track = document.createElement('div');
  track.setPointerCapture = () => {};
  const onEnd = jest.fn();
  const onMove = jest.fn();
  pointerSlideListen(track, { onEnd, onMove });
  return { onEnd, onMove, track };
}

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

test.each([
  ['across and a little down slides', 4, [6, 18, 40]],
  ['down and leans aside scrolls', 20, []],
])('a finger that goes %s', (_, down, expected) => {
  const { onMove, track } = trackMake();
  track.dispatchEvent(new MouseEvent('pointerdown', { clientX: 0, clientY: 0 }));
  for (const clientX of [6, 18, 40]) {
    const clientY = (down / 10) * clientX;
    track.dispatchEvent(new MouseEvent('pointermove', { clientX, clientY }));
  }
  expect(onMove.mock.calls.map(([{ x }]) => x)).toEqual(expected);
});
