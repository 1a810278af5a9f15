/*
 * Checks the geometry of a tour's card, arrow and mask hole with plain numbers, without drawing
 * anything.
 */
import { tooltipMaskPath } from './tooltipMaskPath';
import { tooltipPlacement } from './tooltipPlacement';

const window = { width: 390, height: 800 };
const insets = { top: 0, right: 0, bottom: 0, left: 0 };
const place = (y: number, x = 40) =>
  tooltipPlacement({ x, y, width: 100, height: 40 }, window, 'red', insets);

test('the card stands on the side with more room, its arrow at the middle of the target', () => {
  // The target ends at 140, and gaps of 8 and 4 put the card at 152, with the arrow 16 above that.
  // The arrow's right is 390 − (40 + 50 + 8) = 292.
  expect(place(100)).toEqual({
    arrow: { right: 292, top: 136, borderBottomColor: 'red' },
    maskRect: { x: 40, y: 100, width: 100, height: 40 },
    tooltip: { left: 8, right: 8, top: 152 },
  });
  // Exactly in the middle.
  expect(place(380)).toMatchObject({
    arrow: { bottom: 416, borderTopColor: 'red' },
    tooltip: { bottom: 428 },
  });
  // The position is held at the window's edge, but the width isn't cut.
  expect(place(100, -30).maskRect).toMatchObject({ x: 0, width: 100 });
});

test('the hole has the corners of its step', () => {
  const path = (stepOrder: number) =>
    tooltipMaskPath({
      canvasSize: { x: 390, y: 800 },
      mask: {
        customStepsBorderRadius: [{ step: 2, borderRadius: 20 }],
        stepsWithoutBorder: [1, 2],
      },
      position: { x: 10, y: 20 },
      size: { x: 100, y: 50 },
      stepOrder,
    });
  expect(path(0)).toBe(
    'M0,0H390V800H0V0ZM18,20h84s8 0 8 8v34s0 8 -8 8h-84s-8 0 -8 -8v-34s0 -8 8 -8Z',
  );
  expect(path(1)).toContain('M10,20h100s0 0 0 0v50');
  // Step 2 is in both lists, and its own radius wins: 100 − 2 × 20 leaves a straight edge of 60.
  expect(path(2)).toContain('M30,20h60s20 0 20 20v10');
});
