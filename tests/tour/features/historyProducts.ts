/*
 * Opens the history details of earn plans, loans, bots and strategies. Params functions read a
 * product's records for the account and return an id, with a type or ticker where the screen takes
 * one. Nothing is created here, so the records have to exist beforehand, or reading the id throws.
 */
import type { Account } from '../../../exchange/engine/accounts';
import type { Exchange } from '../../../exchange/engine/Exchange';
import { CreditLines } from '../../../exchange/features/borrow/creditLines';
import { Loans } from '../../../exchange/features/borrow/Loans';
import { Bots } from '../../../exchange/features/bots/Bots';
import { Strategies } from '../../../exchange/features/cognara/Strategies';
import { FixedEarn } from '../../../exchange/features/earn/FixedEarn';
import { FlexEarn } from '../../../exchange/features/earn/FlexEarn';
import type { Stops } from '../Stop';

type Whose = { account: Account; exchange: Exchange };

const fixed = (planId: string) => (whose: Whose) => {
  // Searches the records and not the active plans, since 'usdt-30' is opened as a closed one.
  const plans = whose.exchange.product(FixedEarn).records.of(whose.account);
  return { id: plans.find(({ plan }) => plan.id === planId)!.id, ticker: 'USDT', type: 'fixed' };
};

export const stops: Stops = {
  HistoryEarnDetails: [
    { label: 'closed', params: fixed('usdt-30') },
    { label: 'periodic', params: fixed('usdt-360') },
    {
      label: 'flexible',
      params: ({ account, exchange }) => {
        // The ticker comes from the record's own plan, so it fits whichever record is last.
        const { id, plan } = exchange.product(FlexEarn).records.of(account).at(-1)!;
        return { id, ticker: plan.ticker, type: 'flex' };
      },
    },
  ],
  HistoryBorrowDetails: {
    // Loan ids are turned into strings for params, while bot and strategy ids are passed as they
    // are.
    params: ({ account, exchange }) => ({
      id: String(exchange.product(Loans).records.of(account)[0]!.id),
    }),
  },
  HistoryInstitutionalLoanDetails: {
    params: ({ account, exchange }) => ({
      id: String(exchange.product(CreditLines).records.of(account)[0]!.id),
    }),
  },
  HistoryBotDetails: {
    params: ({ account, exchange }) => {
      // Takes the end of the list, whatever the bot's type, and passes that type along with the
      // id.
      const { id, type } = exchange.product(Bots).of(account).at(-1)!;
      return { id, type };
    },
  },
  HistoryCognaraDetails: {
    params: ({ account, exchange }) => ({ id: exchange.product(Strategies).of(account)[0]!.id }),
  },
};
