import Info from 'lucide-react-native/icons/info';
import type { StyleProp, ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { Icon, Pressable, SPACE, Styles, Text } from '#/shared/designSystem';
import { DurationClock } from '#/shared/time/DurationClock';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { TradeOnboardingStep } from '../../core/onboarding/TradeOnboardingStep';
import { TradeOnboardingView } from '../onboarding/TradeOnboardingView';
import { useFundingInfo } from './useFundingInfo';

export const TRADE_FUTURES_INFO_HEIGHT = 36;

type TradeFuturesInfoProps = { market: MarketMeta; style?: StyleProp<ViewStyle> };

/** A future's funding rate and the time until it is paid. */
export function TradeFuturesInfo({ market, style }: TradeFuturesInfoProps) {
  const { countdown, handleInfoPress, label, rateFormatted } = useFundingInfo(market);
  return (
    <TradeOnboardingView
      mode={TradeMode.Futures}
      step={TradeOnboardingStep.FundingRate}
      style={[styles.block, style]}
    >
      <Pressable isControl onPress={handleInfoPress} style={styles.label} testID="TradeFundingRate">
        <Text variant="body-xs">{label}</Text>
        <Icon color="iconSecondary" Icon={Info} size={12} />
      </Pressable>
      <Text
        adjustsFontSizeToFit
        color="textHead"
        font="InterNumbers"
        numberOfLines={1}
        variant="body"
      >
        {`${rateFormatted} / `}
        <DurationClock duration={countdown} isAlone unitMin={TimeUnit.Hour} />
      </Text>
    </TradeOnboardingView>
  );
}

const styles = Styles.create({
  block: { minHeight: TRADE_FUTURES_INFO_HEIGHT },
  label: { alignItems: 'center', alignSelf: 'flex-start', flexDirection: 'row', gap: SPACE.xs },
});
