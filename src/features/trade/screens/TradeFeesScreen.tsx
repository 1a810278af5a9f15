/*
 * Shows the user's fees in titled sections, one for each way of trading. The screen itself asks
 * for the spot and futures fees and passes them to the market cards, while the margin card and the
 * discounts get no props from here. The app's features decide what appears: futures by themselves,
 * margin and discounts together, spot in any case.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { tradeMarketFeeQuery } from '#/features/markets/core/market/api/tradeMarketFeeQuery';
import { MARKET_BTC_PERP, MARKET_BTC_STABLE } from '#/features/markets/core/market/marketConstants';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Screen, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { TradeFeesDiscounts } from '../components/fees/TradeFeesDiscounts';
import { TradeFeesMarginCard, TradeFeesMarketCard } from '../components/fees/tradeFeesCards';
import {
  TRADE_FEES_FUTURES_MAKER_DEFAULT,
  TRADE_FEES_FUTURES_TAKER_DEFAULT,
  TRADE_FEES_SPOT_DEFAULT,
} from '../core/tradeFees';

/** What trading and borrowing cost the user. */
export function TradeFeesScreen() {
  const features = useAppFeatures();
  const hasFutures = !featureIsHidden(features.futures);
  // Undefined until there is an answer. The card is drawn all the same, with the default
  // percentages at hand.
  const { data: spot } = useQuery(tradeMarketFeeQuery(MARKET_BTC_STABLE));
  // A hook can't be skipped, so `enabled` keeps the query from running where the futures section
  // is hidden. The fee of this one market stands for the whole section.
  const { data: futures } = useQuery(tradeMarketFeeQuery(MARKET_BTC_PERP), { enabled: hasFutures });
  return (
    <Screen testID="TradeFees">
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl }} withRefresh>
        <Section title={t('global.tradeMode.spot')}>
          <TradeFeesMarketCard
            baseDefault={{ maker: TRADE_FEES_SPOT_DEFAULT, taker: TRADE_FEES_SPOT_DEFAULT }}
            description={t('trade.tradingFees.spot.description')}
            fee={spot}
            testID="TradeFeesSpot"
          />
        </Section>
        {hasFutures && (
          <Section title={t('global.tradeMode.futures')}>
            <TradeFeesMarketCard
              baseDefault={{
                maker: TRADE_FEES_FUTURES_MAKER_DEFAULT,
                taker: TRADE_FEES_FUTURES_TAKER_DEFAULT,
              }}
              description={t('trade.tradingFees.futures.description')}
              fee={futures}
              testID="TradeFeesFutures"
            />
          </Section>
        )}
        {!featureIsHidden(features.margin) && (
          <>
            <Section title={t('global.tradeMode.margin')}>
              <TradeFeesMarginCard />
            </Section>
            <Section title={t('trade.tradingFees.fundingDiscount.title')}>
              <TradeFeesDiscounts />
            </Section>
          </>
        )}
      </Screen.Content>
    </Screen>
  );
}

/**
 * Keeps a title at `SPACE.s` from its own content, while the sections stand `SPACE.xl` apart.
 */
function Section({ children, title }: { children: ReactNode; title: string }) {
  return (
    <View style={{ gap: SPACE.s }}>
      <Text.Heading variant="h4">{title}</Text.Heading>
      {children}
    </View>
  );
}
