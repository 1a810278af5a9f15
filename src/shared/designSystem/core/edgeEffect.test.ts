/*
 * Checks the gradient texts of the defaults and of a transparent fill with a length in points.
 */
import { EdgeEffectEdge, EdgeEffectFill, edgeEffect } from './edgeEffect';

test('an edge fades towards the side that it is asked to', () => {
  const color = 'rgba(1, 2, 3, 1)';
  expect(edgeEffect({ color })).toBe(
    'linear-gradient(to top, rgba(1, 2, 3, 0) 0%, rgba(1, 2, 3, 1) 100%)',
  );
  // A transparent fill starts from the edge itself, so the bottom one runs `to top` and is clear
  // from 24px on.
  expect(
    edgeEffect({
      color,
      edge: EdgeEffectEdge.Bottom,
      fadeLength: 24,
      fill: EdgeEffectFill.Transparent,
    }),
  ).toBe('linear-gradient(to top, rgba(1, 2, 3, 1) 0%, rgba(1, 2, 3, 0) 24px)');
});
