/*
 * Deletes a main account together with its sub-accounts, once nothing of worth or still at work is
 * left in them. One check guards this twice: it is registered for the confirmed action
 * 'delete-account', and the endpoint runs it again after the second factor. From that second run
 * to the last removal nothing is awaited, so no other request can change a balance in between.
 */
import type { Account } from '../../engine/accounts';
import { currencyIsMovable } from '../../engine/currencies';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { ConfirmedActions } from '../../server/confirmedActions';
import type { Routes } from '../../server/routes';
import { twoFaConfirm } from '../../server/twoFaConfirm';
import { SubAccounts } from '../subAccounts/SubAccounts';
import { PlatformLinks } from './profile';

/**
 * The message is given twice, as the error's own and as the notification that the app's user
 * reads.
 */
function refuse(message: string): never {
  return fail(409, message, { notification: { message } });
}

/** In USDT: what is worth less can't be withdrawn, so it keeps nobody here. */
const LEFTOVER_WORTH = 1;

/** Whether the account owes anything, has anything at work, or holds more than its owner can leave. */
function isInUse({ currencies, ledger, markets }: Exchange, account: Account): boolean {
  // The ledger has many entries for one balance. Keying them by wallet and ticker leaves each
  // place once; otherwise a balance with three entries would be added up three times.
  const places = new Map(
    ledger
      .entries(account)
      .map(({ ticker, wallet }) => [`${wallet}/${ticker}`, { ticker, wallet }]),
  );
  let worth = new Decimal(0);
  for (const { ticker, wallet } of places.values()) {
    const { available, borrowed, frozen } = ledger.holding(account, wallet, ticker);
    // A loan or a frozen amount decides at once, whatever its worth and even in a currency that
    // can't be moved.
    if (!borrowed.isZero() || !frozen.isZero()) return true;
    if (currencyIsMovable(currencies, ticker)) {
      worth = worth.plus(available.times(markets.rate(ticker)));
    }
  }
  // The limit itself is too much: 0.6 and 0.4 USDT in two wallets keep an account here, 0.98
  // doesn't.
  return worth.gte(LEFTOVER_WORTH);
}

export function deletionRoutes({ post }: Routes, exchange: Exchange) {
  const { accounts, product, sessions } = exchange;
  const subAccounts = product(SubAccounts);

  const removableCheck = (account: Account) => {
    if (account.mainAccountExternalId) fail(403, 'Delete a sub-account from its main account');
    const subs = subAccounts.of(account);
    // Asks for the sub-accounts as well, since they are removed along with the main account. It
    // comes before the look at funds, so an unfinished deposit or check is named first.
    for (const each of [account, ...subs.map((sub) => sub.account)]) accounts.leaveCheck(each);
    if (isInUse(exchange, account)) {
      refuse(
        `Your account still holds funds. Withdraw them, then try again. Less than ${LEFTOVER_WORTH} USDT may stay behind.`,
      );
    }
    if (subs.some((sub) => subAccounts.hasFunds(sub))) {
      refuse('A sub-account still holds funds. Move them to your main account, then try again.');
    }
  };
  product(ConfirmedActions).checkWith('delete-account', removableCheck);

  post('/v2/settings/delete-account', async (call) => {
    const { account, session } = call;
    const purpose = { type: 'delete-account', typeId: account.externalId };
    await twoFaConfirm(call, exchange, 'factorAndEmailOrEmail', purpose);
    // Money may have come while a passkey was read.
    removableCheck(account);
    // This phone knows why its session ends; the others are told.
    sessions.end(session);
    sessions.terminateAll(account);
    // Sub-accounts go first, while the account they are looked up by still exists.
    for (const sub of subAccounts.of(account)) subAccounts.remove(sub);
    product(PlatformLinks).forget(account);
    accounts.remove(account);
  });
}
