/*
 * Renders one header row for a market, with the market itself on one side and a group of buttons
 * on the other. Market and mode come from the parent and changes go back through `onRouteChange`,
 * so no selection is kept here. Login, mode and kind of market decide the buttons: leverage needs
 * a logged-in user and a mode other than spot, conversion is left out for futures, and the chart
 * is offered in either case.
 */
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import { View } from 'react-native';
import { buyCryptoPopToConvert } from '#/features/buyCrypto/utils/buyCryptoPopToConvert';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import {
  TRADE_HEADER,
  TradeHeaderChart,
  TradeHeaderLeverage,
  TradeHeaderMarket,
} from '#/features/trade/components/header/TradeHeaderActions';
import type { TradeRouteChange } from '#/features/trade/core/route/TradeRoute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { ButtonIcon, ButtonPlainPrimary } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

const GAP = { columnGap: 16 };

type GridHeaderActionsProps = {
  market: MarketMeta;
  mode: TradeMode;
  onRouteChange: (change: TradeRouteChange) => void;
};

/** The market of the grid, with the ways to its chart and to a simple conversion. */
export function GridHeaderActions({ market, mode, onRouteChange }: GridHeaderActionsProps) {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  // The conversion runs from the money side to the stock side: on a BTC market priced in USDT it
  // opens with USDT as `from` and BTC as `to`.
  const convert = () =>
    buyCryptoPopToConvert(navigation, { from: market.moneyTicker, to: market.stockTicker });
  return (
    <View style={[TRADE_HEADER.row, GAP]}>
      <View style={TRADE_HEADER.market}>
        <TradeHeaderMarket market={market} mode={mode} onRouteChange={onRouteChange} />
      </View>
      <View style={[TRADE_HEADER.buttons, GAP]}>
        {mode !== TradeMode.Spot && isLoggedIn && (
          <TradeHeaderLeverage market={market} mode={mode} />
        )}
        {!market.isFutures && (
          <ButtonIcon
            Button={ButtonPlainPrimary}
            Icon={ArrowLeftRight}
            accessibilityLabel={t('grid.header.convert')}
            onPress={convert}
            size="s"
            testID="Grid/convert"
          />
        )}
        <TradeHeaderChart market={market} mode={mode} />
      </View>
    </View>
  );
}
