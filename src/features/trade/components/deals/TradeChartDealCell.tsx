/*
 * Turns one public deal into a row of three columns: time, price and amount. The three texts are
 * formatted first and then used twice, in the visible columns and in the label of the whole row,
 * so what is seen and what is heard can't differ. The market supplies the decimals, and the memo
 * lets a row skip rendering while it gets the same deal and market objects.
 */
import { memo } from 'react';
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import { Styles, Text } from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import { dateNow } from '#/shared/time/dateNow';
import type { TradeDeal } from '../../core/deals/TradeDeal';

type TradeChartDealCellProps = { data: TradeDeal; market: MarketMeta };

/** One public deal, which is heard as a whole: its side is told by the price's colour alone. */
export const TradeChartDealCell = memo(function TradeChartDealCell({
  data: { amount, price, time, type },
  market,
}: TradeChartDealCellProps) {
  const date = dateFromSeconds(time);
  // Compares calendar days in local time, not a span of 24 hours: at 00:01 a deal from 23:59
  // already shows its day and month, without seconds.
  const isToday = date.toDateString() === dateNow().toDateString();
  const dateText = dateFormatWithMask(date, { mask: isToday ? 'HH:mm:ss' : 'DD|MM,HH:mm' });
  // The ticker is left out because the list's header names it. With a tick size of 0.01, a price
  // of 61204.1 becomes 61,204.10, so the decimals line up from row to row.
  const priceText = formatAmount(price, {
    currency: market.moneyTicker,
    currencyIsShown: false,
    exact: true,
    prec: tradeMarketPricePrecision(market),
  });
  const amountText = formatAmount(amount, {
    currency: market.stockTicker,
    currencyIsShown: false,
    exact: true,
    prec: tradeMarketAmountPrecision(market),
  });
  // Whatever isn't a sale counts as a purchase, here as well as in the price's colour below. Keep
  // both tests alike, or the label and the colour would disagree.
  const sideText = t(`global.side.${type === 'sell' ? 'sell' : 'buy'}`);
  return (
    <View
      accessibilityLabel={`${dateText}, ${sideText}, ${priceText}, ${amountText}`}
      role="img"
      style={styles.row}
    >
      <Text
        color="textHead"
        font="InterNumbers"
        numberOfLines={1}
        style={styles.cell}
        variant="body-s"
      >
        {dateText}
      </Text>
      <Text
        color={type === 'sell' ? 'buttonSell' : 'buttonBuy'}
        font="InterNumbers"
        numberOfLines={1}
        style={[styles.cell, styles.center]}
        variant="body-s"
      >
        {priceText}
      </Text>
      <Text
        font="InterNumbers"
        numberOfLines={1}
        style={[styles.cell, styles.end]}
        variant="body-s"
      >
        {amountText}
      </Text>
    </View>
  );
});

const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', height: 22 },
  cell: { flexBasis: 0, flexGrow: 1 },
  center: { textAlign: 'center' },
  end: { textAlign: 'right' },
});
