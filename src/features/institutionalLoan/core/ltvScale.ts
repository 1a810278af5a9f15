/*
 * Turns a loan's ratios into the numbers of the gauge: a percentage, an angle and the starts of
 * the two zones.
 */
import { GAUGE_DEGREES, type GaugeScale } from '#/features/borrow/core/riskScore';
import { Decimal } from '#/shared/other/decimal';
import type { InstitutionalLoanCreditLine } from './institutionalLoan';

type Levels = Pick<InstitutionalLoanCreditLine, 'currentLTV' | 'liquidationLTV' | 'marginCallLTV'>;

/** Without a credit line both zones lie beyond the scale. */
export function institutionalLoanLtvScale(loan: Levels | undefined): GaugeScale {
  if (!loan) return { gaugePercent: 0, gaugeValue: '0', redZone: '100', yellowZone: '100' };
  // Decimal keeps the product exact: 0.57 × 100 gives 57 here, but 56.99999999999999 with plain
  // numbers.
  const ltv = new Decimal(loan.currentLTV);
  // The angle is taken from the ratio at two decimals, so it moves in steps of a hundredth, and
  // 0.57 gives 102.6 degrees. The percentage isn't rounded.
  return {
    gaugePercent: ltv.times(100).toNumber(),
    gaugeValue: ltv.toDecimalPlaces(2).times(GAUGE_DEGREES).toFixed(),
    redZone: loan.liquidationLTV,
    yellowZone: loan.marginCallLTV,
  };
}
