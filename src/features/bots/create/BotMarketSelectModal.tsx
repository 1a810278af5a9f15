/*
 * Shows the spot markets in a sheet and resolves with the one that the user picks. The text of the
 * search field lives in useSearch and goes on to the list as its search value. Selecting a market
 * resolves with its name, its trade mode and a fixed screen name, while closing the sheet or
 * selecting an alert rejects.
 */
import { MarketsScreenContent } from '#/features/markets/components/list/MarketsScreenContent';
import { MarketListTab } from '#/features/markets/core/list/MarketListTab';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import {
  FieldFormInputSearch,
  type ModalProps,
  ModalScreen,
  SPACE,
  useSearch,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type MarketPick = { assetType: TradeMode; market: string; screen: 'bots' };

/**
 * Defined outside the component, so the list gets the same array on every render. Favorites come
 * first, though the params name the spot tab.
 */
const TABS = [MarketListTab.Favorite, MarketListTab.Spot];

export function BotMarketSelectModal({ onReject, onResolve }: ModalProps<void, MarketPick>) {
  const search = useSearch();
  return (
    <ModalScreen onClose={onReject} testID="BotMarketSelectModal">
      <ModalScreen.Title>{t('bots.create.modal.selectMarket.title')}</ModalScreen.Title>
      <FieldFormInputSearch
        control={search.form.control}
        name="search"
        placeholder={t('markets.search.placeholder')}
        style={{ marginBottom: SPACE.s }}
      />
      <ModalScreen.RemoveInsets noBottom noHorizontal style={{ flex: 1 }}>
        <MarketsScreenContent
          List={ModalScreen.List}
          onDidSelectAlert={onReject}
          onlySpot
          onSelect={({ market }, assetType) => onResolve({ assetType, market, screen: 'bots' })}
          params={{ type: MarketListTab.Spot }}
          search={search.value}
          tabs={TABS}
        />
      </ModalScreen.RemoveInsets>
    </ModalScreen>
  );
}
