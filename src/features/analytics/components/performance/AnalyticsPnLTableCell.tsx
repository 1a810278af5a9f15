/*
 * Writes profits in the stable coin and lays them out as a table cell with a change badge. The
 * formatting hook is shared with the headers, charts and portfolio, so that amounts look alike and
 * are masked together. The cell uses it for its own value and takes the percentage separately,
 * which stays readable while balances are hidden.
 */
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { BadgeChange, HTable, SPACE, Styles } from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import type { FormatValue } from '#/shared/localization/formatNumber';
import { analyticsChangeFormat } from '../../core/analyticsFigures';

type MoneyOptions = { sign?: boolean; currencyIsShown?: boolean };

/** Writes an amount of the stable coin, or the mask while balances are hidden. */
export function useAnalyticsMoneyFormat() {
  const { maybeHide } = useBalanceHidden();
  // The caller's options are spread last, so they win over the defaults. The amount is formatted
  // first, and the finished text is what `maybeHide` gets.
  return (amount: FormatValue, options?: MoneyOptions) =>
    maybeHide(
      formatAmount(amount, { currency: CURRENCY_STABLE, exact: true, prec: 2, ...options }),
    );
}

type Props = {
  title?: string;
  /**
   * Without it the amount is left out, but the badge still stands.
   */
  value?: string;
  /**
   * When missing it counts as '0', so the badge shows no change instead of NaN.
   */
  percentValue?: string;
  /** The one figure of a section. */
  isLarge?: boolean;
  testID?: string;
};

/**
 * A small cell names the currency in its title, so its amount goes without; a large one carries
 * the currency in the amount and puts the badge beside it instead of below.
 */
export function AnalyticsPnLTableCell({ title, value, percentValue = '0', ...props }: Props) {
  const { isLarge, testID } = props;
  const moneyFormat = useAnalyticsMoneyFormat();
  return (
    <HTable.Cell style={isLarge && styles.large} testID={testID}>
      {title !== undefined && <HTable.Label>{`${title} PnL, ${CURRENCY_STABLE}`}</HTable.Label>}
      {value !== undefined && (
        <HTable.Value
          adjustsFontSizeToFit={!isLarge}
          font={isLarge ? 'InterSemiBold' : 'InterNumbers'}
          numberOfLines={1}
          testID="AnalyticsPnLValue"
          variant={isLarge ? 'h3' : 'body'}
        >
          {moneyFormat(value, { currencyIsShown: isLarge, sign: true })}
        </HTable.Value>
      )}
      <BadgeChange
        change={Number(percentValue)}
        changeFormatted={analyticsChangeFormat(percentValue, value)}
        size="l"
        style={!isLarge && styles.badge}
      />
    </HTable.Cell>
  );
}

const styles = Styles.create({
  large: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.s },
  badge: { alignSelf: 'flex-start' },
});
