/*
 * Offers the buy and sell buttons below a chart, or a line of text that says why the market is
 * closed. A press first tries to begin the order on the chart and falls back on the trade screen
 * if that isn't enabled or didn't begin. Whether the market is closed comes from a hook that
 * combines its state with the time left until it is delisted.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { MarketState } from '#/shared/api/core/enums/marketEnums';
import { ButtonBuy, ButtonSell, ButtonSimple, Screen, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateFromSeconds } from '#/shared/time/date';
import { useDurationUntil } from '#/shared/time/useDurationUntil';
import { useTradeChartOrderEnabled } from '../../core/chartOrder/useTradeChartOrderEnabled';
import { marketIsActive } from '../../core/marketIsActive';
import { TradeFormSide, tradeFormSideLabel } from '../../core/order/TradeFormSide';
import { tradeChartOrderButtonPress } from './tradeChartOrderButtonPress';

type ChartOrderButtonsProps = {
  market: MarketMeta;
  mode: TradeMode;
  navigateToTrade: (side: TradeFormSide) => void;
};

const SIDES = [
  { Button: ButtonBuy, direction: TradeFormSide.Buy },
  { Button: ButtonSell, direction: TradeFormSide.Sell },
];

/** Why the market takes no orders; nothing while it does. */
export function useMarketClosed(market: MarketMeta): MarketState | undefined {
  // `delistAt` is in seconds. Without one the duration hook still runs, but on undefined.
  const { delistAt, state } = market;
  const left = useDurationUntil(delistAt ? dateFromSeconds(delistAt) : undefined);
  // The countdown goes before the state: once nothing is left, a market counts as deleted even if
  // its loaded data still calls it active.
  if (delistAt && left === 0) return MarketState.Deleted;
  return marketIsActive(market) ? undefined : state;
}

/** Begins an order: on the chart where it takes one, otherwise on the trade screen. */
export function ChartOrderButtons({ market, mode, navigateToTrade }: ChartOrderButtonsProps) {
  const isOnChart = useTradeChartOrderEnabled();
  const closed = useMarketClosed(market);
  const press = (direction: typeof TradeFormSide.Buy | typeof TradeFormSide.Sell) => {
    // Runs what it is given at once, with no step in between.
    const onPick = (begin: () => void) => begin();
    // The press handler isn't called at all when orders on the chart are off. Either way a falsy
    // result leads to the trade screen, so a press begins an order in one place, not in both.
    const hasBegun = isOnChart && tradeChartOrderButtonPress({ direction, market, mode, onPick });
    if (!hasBegun) navigateToTrade(direction);
  };
  // The state becomes part of the translation key, so each state that can be returned here needs a
  // text of its own.
  if (closed) {
    return (
      <Screen.ButtonContainer>
        <Text style={{ textAlign: 'center' }} testID="ChartMarketClosed">
          {t(`trade.state.market.${closed}.text`)}
        </Text>
      </Screen.ButtonContainer>
    );
  }
  return (
    <Screen.ButtonContainer style={{ flexDirection: 'row' }}>
      {SIDES.map(({ Button, direction }) => (
        <ButtonSimple
          Button={Button}
          key={direction}
          onPress={() => press(direction)}
          style={{ flex: 1, paddingHorizontal: SPACE.s }}
          testID={`Chart/${direction}`}
          text={tradeFormSideLabel(direction, mode) ?? ''}
        />
      ))}
    </Screen.ButtonContainer>
  );
}
