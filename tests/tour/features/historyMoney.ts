/*
 * Opens the history details of deposits, withdrawals, transfers and codes. `movement` builds a
 * params function from a wanted status or type and searches the account's list when called. The
 * P2P stop gets its record from `p2pBuy` instead and hands the id on to the decline.
 */
import type { Account } from '../../../exchange/engine/accounts';
import type { Exchange } from '../../../exchange/engine/Exchange';
import { Codes } from '../../../exchange/features/codes';
import type { Stops } from '../Stop';
import { p2pBuy } from './p2p';

type Whose = { account: Account; exchange: Exchange };
/**
 * A type left out matches whatever the record has, while null asks for records whose type is null.
 */
type Wanted = { status?: string; type?: string | null };

/** The latest deposit or withdrawal of a status or type. */
const movement =
  (list: 'deposits' | 'withdrawals', { status, type }: Wanted) =>
  ({ account, exchange }: Whose) => {
    const records = exchange[list].of(account);
    // For example, { status: 'success', type: null } passes over a successful deposit that has a
    // type, and { type: 'crypto_card' } matches whatever the status.
    const found = records.find(
      (each) => (!status || each.status === status) && (type === undefined || each.type === type),
    );
    return { id: found!.id };
  };

export const stops: Stops = {
  HistoryDepositDetails: [
    { label: 'success', params: movement('deposits', { status: 'success', type: null }) },
    { label: 'held', params: movement('deposits', { status: 'travel_rule_frozen' }) },
    { label: 'refunded', params: movement('deposits', { status: 'uncredited' }) },
    { label: 'partial', params: movement('deposits', { status: 'partially' }) },
    {
      label: 'p2p',
      params: (lookup) => ({ id: p2pBuy(lookup).id }),
      later: ({ control }, { id }) => control('p2p-decline', { id }),
    },
  ],
  HistoryDepositRefund: {
    // Searches from the end of the list, while `movement` searches from the start; with two
    // uncredited deposits, the two stops open different ones.
    params: ({ account, exchange }) => ({
      id: exchange.deposits.of(account).findLast(({ status }) => status === 'uncredited')!.id,
    }),
  },
  HistoryWithdrawDetails: [
    { label: 'card', params: movement('withdrawals', { type: 'crypto_card' }) },
    { label: 'held', params: movement('withdrawals', { status: 'aml_frozen' }) },
    { label: 'partial', params: movement('withdrawals', { status: 'partially' }) },
  ],
  HistoryTransferDetails: {
    params: ({ account, exchange }) => ({ id: exchange.transfers.of(account)[0]!.id }),
  },
  HistoryCodeDetails: {
    params: ({ account, exchange }) => ({
      id: exchange
        .product(Codes)
        .of(account)
        .find(({ status }) => status === 'active')!.id,
    }),
  },
};
