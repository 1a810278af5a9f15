/*
 * Keeps each account's starred markets in memory and lets the app read or replace the whole list.
 * The seed and the routes share the one Favorites instance that product gives out.
 */
import type { TradeFavorite } from '#/features/markets/core/favorite/tradeFavoriteList';
import type { Account } from '../engine/accounts';
import type { Exchange } from '../engine/Exchange';
import { failField } from '../engine/fail';
import type { Routes } from '../server/routes';

/** The markets that users have starred, in their order. */
export class Favorites {
  readonly lists = new Map<Account, TradeFavorite[]>();
}

export function favoritesSeed({ demo, product }: Exchange) {
  const markets = ['BTC_USDT', 'ETH_USDT', 'KXT_USDT'];
  product(Favorites).lists.set(
    demo.main,
    markets.map((market, priority) => ({ market, priority })),
  );
}

export function favoritesRoutes({ get, post }: Routes, { markets, product }: Exchange) {
  const favorites = product(Favorites).lists;

  get('/v2/trade/favorites', ({ account }) => favorites.get(account) ?? []);

  post('/v2/trade/favorites', ({ account, body }) => {
    const { markets: wanted } = body;
    if (!Array.isArray(wanted)) return failField('markets', 'A list is needed');
    // One unknown market fails the request before the list is stored, so the former list stays. A
    // missing or unreadable priority becomes 0, and equal priorities keep the order sent, as the
    // sort is stable.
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
