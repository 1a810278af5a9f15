/*
 * Sends a market's price alerts to the chart page as fixed lines that can be neither moved nor
 * cancelled there. The alerts come from a query that runs only while the user has them shown. An
 * effect turns them into Add actions and posts the full set again whenever the data, colours,
 * language, visibility or turn changes.
 */
import { useEffect } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useStore, useTheme } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { TradeChartOrderAction } from '../../core/chart/bridge/TradeChartOrderLine';
import { TradeChartOrderEventTag } from '../../core/chart/TradeChartOrderEventTag';
import { tradeAlertListByMarketQuery } from '../../core/priceAlert/priceAlertApi';
import { tradeStore } from '../../core/store/tradeStore';
import type { TradeChartPageTurn } from './useTradeChartPage';

/** Draws the prices that the user wants to be told of; percentages have no line. */
export function useChartUserAlerts({ market }: MarketMeta, { turn, tvRef }: TradeChartPageTurn) {
  const { t } = useTranslation();
  const { color } = useTheme();
  // Compared with false, so a setting that was never stored counts as shown.
  const isShown = useStore(tradeStore, ({ chartLines }) => chartLines.alerts !== false);
  const { data: alerts } = useQuery(tradeAlertListByMarketQuery(market), { enabled: isShown });

  useEffect(() => {
    // Before the page's first turn there is nobody to draw; turn is a dependency, so the effect
    // runs again once it is set.
    if (!turn) return;
    // isShown is checked again because a disabled query can still return data it loaded earlier.
    const actions = (isShown && alerts ? alerts : [])
      .filter(({ price }) => price)
      .map(
        ({ alertId, price }): TradeChartOrderAction => ({
          tag: TradeChartOrderEventTag.Add,
          data: {
            id: alertId,
            price: Number(price),
            quantity: '',
            text: t('chart.page.alert'),
            canCancel: false,
            canMove: false,
            lineStyle: 2,
            lineColor: color.accentOrange,
            borderColor: color.accentOrange,
            textColor: color.accentOrange,
            quantityBackgroundColor: color.accentOrange,
            backgroundColor: color.bg,
            quantityColor: color.accentWhite,
          },
        }),
      );
    // Posted even with no actions: together with shouldClear, an empty list is how hidden or
    // deleted alerts leave the chart.
    tvRef.current?.postMessage({ method: 'alerts', payload: { actions, shouldClear: true } });
  }, [alerts, color, isShown, t, turn, tvRef]);
}
