/*
 * Stacks the collateral details, shown to logged-in users outside spot mode, above one balance
 * card per currency of the market. The cards don't depend on login here.
 */
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { SPACE } from '#/shared/designSystem';
import { TradeOrderCellFrame } from '../openOrder/TradeOrderCellFrame';
import { TradeFormDataCollateralInfo } from '../orderForm/TradeFormDataCollateralInfo';
import { BalanceCard } from './BalanceCard';

/** What the user has of a market's currencies. */
export function TradeBalances({ market, mode }: { market: MarketMeta; mode: TradeMode }) {
  // Guards the collateral block alone. The money currency's card is drawn for every market, the
  // stock currency's card for all but TradFi futures.
  const isLoggedIn = useIsLoggedIn();
  return (
    <View testID="TradeBalances">
      {mode !== TradeMode.Spot && isLoggedIn && (
        <TradeOrderCellFrame style={{ gap: SPACE.xs }}>
          <TradeFormDataCollateralInfo market={market} />
        </TradeOrderCellFrame>
      )}
      {/* Nobody holds the gold or oil that a future follows. */}
      {!market.isTradFiFutures && <BalanceCard ticker={market.stockTicker} />}
      <BalanceCard ticker={market.moneyTicker} />
    </View>
  );
}
