/*
 * Checks the limits of a chart tooltip's box, and when it gives way to the finger.
 */
import { chartTooltipBoxAwayFromPointer, chartTooltipBoxClamp } from './chartTooltip';

test('a chart tooltip stays in its chart and away from the finger', () => {
  const boxSize = { width: 120, height: 40 };
  const plot = { x: 50, width: 300, top: 0, bottom: 200, boxSize };
  // The box is wider than the chart, so the left edge of 4 wins over the right limit of −24.
  expect(chartTooltipBoxClamp({ ...plot, y: 500, width: 100 })).toEqual({ boxX: 4, boxY: 156 });
  expect(chartTooltipBoxAwayFromPointer({ ...plot, pointerY: 60 })).toEqual({
    boxX: 50,
    boxY: 152,
  });
  // The box ends at 48, just where the finger's band begins (76 − 28), and touching doesn't count
  // as covered.
  expect(chartTooltipBoxAwayFromPointer({ ...plot, pointerY: 76 }).boxY).toBe(8);
});
