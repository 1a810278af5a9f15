/*
 * Checks the exact panel and arrow positions from popoverLayout for 40 by 40 anchors in a
 * container of 400 by 800.
 */
import { popoverLayout } from './popoverLayout';
import { PopoverPlacement } from './popoverPlacement';

const container = { x: 0, y: 0, width: 400, height: 800 };
const panel = { width: 200, height: 100 };
const insets = { top: 0, right: 0, bottom: 0, left: 0 };
const turned = [{ rotate: '180deg' }];

// In the first row centring gives 20 + (40 - 200) / 2 = -60, raised to the margin of 10. Equal
// sides go below because isAbove compares strictly.
test.each([
  [
    'below, pushed inside the left edge',
    20,
    100,
    'auto',
    10,
    148,
    { left: 32, top: 140, transform: turned },
  ],
  ['above, where there is more room', 180, 700, 'auto', 100, 592, { left: 192, top: 692 }],
  [
    'below when both sides are equal',
    360,
    380,
    'auto',
    190,
    428,
    { left: 372, top: 420, transform: turned },
  ],
  ['level with the anchor when the side is too small', 20, 50, 'top', 10, 20, null],
] as const)('a panel goes %s', (_case, x, y, placement, left, top, arrow) => {
  const anchor = { x, y, width: 40, height: 40 };
  expect(popoverLayout(anchor, container, panel, placement as PopoverPlacement, insets)).toEqual({
    panel: { left, top, width: 200 },
    arrow,
  });
});

test('a panel wider than its container starts at the left margin', () => {
  const anchor = { x: 300, y: 100, width: 40, height: 40 };
  const wide = { width: 500, height: 100 };
  const layout = popoverLayout(anchor, container, wide, PopoverPlacement.Auto, {
    ...insets,
    left: 44,
  });
  // The right limit is 400 - 10 - 500 = -110, so clamp lets the lower limit win, here the inset of
  // 44.
  expect(layout.panel.left).toBe(44);
});
