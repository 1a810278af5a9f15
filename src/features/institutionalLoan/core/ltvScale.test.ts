/*
 * Pins the gauge numbers for three ratios, with 0.459 showing that the degrees use the ratio cut
 * to 0.45 (0.45 × 180 = 81) while the percentage keeps its decimal.
 */
import { institutionalLoanLtvScale } from './ltvScale';

test.each([
  ['0.459', 45.9, '81'],
  ['0.57', 57, '102.6'],
  ['1', 100, '180'],
])('a ratio of %s is %s percent, at %s degrees', (currentLTV, gaugePercent, gaugeValue) => {
  // Both levels are expected back unchanged, as fractions.
  const scale = institutionalLoanLtvScale({
    currentLTV,
    liquidationLTV: '0.85',
    marginCallLTV: '0.7',
  });
  expect(scale).toEqual({ gaugePercent, gaugeValue, redZone: '0.85', yellowZone: '0.7' });
});
