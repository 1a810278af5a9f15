/*
 * Opens the bot forms on bots picked by their place in the account's list. `bot` turns a place
 * into a params function, and the id that it returns reaches `editedElsewhere` as the second
 * argument.
 */
import type { Account } from '../../../exchange/engine/accounts';
import type { Exchange } from '../../../exchange/engine/Exchange';
import { Bots } from '../../../exchange/features/bots/Bots';
import type { Lookup, Stops } from '../Stop';

/** The demo account's bots by their place: a running grid, a running DCA bot, two stopped ones. */
function bot(place: number) {
  // The list is read when params are asked for, not when the module loads. A place past its end
  // throws in the destructuring.
  return ({ account, exchange }: { account: Account; exchange: Exchange }) => {
    const { id, type } = exchange.product(Bots).of(account)[place]!;
    return { id, type };
  };
}

/** Another phone changes when the bot sells. */
const editedElsewhere = async ({ me }: Lookup, { id }: { id: string }) => {
  // The parameters are read first because the put sends them back whole, with takeProfit alone
  // replaced.
  const { data } = await me.get(`/bots/dca/${id}`);
  await me.put(`/bots/dca/${id}`, { ...data.parameters, takeProfit: '4' });
};

export const stops: Stops = {
  BotCreate: [
    { label: 'grid', params: { market: 'BTC_USDT', type: 'spot_grid' } },
    { label: 'dca', params: { market: 'ETH_USDT', type: 'spot_dca' } },
    { label: 'dca-copy', params: bot(2) },
    { label: 'grid-copy', params: bot(3) },
  ],
  BotEdit: [
    { label: 'grid', params: bot(0) },
    { label: 'dca', params: bot(1), later: editedElsewhere },
  ],
  BotSpotGridIncreaseInvestment: { params: bot(0) },
  BotSpotDcaIncreaseInvestment: { params: bot(1) },
  BotSpotDcaManuallyBuy: { params: bot(1) },
};
