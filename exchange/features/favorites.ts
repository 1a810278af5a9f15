import type { TradeFavorite } from '#/features/markets/core/favorite/tradeFavoriteList';
import type { Account } from '../engine/accounts';
import type { Exchange } from '../engine/Exchange';
import { failField } from '../engine/fail';
import type { Routes } from '../server/routes';

export function favoritesRoutes({ get, post }: Routes, { demo, markets }: Exchange) {
  const favorites = new Map<Account, TradeFavorite[]>([
    [
      demo.main,
      ['BTC_USDT', 'ETH_USDT', 'KXT_USDT'].map((market, priority) => ({ market, priority })),
    ],
  ]);

  get('/v2/trade/favorites', ({ account }) => favorites.get(account) ?? []);

  post('/v2/trade/favorites', ({ account, body }) => {
    const { markets: wanted } = body;
    if (!Array.isArray(wanted)) return failField('markets', 'A list is needed');
    const records = wanted.map((each: Partial<TradeFavorite> | null) => ({
      market: markets.find(each?.market)?.name ?? failField('markets', 'Unknown market'),
      priority: Number(each?.priority) || 0,
    }));
    favorites.set(
      account,
      records.sort((a, b) => a.priority - b.priority),
    );
  });
}
