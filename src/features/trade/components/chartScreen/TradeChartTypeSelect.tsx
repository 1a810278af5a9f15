/*
 * Offers the chart types that a market supports and keeps the choice in the trade store. The
 * stored choice is one for all markets, so it is resolved against the current market before it is
 * shown as selected. Choosing a tab captures the event and then writes the store, which re-renders
 * whoever reads the type.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { type TabContainerProps, TabFilter, TabSimple, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  TradeChartType,
  tradeChartTypeIsAvailable,
  tradeChartTypeResolve,
} from '../../core/chart/TradeChartType';
import { tradeStore, tradeStoreActions } from '../../core/store/tradeStore';
import { tradeCaptureChartTypeSelect } from '../../utils/analytics/tradeCapture';

const TYPES = [
  { testID: 'ChartTypeChart', type: TradeChartType.Chart },
  { testID: 'ChartTypeDepth', type: TradeChartType.Depth },
  { testID: 'ChartTypeMargin', type: TradeChartType.Margin },
];

/**
 * Gives the choice as stored, without regard to a market. A caller that has a market should
 * resolve it, as the select below does.
 */
export function useTradeChartType(): TradeChartType {
  return useStore(tradeStore, ({ chartType }) => chartType);
}

function typeSelect(type: TradeChartType): void {
  tradeCaptureChartTypeSelect(type);
  tradeStoreActions().setChartType(type);
}

/**
 * Leaves out the props that the select sets itself, so callers can't replace the store as the
 * source of the selection. The size stays open to them, because the spread comes after its
 * default.
 */
type TradeChartTypeSelectProps = Omit<
  TabContainerProps<TradeChartType>,
  'children' | 'onValueChange' | 'selectedValue'
> & { market: MarketMeta };

/** Chooses what the chart area shows. */
export function TradeChartTypeSelect({ market, ...container }: TradeChartTypeSelectProps) {
  // Resolved with the same market that filters the tabs. The raw stored type could be one whose
  // tab isn't offered here.
  const selected = tradeChartTypeResolve(useTradeChartType(), market);
  return (
    <TabFilter.Container
      size="s"
      {...container}
      onValueChange={typeSelect}
      selectedValue={selected}
    >
      {TYPES.filter(({ type }) => tradeChartTypeIsAvailable(type, market)).map(
        ({ testID, type }) => (
          <TabSimple
            key={type}
            Tab={TabFilter}
            testID={testID}
            title={t(`chart.type.${type}`)}
            value={type}
          />
        ),
      )}
    </TabFilter.Container>
  );
}
