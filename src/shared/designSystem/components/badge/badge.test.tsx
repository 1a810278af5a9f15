/*
 * Checks that a change takes the colour of its sign, and that the glass outline is worked out from
 * the badge's size.
 */
import { render, screen } from '@testing-library/react';
import { themeDark } from '../../core/theme/theme';
import { BadgeChange } from './BadgeChange';
import { badgeGlassBorderGeometry } from './badgeGlassBorderGeometry';

// The undefined case covers the default of 0, which is neither profit nor loss.
test.each([
  [0.01, themeDark.color.buttonBuy],
  [-0.01, themeDark.color.buttonSell],
  [undefined, themeDark.color.accentBlackInvert],
])('a change of %s has the colour of its sign', (change, color) => {
  render(<BadgeChange change={change} changeFormatted="x%" />);
  // Spaces are stripped and only red, green and blue are compared, so the notation and the alpha
  // don't matter.
  const shown = getComputedStyle(screen.getByText('x%')).color.replace(/\s/g, '');
  const [red, green, blue] = color.match(/\d+/g) ?? [];
  expect(shown).toMatch(new RegExp(`^rgba?\\(${red},${green},${blue}`));
});

test('the glass outline follows the badge', () => {
  // A height equal to the border's width leaves no room inside the outline.
  expect(badgeGlassBorderGeometry({ width: 40, height: 1 })).toBeUndefined();
  const { gradient, rect } = badgeGlassBorderGeometry({ width: 40, height: 20 })!;
  // The stroke is centred on the rectangle's edge: 0.5 of inset on each side turns 40 by 20 into
  // 39 by 19, and the radius of 4 into 3.5.
  expect(rect).toEqual({ x: 0.5, y: 0.5, width: 39, height: 19, rx: 3.5 });
  expect(Object.values(gradient).map((value) => value.toFixed(4))).toEqual([
    '-0.4150',
    '-0.4834',
    '1.1433',
    '1.3319',
  ]);
});
