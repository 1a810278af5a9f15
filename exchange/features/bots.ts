/*
 * Serves an account's bots page by page from the records, and its holding of one ticker in the
 * `bots` wallet from the ledger; neither answer draws on the other.
 */
import type { BotListItem } from '#/features/bots/core/bot';
import type { Account } from '../engine/accounts';
import type { Exchange } from '../engine/Exchange';
import { Records } from '../engine/records';
import { pageMake } from '../server/page';
import type { Routes } from '../server/routes';

type Bot = BotListItem & { account: Account; createdAt: number; status: string };

/** The users' trading bots. They can be listed, but nothing creates one yet. */
export class Bots {
  readonly records = new Records<Bot>();
}

export function botsRoutes({ get }: Routes, { ledger, product }: Exchange) {
  get('/bots', (call) => {
    // Without `status` this stays undefined and `?? true` below keeps every bot; `a,b` keeps exact
    // matches of either, spaces included.
    const statuses = call.query.status?.split(',');
    const bots = product(Bots)
      .records.of(call.account)
      .filter(({ status }) => statuses?.includes(status) ?? true)
      .map(({ id, market, type, value }) => ({ id, market, type, value }));
    return pageMake(call, bots);
  });

  get('/v2/balances/bots/:ticker', ({ account, params: { ticker } }) => {
    const { available, frozen } = ledger.holding(account, 'bots', ticker);
    // Frozen funds count here but not as withdrawable: 70 available and 30 frozen total 100.
    const totalAmount = available.plus(frozen);
    return {
      data: { [ticker]: { inOrderAmount: frozen, totalAmount, withdrawableAmount: available } },
    };
  });
}
