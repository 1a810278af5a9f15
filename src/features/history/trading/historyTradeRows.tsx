// How orders, deals, positions and payments stand in their lists.

import type { ReactNode } from 'react';
import { View } from 'react-native';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import { marketMetaTryGuess } from '#/features/markets/core/market/marketMetaGuess';
import {
  tradeSideExtendedFromParts,
  tradeSideExtendedIsBuy,
} from '#/features/trade/core/position/TradeSideExtended';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import { type Color, SPACE, Styles, Text } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatMarket } from '#/shared/localization/formatMarket';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { HistoryMainRow, HistoryMainRowStatusSection } from '../components/HistoryMainRow';
import { historyOrderStatusColor, historySpotOrderStatusHumanize } from './core/historyOrderStatus';
import type { HistoryOrder } from './core/historyOrders';

type HistoryTradeRowProps = {
  /**
   * The market's raw name, from which the row tries to derive the pair to show.
   */
  market: string;
  side: string;
  sideColor: Color;
  /** What follows the side. */
  text: ReactNode;
  /** The right half. */
  children: ReactNode;
  onPress: () => void;
  testID: string;
};

/**
 * The frame that a row's content is put into: the market above its side and text at the left, the
 * children at the right. Side and text are nested in one Text, so they are cut together as a
 * single line, and the explicit space between them is needed because JSX drops a line break.
 */
export function HistoryTradeRow(props: HistoryTradeRowProps) {
  const { children, market, onPress, side, sideColor, testID, text } = props;
  // The name tells all that is shown: rows wait for no list of markets.
  const meta = marketMetaTryGuess(market);
  // When the name can't be split into a pair, it is still shown through formatMarket, so the row
  // never lacks a title.
  return (
    <HistoryMainRow accessibilityRole="button" onPress={onPress} testID={testID}>
      <View style={styles.start}>
        {meta ? (
          <MarketPairName color="textHead" font="InterMedium" market={meta} variant="body-l" />
        ) : (
          <Text color="textHead">{formatMarket(market)}</Text>
        )}
        <Text numberOfLines={1} variant="body-s">
          <Text color={sideColor} variant="body-s">
            {side}
          </Text>{' '}
          {text}
        </Text>
      </View>
      {children}
    </HistoryMainRow>
  );
}

type ValueSectionProps = {
  date: number;
  /** An amount of the user's. */
  value: string | undefined;
  valueColor?: Color;
};

/** A row's right half when money says more than a status. */
export function HistoryTradeRowValue({ date, value, valueColor = 'textHead' }: ValueSectionProps) {
  // The column is limited to half of the row, so a long number is shrunk to fit its one line
  // rather than cut, which could hide digits.
  return (
    <View style={styles.end}>
      <Text adjustsFontSizeToFit color={valueColor} font="InterNumbers" numberOfLines={1}>
        <OwnAmount>{value}</OwnAmount>
      </Text>
      <Text variant="body-s">{dateFormatSeconds(date)}</Text>
    </View>
  );
}

/**
 * The side and the positionSide are joined into one extended side, which then picks both the text
 * and the colour, so the two can't disagree.
 */
export function historyOrderSide({
  positionSide,
  side: given,
}: Pick<HistoryOrder, 'positionSide' | 'side'>): { side: string; sideColor: Color } {
  // Without a side there is nothing to translate, and either the buy or the sell colour would
  // claim something unknown.
  if (!given) return { side: FORMAT_MISSING, sideColor: 'textHint' };
  const side = tradeSideExtendedFromParts({ positionSide, side: given });
  return {
    side: t(`trade.openOrders.field.side.${side}`),
    sideColor: tradeSideExtendedIsBuy(side) ? 'buttonBuy' : 'buttonSell',
  };
}

/** The ordered amount, or the sum of money that the order had to spend. */
export function historyOrderSizeFormat({ amount, market, total }: HistoryOrder): string {
  // Each sum goes with the ticker of its own half of the market: an amount of 2 gets the stock's
  // ticker, while a missing amount with a total of 50 gets the money's. If the market can't be
  // guessed, the ticker is passed as undefined.
  const meta = marketMetaTryGuess(market);
  // The loose comparison catches both null and undefined, while an amount of 0 still counts as an
  // amount.
  return amount == null
    ? formatMoney(total, meta?.moneyTicker)
    : formatMoney(amount, meta?.stockTicker);
}

/**
 * Fills the shared row from one order. The id serves twice, as the parameter of the details screen
 * and in the testID. The date is that of the finish, or of the creation while finishedAt is
 * missing.
 */
export function HistoryOrderRow({ order }: { order: HistoryOrder }) {
  const navigation = useNavigation();
  // The type goes into its translation key unchanged, so each one needs a text under
  // global.orderType; the status is first mapped to the name that the filter's texts use.
  const { createdAt, finishedAt, id, market, status, type } = order;
  return (
    <HistoryTradeRow
      {...historyOrderSide(order)}
      market={market}
      onPress={() => navigation.navigate('HistorySpotOrderDetails', { id })}
      testID={`HistoryOrder/${id}`}
      text={
        <>
          <OwnAmount>{historyOrderSizeFormat(order)}</OwnAmount>
          {` · ${t(`global.orderType.${type}`)}`}
        </>
      }
    >
      <HistoryMainRowStatusSection
        date={finishedAt ?? createdAt}
        status={t(`filter.row.${historySpotOrderStatusHumanize(status)}`)}
        statusColor={historyOrderStatusColor(status)}
      />
    </HistoryTradeRow>
  );
}

/**
 * The right half doesn't shrink and the left one does, so a long market name gives way to the
 * amount, up to half of the row.
 */
const styles = Styles.create({
  start: { flex: 1, gap: SPACE.xs, minWidth: 0 },
  end: { alignItems: 'flex-end', flexShrink: 0, gap: SPACE.xs, maxWidth: '50%' },
});
