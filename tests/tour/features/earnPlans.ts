/*
 * Opens the details of earn plans and the results of closing them. Fixed plans are looked up among
 * the account's active ones, while flexible ones are addressed by a constant id or the ETH ticker.
 */
import type { Account } from '../../../exchange/engine/accounts';
import type { Exchange } from '../../../exchange/engine/Exchange';
import { FixedEarn } from '../../../exchange/features/earn/FixedEarn';
import type { Lookup, Stops } from '../Stop';

/**
 * Matches on the plan's id but returns the id of the account's own investment in it. When no
 * active investment has that plan, reading id throws.
 */
function fixed(account: Account, exchange: Exchange, planId: string) {
  const running = exchange.product(FixedEarn).active(account);
  return { id: running.find(({ plan }) => plan.id === planId)!.id, ticker: 'USDT', type: 'fixed' };
}

const takeOut = ({ me }: Lookup) =>
  me.post('/v2/smart/flex-plans/investments/ETH/withdraw', { amount: '0.01' });

export const stops: Stops = {
  EarnPlanDetails: [
    { label: 'bands', params: ({ account, exchange }) => fixed(account, exchange, 'usdt-180') },
    { label: 'periodic', params: ({ account, exchange }) => fixed(account, exchange, 'usdt-360') },
    {
      label: 'flexible',
      params: { id: 'eth-flex', ticker: 'ETH', type: 'flex' },
      later: takeOut,
    },
  ],
  EarnFlexWithdrawal: { params: { ticker: 'ETH' }, later: takeOut },
  EarnFlexAccrual: { params: { ticker: 'ETH' } },
  EarnClosePlanSuccess: { params: { amount: '0.5', ticker: 'ETH', type: 'flex' } },
};
