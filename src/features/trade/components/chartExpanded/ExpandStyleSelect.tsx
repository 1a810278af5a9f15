/*
 * Shows the current chart style as an icon button and lets the user pick another in a side panel.
 * The button reads the style from the trade store; a press presents the panel, the picked option
 * resolves it, and that value goes straight to the store's setter, from which the button draws its
 * new icon.
 */
import {
  BaseScrollView,
  ButtonIcon,
  ButtonPlainPrimary,
  type ModalProps,
  modalPresent,
  useStore,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { TradeChartStyle } from '../../core/chart/TradeChartStyle';
import { tradeStore, tradeStoreActions } from '../../core/store/tradeStore';
import { STYLES } from '../chart/chartStyles';
import { StyleOptions } from '../chart/StyleOptions';
import { ExpandSidePanel } from './ExpandSidePanel';

function StylePanel({ onReject, onResolve }: ModalProps<undefined, TradeChartStyle>) {
  return (
    <ExpandSidePanel onClose={onReject} testID="ExpandStylePanel" title={t('chart.style.title')}>
      <BaseScrollView contentContainerStyle={{ paddingBottom: 12, paddingTop: 8 }}>
        <StyleOptions onPress={onResolve} />
      </BaseScrollView>
    </ExpandSidePanel>
  );
}

/** The expanded chart's button for its style. */
export function ExpandStyleSelect() {
  const chartStyle = useStore(tradeStore, (state) => state.chartStyle);
  // A stored style whose key isn't in STYLES falls back to the first entry, so there is still an
  // icon to draw.
  const { Icon } = STYLES.find(({ key }) => key === chartStyle) ?? STYLES[0]!;
  return (
    <ButtonIcon
      accessibilityLabel={t('chart.style.title')}
      Button={ButtonPlainPrimary}
      Icon={Icon}
      onPress={() => {
        void modalPresent(StylePanel, undefined).then(tradeStoreActions().setChartStyle);
      }}
      testID="ExpandStyleSelect"
    />
  );
}
