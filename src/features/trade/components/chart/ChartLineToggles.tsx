/*
 * Lists a switch for each available chart line and one for alerts. The switches hold no state of
 * their own: a change goes to the trade store, and the subscription here brings the new value
 * back.
 */
import type { ComponentProps } from 'react';
import { Row, RowToggle, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useAvailableChartLines } from '../../core/chart/display/useAvailableChartLines';
import type { TradeChartLine } from '../../core/chart/TradeChartLine';
import { tradeStore, tradeStoreActions } from '../../core/store/tradeStore';

/** A switch for everything that is drawn on the charts besides prices. */
export function ChartLineToggles(props: Omit<ComponentProps<typeof Row.Container>, 'children'>) {
  // Alerts aren't among the available lines that the hook returns, so they are added by hand and
  // come last.
  const lines: TradeChartLine[] = [...useAvailableChartLines(), 'alerts'];
  // A line counts as shown unless its entry is exactly `false`, so one that was never toggled
  // starts switched on.
  const chartLines = useStore(tradeStore, (state) => state.chartLines);
  return (
    <Row.Container {...props}>
      {lines.map((line) => (
        <RowToggle
          key={line}
          onValueChange={(isVisible) => tradeStoreActions().setChartLineVisible(line, isVisible)}
          testID={`ChartLine.${line}`}
          title={t(`chart.line.${line}`)}
          value={chartLines[line] !== false}
        />
      ))}
    </Row.Container>
  );
}
