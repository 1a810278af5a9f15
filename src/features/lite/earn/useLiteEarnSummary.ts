import { balanceEquivalent } from '#/features/balance/core/balanceEquivalentTotal';
import {
  earnFixedInvestmentsSummaryQuery,
  earnSummarySum,
} from '#/features/earn/core/api/earnFixedInvestments';
import { earnFlexSummaryQuery } from '#/features/earn/core/api/earnFlexInvestments';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import { Decimal } from '#/shared/other/decimal';
import { useLiteEarnPlans } from './liteEarn';

/** What the running plans hold by their own word, in the stable coin. */
function usePlacedSum(): Decimal {
  const { fixed, flex } = useLiteEarnPlans();
  const rates = useQuery(currencyRatesQuery()).data;
  if (!fixed || !flex || !rates) return new Decimal(undefined);
  const worths = [
    ...fixed.map(({ amount, ticker }) => balanceEquivalent(amount, ticker, rates)),
    ...flex.map(({ investedAmount, ticker }) => balanceEquivalent(investedAmount, ticker, rates)),
  ];
  return Decimal.sum(0, ...worths);
}

/** What the user has in plans of both kinds, and what these have paid. */
export function useLiteEarnSummary() {
  const fixed = useQuery(earnFixedInvestmentsSummaryQuery());
  const flex = useQuery(earnFlexSummaryQuery());
  const placed = usePlacedSum();
  const told = fixed.data && flex.data && earnSummarySum(fixed.data, flex.data);
  const isUntold = told?.currency === CURRENCY_STABLE && told.invested.isNaN();
  const figures = isUntold ? { ...told, invested: placed } : told;
  return {
    figures,
    isFailed: !figures && [fixed, flex].some(({ isError }) => isError),
    refetch: () => Promise.all([fixed.refetch(), flex.refetch()]),
  };
}

/** The interest that running plans have yet to pay, in the stable coin; nothing until it is known. */
export function useLiteEarnPending(): string | undefined {
  const { fixed, flex } = useLiteEarnPlans();
  const rates = useQuery(currencyRatesQuery()).data;
  if (!fixed || !flex || !rates || flex.some(({ accrued }) => accrued == null)) return undefined;
  const worths = [
    ...fixed.map(({ interestAmount, periodic, ticker }) =>
      balanceEquivalent(
        Decimal.sub(interestAmount, periodic ? periodic.totalPaid : 0),
        ticker,
        rates,
      ),
    ),
    ...flex.map(({ accrued, ticker }) => balanceEquivalent(accrued!, ticker, rates)),
  ];
  return Decimal.sum(0, ...worths).toFixed();
}
