/*
 * Opens the balance and transfer screens. The collateral stops share one change to the margin
 * wallet's USDT, sent through `control`, and the bots tab has a change of its own.
 */
import { Bots } from '../../../exchange/features/bots/Bots';
import type { Lookup, Stops } from '../Stop';

const collateralGrows = ({ account: { email }, control }: Lookup) =>
  control('balance', { email, wallet: 'margin', ticker: 'USDT', amount: '21' });

const botGrows = ({ account, exchange, me }: Lookup) => {
  // The first bot has to be a grid, because its id goes into the grid path below.
  const [grid] = exchange.product(Bots).of(account);
  return me.post(`/bots/grid/${grid!.id}/increase`, { amount: '20' });
};

export const stops: Stops = {
  BalanceDetails: [
    { params: { ticker: 'BTC' } },
    {
      label: 'collateral',
      params: { ticker: 'USDT', type: 'margin' },
      later: collateralGrows,
    },
    { label: 'bonus', email: 'bonus@korvex.test', params: { ticker: 'USDT_BONUS' } },
  ],
  Transfer: [{}, { label: 'collateral', params: { from: 'margin' }, later: collateralGrows }],
  'Tabs/Balance': [
    {},
    { label: 'collateral', params: { type: 'margin' }, later: collateralGrows },
    { label: 'bots', params: { type: 'bots' }, later: botGrows },
  ],
};
