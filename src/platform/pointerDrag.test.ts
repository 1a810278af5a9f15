/*
 * Drags one element by 0, 12 and 40 points in turn and counts the clicks that bubble up to the
 * body.
 */
import { pointerDragListen } from './pointerDrag';

test('what was dragged isn’t pressed as well, and a finger that strays a little still presses', () => {
  const strip = document.body.appendChild(document.createElement('div'));
  strip.setPointerCapture = () => {};
  const onPress = jest.fn();
  document.body.addEventListener('click', onPress);
  pointerDragListen(strip, { onEnd: () => {}, onMove: () => {}, onStart: () => {} });

  const presses = [0, 12, 40].map((clientY) => {
    onPress.mockClear();
    strip.dispatchEvent(new MouseEvent('pointerdown'));
    strip.dispatchEvent(new MouseEvent('pointermove', { clientY }));
    strip.dispatchEvent(new MouseEvent('pointerup', { clientY }));
    // After a drag only clicks with a detail above 0 are stopped; 12 stays within the slop of 16,
    // 40 passes it.
    strip.dispatchEvent(new MouseEvent('click', { bubbles: true, clientY, detail: 1 }));
    return onPress.mock.calls.length;
  });
  expect(presses).toEqual([1, 1, 0]);
});
