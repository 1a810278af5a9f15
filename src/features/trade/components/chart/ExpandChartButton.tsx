import Maximize from 'lucide-react-native/icons/maximize';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { ButtonIcon, ButtonPlainPrimary } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useExpandOnRotation } from '../../utils/useExpandOnRotation';

type ExpandChartButtonProps = {
  /** Keeps a turn of the phone from opening the chart; a press still does. */
  disabled: boolean;
  market: MarketMeta;
  mode: TradeMode;
};

/** Opens the chart in full screen, when pressed or when the phone is turned sideways. */
export function ExpandChartButton({ disabled, market: { market }, mode }: ExpandChartButtonProps) {
  const navigation = useNavigation();
  const expand = () => navigation.navigate('ExpandChart', { market, mode });
  useExpandOnRotation(disabled, expand);
  return (
    <ButtonIcon
      accessibilityLabel={t('chart.settings.fullScreen')}
      Button={ButtonPlainPrimary}
      Icon={Maximize}
      onPress={expand}
      testID="ExpandChart"
    />
  );
}
