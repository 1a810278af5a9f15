import { pointerSlideListen } from './pointerSlide';

test.each([
  ['lifted further on than any move has told', 'pointerup', 90, 90],
  ['taken away, which tells no place', 'pointercancel', 0, 60],
])('a slide ends where the finger was last: %s', (_, type, clientX, end) => {
  const track = document.createElement('div');
  track.setPointerCapture = () => {};
  const onEnd = jest.fn();
  const onMove = jest.fn();
  pointerSlideListen(track, { onEnd, onMove });
  track.dispatchEvent(new MouseEvent('pointerdown', { clientX: 20 }));
  track.dispatchEvent(new MouseEvent('pointermove', { clientX: 60 }));
  track.dispatchEvent(new MouseEvent(type, { clientX }));
  expect(onEnd).toHaveBeenCalledWith(expect.objectContaining({ across: end - 20, x: end }));
  expect(onMove.mock.lastCall).toEqual(onEnd.mock.lastCall);
});
