/*
 * Opens the quick transfer screens around the account and the demo's family account. The contact
 * is opened in the exchange to learn its params, and an incoming transfer is what changes the open
 * form and chat. Screens about a finished transfer take the first record of the account.
 */
import { Contacts } from '../../../exchange/features/quickSend/Contacts';
import { QuickSends } from '../../../exchange/features/quickSend/QuickSends';
import type { Lookup, Stops } from '../Stop';

/**
 * Opens the contact between the two accounts, so the chat has an id before its screen asks for it.
 */
function marta({ account, exchange }: Lookup) {
  const contacts = exchange.product(Contacts);
  const { color, id, nickname, userId } = contacts.record(
    contacts.open(account, exchange.demo.family),
  );
  // Only these four fields go to the form as params; the rest of the record stays behind.
  return { color, id, nickname, userId };
}

/** She sends money, and doesn't wait to see whether it was right. */
function martaSends({ account, exchange }: Lookup) {
  // The transfer goes through all its steps in order, created, confirmed and completed, so that
  // the 5 USDT arrive and aren't left pending.
  const sends = exchange.product(QuickSends);
  const draft = { amount: '5', color: '#3B82F6', currency: 'USDT' };
  const transfer = sends.create(exchange.demo.family, account, draft);
  sends.confirm(transfer);
  sends.complete(transfer);
}

/**
 * Needs a transfer already on record: on an empty list, reading the id throws.
 */
const sentId = ({ account, exchange }: Lookup) =>
  exchange.product(QuickSends).records.of(account)[0]!.id;

export const stops: Stops = {
  QuickTransferForm: { params: marta },
  QuickTransferMain: { later: martaSends },
  QuickTransferChat: { params: (lookup) => ({ id: marta(lookup).id }), later: martaSends },
  QuickTransferChatDetails: { params: (lookup) => ({ id: marta(lookup).id }) },
  QuickTransferSuccess: { params: (lookup) => ({ id: sentId(lookup), ticker: 'USDT' }) },
  QuickTransferTransactionDetails: {
    params: (lookup) => ({ color: '#3B82F6', id: sentId(lookup) }),
  },
  // The tour's browser refuses its position.
  QuickTransferShake: { expected: /a load that failed/ },
  QuickTransferShakeAllUsers: {
    params: { users: [{ color: '#3B82F6', distance: 4, userId: '1', userName: 'sofia_r' }] },
  },
};
