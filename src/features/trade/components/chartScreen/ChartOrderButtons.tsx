import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { NO_REPEATS } from '#/platform/touchPause';
import { ButtonBuy, ButtonSell, ButtonSimple, Screen, SPACE } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useTradeChartOrderEnabled } from '../../core/chartOrder/useTradeChartOrderEnabled';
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

/** Begins an order: on the chart where it takes one, otherwise on the trade screen. */
export function ChartOrderButtons({ market, mode, navigateToTrade }: ChartOrderButtonsProps) {
  const { t } = useTranslation();
  const isOnChart = useTradeChartOrderEnabled();
  const press = (direction: typeof TradeFormSide.Buy | typeof TradeFormSide.Sell) => {
    const onPick = (begin: () => void) => begin();
    const hasBegun = isOnChart && tradeChartOrderButtonPress({ direction, market, mode, onPick });
    if (!hasBegun) navigateToTrade(direction);
  };
  return (
    // They come back where an order has just been placed.
    <Screen.ButtonContainer {...NO_REPEATS} style={{ flexDirection: 'row' }}>
      {SIDES.map(({ Button, direction }) => (
        <ButtonSimple
          Button={Button}
          key={direction}
          onPress={() => press(direction)}
          style={{ flex: 1, paddingHorizontal: SPACE.s }}
          testID={`Chart/${direction}`}
          text={tradeFormSideLabel(direction, mode, t) ?? ''}
        />
      ))}
    </Screen.ButtonContainer>
  );
}
