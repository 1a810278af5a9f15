import { getDistance } from './getDistance';

test.each([
  [0, 0, 12000, -12000, 4000],
  [7.5, 0, 8, -4, 2],
  [0, -5, 2.5, -5, 1.25],
  [0.31, 0.02, 0.32, -0.16, 0.08],
  // The shorter side of a chart across zero is at least half as long as the other.
  [5421, -840, 5600, -2800, 1400],
  [100, -70, 120, -120, 40],
])('values from %s down to %s are drawn from %s to %s', (max, min, maxY, minY, intervalY) => {
  expect(getDistance(max, min)).toEqual({ intervalY, maxY, minY });
});

test('no extreme lies outside the chart', () => {
  for (let value = 0.013; value < 1e9; value *= 1.7) {
    expect(getDistance(value, -value / 3).maxY).toBeGreaterThanOrEqual(value);
    expect(getDistance(0, -value).minY).toBeLessThanOrEqual(-value);
  }
});
