// What a loan costs, as rows for a `Row.Container`.
import { Row, RowSimple, Styles, TextFormer } from '#/shared/designSystem';
import { envRegionBorrow } from '#/shared/env/utils/envRegion';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { DAYS_IN_YEAR } from '#/shared/time/duration';
import { useBorrowDailyFee } from '../core/borrowHooks';

/**
 * Used for both the fee and the base rate, so that the two can be compared at the same precision.
 */
const FEE_FORMAT = { prec: 4 };

/**
 * The region's base rate is added only when the user's fee is below it. A fee of 0.0002 against a
 * base of 0.0003 shows 0.02% with 0.03% beside it; an equal or higher fee stands alone.
 */
function BorrowDailyFee({ ticker }: { ticker: string }) {
  const fee = useBorrowDailyFee(ticker);
  const base = envRegionBorrow().dailyFeeRate;
  return (
    <Row>
      <Row.Item position="start">
        <Row.Title>{t('borrow.dailyFee')}</Row.Title>
      </Row.Item>
      <Row.Item position="end" style={styles.fees}>
        <Row.Text testID="BorrowDailyFeePct">{formatRatioAsPercent(fee, FEE_FORMAT)}</Row.Text>
        {fee.lt(base) && (
          <TextFormer variant="body-s">{formatRatioAsPercent(base, FEE_FORMAT)}</TextFormer>
        )}
      </Row.Item>
    </Row>
  );
}

type BorrowAnnualRateProps = { testID?: string; ticker: string; title: string };

function BorrowAnnualRate({ ticker, ...row }: BorrowAnnualRateProps) {
  // The daily fee times the days of a year, without compounding: 0.0002 a day over 365 days is
  // 0.073, or 7.3%. It starts from the user's own fee, so a reduced fee lowers this rate as well.
  const rate = useBorrowDailyFee(ticker).times(DAYS_IN_YEAR);
  return <RowSimple {...row} text={formatRatioAsPercent(rate)} />;
}

/** The daily fee and, where the region shows it, the annual rate. */
export function BorrowFees({ ticker }: { ticker: string }) {
  return (
    <>
      <BorrowDailyFee ticker={ticker} />
      {envRegionBorrow().isAnnualFeeVisible && (
        <BorrowAnnualRate
          testID="BorrowAnnualRate"
          ticker={ticker}
          title={t('borrow.annualRate')}
        />
      )}
    </>
  );
}

/**
 * Takes no ticker, since the text is the same for each currency.
 */
export function BorrowPeriod() {
  return <RowSimple text={t('borrow.period.unlimited')} title={t('borrow.period.title')} />;
}

/**
 * The base rate is set in smaller type; aligning by baseline keeps the two figures on one line of
 * writing.
 */
const styles = Styles.create({ fees: { alignItems: 'baseline' } });
