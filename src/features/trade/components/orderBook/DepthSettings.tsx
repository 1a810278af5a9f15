/*
 * Draws a row of two controls under the stacked order book, one for the price step and one for the
 * layout. Each shows the current value, read from the aggregation hook or the trade store, and
 * opens a modal when pressed. Nothing is kept here, so the controls change only when those sources
 * do.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { Icon, modalLazy, modalPresent, Pressable, Styles, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useAggregation } from '../../core/orderBook/useAggregation';
import { tradeStore } from '../../core/store/tradeStore';
import { DepthAggregationModalLazy } from './DepthAggregationModalLazy';
import { DepthStyleIcon } from './DepthStyleIcon';
import { TradeButton } from './TradeButton';

/**
 * The modal's code is imported through a function, so it isn't part of what this module loads at
 * its start.
 */
const DepthStyleModal = modalLazy(() => import('./DepthStyleModal').then((m) => m.DepthStyleModal));

type DepthSettingsProps = { market: MarketMeta; style?: StyleProp<ViewStyle> };

/** The controls of the stacked order book: its price step and its layout. */
export function DepthSettings({ market, style }: DepthSettingsProps) {
  const { humanValue } = useAggregation(market);
  const depthStyle = useStore(tradeStore, (state) => state.depthStyle);
  // The step is repeated in the accessibility label because a label is read out in place of the
  // text inside the button.
  return (
    <View style={[styles.row, style]}>
      <TradeButton
        accessibilityLabel={`${t('trade.depth.aggregation.title')}: ${humanValue}`}
        onPress={() => {
          // The promise is dropped on purpose: the button takes its text from the hook, not from
          // the modal's result.
          void modalPresent(DepthAggregationModalLazy, market);
        }}
        style={styles.aggregation}
        testID="DepthAggregation"
      >
        <TradeButton.Text adjustsFontSizeToFit numberOfLines={1} style={styles.step}>
          {humanValue}
        </TradeButton.Text>
        <Icon Icon={ChevronDown} color="iconSecondary" size={16} />
      </TradeButton>
      <Pressable
        accessibilityLabel={t('trade.depth.style.title')}
        isControl
        onPress={() => {
          void modalPresent(DepthStyleModal, undefined);
        }}
        style={styles.layout}
        testID="DepthStyle"
      >
        <DepthStyleIcon depthStyle={depthStyle} />
      </Pressable>
    </View>
  );
}

/**
 * The step button takes the width that the fixed layout button leaves, and its minimum width of 0
 * lets it become narrower than its text.
 */
const styles = Styles.create({
  row: { flexDirection: 'row', gap: 8 },
  // As tall as the order form's button beside it.
  aggregation: { borderRadius: 10, flex: 1, gap: 2, height: 40, minWidth: 0, paddingHorizontal: 8 },
  step: { flex: 1, minWidth: 0, textAlign: 'left' },
  layout: { alignItems: 'center', justifyContent: 'center', width: 32 },
});
