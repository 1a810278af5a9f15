/*
 * Replaces trading on an inactive market with an explanation and a button that asks the caller to
 * switch markets. It doesn't navigate itself: the chosen market goes out through `onRouteChange`.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { MARKET_BTC_STABLE } from '#/features/markets/core/market/marketConstants';
import { ButtonSimple, ResultInfo, ResultSimple } from '#/shared/designSystem';
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';

type TradeMarketNotActiveProps = {
  market: MarketMeta;
  onRouteChange: (change: { market: string }) => void;
  testID: string;
};

/** Stands for the order form of a market that is paused or gone, and leads to another. */
export function TradeMarketNotActive({ market, onRouteChange, testID }: TradeMarketNotActiveProps) {
  // The market's own successor wins, and the constant steps in only when `nextPair` is null or
  // undefined. The same value is named on the button and sent on press.
  const next = market.nextPair ?? MARKET_BTC_STABLE;
  return (
    <ResultSimple
      Result={ResultInfo}
      style={{ paddingVertical: 48 }}
      testID={testID}
      text={t(`trade.state.market.${market.state}.text`)}
      title={t(`trade.state.market.${market.state}.title`)}
    >
      <ButtonSimple
        onPress={() => onRouteChange({ market: next })}
        testID="NextMarket"
        text={t(`trade.state.market.${market.state}.action`, { nextMarket: formatMarket(next) })}
      />
    </ResultSimple>
  );
}
