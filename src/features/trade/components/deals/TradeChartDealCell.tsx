import { memo } from 'react';
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import { Styles, Text } from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import { dateNow } from '#/shared/time/dateNow';
import type { TradeDeal } from '../../core/deals/TradeDeal';

type TradeChartDealCellProps = { data: TradeDeal; market: MarketMeta };

/** One public deal. */
export const TradeChartDealCell = memo(function TradeChartDealCell({
  data: { amount, price, time, type },
  market,
}: TradeChartDealCellProps) {
  const date = dateFromSeconds(time);
  const isToday = date.toDateString() === dateNow().toDateString();
  return (
    <View style={styles.row}>
      <Text
        color="textHead"
        font="InterNumbers"
        numberOfLines={1}
        style={styles.cell}
        variant="body-s"
      >
        {dateFormatWithMask(date, { mask: isToday ? 'HH:mm:ss' : 'DD|MM,HH:mm' })}
      </Text>
      <Text
        color={type === 'sell' ? 'buttonSell' : 'buttonBuy'}
        font="InterNumbers"
        numberOfLines={1}
        style={[styles.cell, styles.center]}
        variant="body-s"
      >
        {formatAmount(price, {
          currency: market.moneyTicker,
          currencyIsShown: false,
          exact: true,
          prec: tradeMarketPricePrecision(market),
        })}
      </Text>
      <Text
        font="InterNumbers"
        numberOfLines={1}
        style={[styles.cell, styles.end]}
        variant="body-s"
      >
        {formatAmount(amount, {
          currency: market.stockTicker,
          currencyIsShown: false,
          exact: true,
          prec: tradeMarketAmountPrecision(market),
        })}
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
