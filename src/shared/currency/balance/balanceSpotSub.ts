/*
 * Creates a counted trade socket subscription to "asset" whose messages carry one changes record.
 */
import { SocketTradeCountedSubscription } from '#/shared/api/core/socketTrade/SocketTradeCountedSubscription';
import type { BalanceSpotChanges } from './balanceSpot';

export const balanceSpotSub = new SocketTradeCountedSubscription<[changes: BalanceSpotChanges]>(
  'asset',
);
