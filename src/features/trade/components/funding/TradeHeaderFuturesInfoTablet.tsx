import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { Pressable } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { DurationClock } from '#/shared/time/DurationClock';
import { TradeOnboardingStep } from '../../core/onboarding/TradeOnboardingStep';
import { TradeOnboardingView } from '../onboarding/TradeOnboardingView';
import { TradeInfoItem } from './TradeInfoItem';
import { useFundingInfo } from './useFundingInfo';

/** The next funding, in the header of wide windows. */
export function TradeHeaderFuturesInfoTablet({ market }: { market: MarketMeta }) {
  const { countdown, handleInfoPress, label, rateFormatted } = useFundingInfo(market);
  return (
    <View style={{ flexDirection: 'row', gap: 24 }} testID="TradeFuturesInfo">
      <TradeOnboardingView mode={TradeMode.Futures} step={TradeOnboardingStep.FundingRate}>
        <Pressable isControl onPress={handleInfoPress} testID="TradeFundingRate">
          <TradeInfoItem description={label} value={rateFormatted} />
        </Pressable>
      </TradeOnboardingView>
      <TradeInfoItem
        description={t('trade.futuresInfo.countdown')}
        value={<DurationClock duration={countdown} />}
      />
    </View>
  );
}
