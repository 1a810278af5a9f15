/*
 * Renders the chart's button for indicators, which opens the Indicator screen for the market on
 * display. The press hands over just the market's name.
 */
import ChartSpline from 'lucide-react-native/icons/chart-spline';
import type { StyleProp, ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { ButtonIcon, ButtonPlainPrimary } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

type IndicatorsButtonProps = { market: MarketMeta; style?: StyleProp<ViewStyle> };

/**
 * The nested pattern takes the `market` field out of the MarketMeta object, so the route parameter
 * is that field and not the whole object.
 */
export function IndicatorsButton({ market: { market }, style }: IndicatorsButtonProps) {
  const navigation = useNavigation();
  return (
    <ButtonIcon
      accessibilityLabel={t('indicator.title')}
      Button={ButtonPlainPrimary}
      Icon={ChartSpline}
      onPress={() => navigation.navigate('Indicator', { market })}
      style={style}
      testID="Indicator"
    />
  );
}
