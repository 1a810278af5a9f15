import { Decimal } from '#/shared/other/decimal';

type Amount = Decimal.Value | null | undefined;

/**
 * How much of `paid` there is for each unit of `got`. A rate that the exchange has told is exact, but only
 * the amounts tell whether it runs this way.
 */
export function rateBetween(paid: Amount, got: Amount, told?: Amount): Decimal {
  const rate = new Decimal(paid).div(new Decimal(got));
  const exact = new Decimal(told);
  const gap = (each: Decimal) => each.div(rate).minus(1).abs();
  return gap(exact).lt(gap(Decimal.div(1, exact))) ? exact : rate;
}
