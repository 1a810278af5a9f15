import { ButtonPrimary, ButtonSimple, ResultInfo, ResultSimple } from '#/shared/designSystem';
import { formatMarket } from '#/shared/localization/formatMarket';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { MARKET_BTC_STABLE } from '../../core/market/marketConstants';
import { useTabNavigation } from '../header/useTabNavigation';

type TradeMarketNotActiveProps = { market: MarketMeta; testID: string };

/** Stands for the order form of a market that is paused or gone, and leads to another. */
export function TradeMarketNotActive({ market, testID }: TradeMarketNotActiveProps) {
  const { t } = useTranslation();
  const navigation = useTabNavigation();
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
        Button={ButtonPrimary}
        onPress={() => navigation.navigate('Trade', { market: next })}
        testID="NextMarket"
        text={t(`trade.state.market.${market.state}.action`, { nextMarket: formatMarket(next) })}
      />
    </ResultSimple>
  );
}
