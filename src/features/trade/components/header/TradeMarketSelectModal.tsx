/*
 * Shows a modal with a search field above the market lists. The typed text goes from the form
 * through useSearch into the lists, and a press on a market resolves the modal with its identifier
 * and mode. Closing it, or selecting an alert, rejects instead.
 */
import { MarketsScreenContent } from '#/features/markets/components/list/MarketsScreenContent';
import {
  MarketListTab,
  tradeModeIntoMarketListTab,
} from '#/features/markets/core/list/MarketListTab';
import { useMarketListTabs } from '#/features/markets/core/list/useMarketListTabs';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import {
  FieldFormInputSearch,
  type ModalProps,
  ModalScreen,
  useSearch,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

const SEARCH_WAIT = 150;
/**
 * The tabs that may stay when the caller asks for futures only.
 */
const FUTURES_TABS: MarketListTab[] = [MarketListTab.Futures, MarketListTab.TradFi];

/**
 * The mode comes from the list's selection, so it can differ from the mode that the modal was
 * opened with.
 */
type Choice = { market: string; mode: TradeMode };

/** Lists all markets, beginning with those of the current mode, and resolves with the chosen one. */
export function TradeMarketSelectModal({
  onReject,
  onResolve,
  payload: { isFuturesOnly, mode: current },
}: ModalProps<{ isFuturesOnly?: boolean; mode: TradeMode }, Choice>) {
  const { form, value: search } = useSearch(SEARCH_WAIT);
  // Filtering only takes tabs away: a futures tab that useMarketListTabs doesn't return stays out
  // even with isFuturesOnly set. Without that flag each returned tab passes.
  const tabs = useMarketListTabs().filter((tab) => !isFuturesOnly || FUTURES_TABS.includes(tab));
  return (
    <ModalScreen
      accessibilityLabel={t('trade.header.market')}
      onClose={onReject}
      testID="TradeMarketSelectModal"
    >
      <FieldFormInputSearch
        control={form.control}
        name="search"
        placeholder={t('markets.search.placeholder')}
        style={{ marginBottom: 8 }}
      />
      <ModalScreen.RemoveInsets noBottom noHorizontal style={{ flex: 1 }}>
        <MarketsScreenContent
          List={ModalScreen.List}
          onDidSelectAlert={onReject}
          onSelect={({ market }, mode) => onResolve({ market, mode })}
          params={{ type: tradeModeIntoMarketListTab(current) }}
          search={search}
          tabs={tabs}
        />
      </ModalScreen.RemoveInsets>
    </ModalScreen>
  );
}
