/*
 * Shows a deposit as a plain row or, for currencies whose equivalent should be shown, as a taller
 * row with the approximate worth below.
 */
import { RowSimple } from '#/shared/designSystem';
import { useFormatEquivalent } from '#/shared/localization/useFormatEquivalent';
import { useTranslation } from '#/shared/localization/useTranslation';
import { earnAmountFormat } from '../../utils/earnFormat';
import { EarnPeriodicRowMultiline } from './periodicTerms';

/** The deposit, and what it is worth. */
export function EarnFixedDetailsDepositRow({ amount, ticker }: { amount: string; ticker: string }) {
  const { t } = useTranslation();
  const { equivalentShouldShow, formatAsEquivalent } = useFormatEquivalent();
  // Both forms spread this object, so their amount and title can't drift apart.
  const row = {
    text: earnAmountFormat(amount, ticker),
    title: t('earn.v2.activePlan.depositAmount'),
  };
  if (!equivalentShouldShow(ticker)) return <RowSimple {...row} />;
  const worth = formatAsEquivalent(amount, { currency: ticker, currencyIsShown: true });
  return <EarnPeriodicRowMultiline {...row} subText={`≈ ${worth}`} />;
}
