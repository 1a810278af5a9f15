import { buttonItemWidth } from './ButtonItem';

test.each([
  [343, 30.83],
  [264, 30.83],
  [175, 97.5],
  [60, 97.5],
])('in a row %i wide a button takes %f %%', (rowWidth, share) => {
  expect(Number.parseFloat(buttonItemWidth(rowWidth))).toBeCloseTo(share, 2);
});
