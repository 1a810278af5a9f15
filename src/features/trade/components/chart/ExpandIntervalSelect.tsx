/*
 * Shows a market's chart intervals as small tabs. The selection belongs to the parent: a press
 * only reports the interval, and the highlight moves when `interval` changes.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { TabsSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { noop } from '#/shared/other/core/noop';
import { tradeChartIntervals } from '../../core/chart/interval/tradeChartIntervals';

type ExpandIntervalSelectProps = {
  interval: string;
  /** The market's name. */
  market: string;
  /**
   * Without it a press does nothing, since the default is an empty function.
   */
  onSelect?: (interval: string) => void;
  /**
   * Both style props reach the tabs through the rest spread, so a prop added to this type goes
   * there too unless it is destructured first.
   */
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
};

/** Every interval of the market in one row. */
export function ExpandIntervalSelect({
  interval,
  market,
  onSelect = noop,
  ...container
}: ExpandIntervalSelectProps) {
  return (
    <TabsSimple
      onValueChange={onSelect}
      selectedValue={interval}
      size="s"
      {...container}
      titleOf={(key) => t(`chart.interval.${key}`)}
      values={tradeChartIntervals(market)}
    />
  );
}
