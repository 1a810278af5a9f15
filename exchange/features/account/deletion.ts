import type { Account } from '../../engine/accounts';
import { currencyIsMovable } from '../../engine/currencies';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Routes } from '../../server/routes';
import { twoFaConfirm } from '../../server/twoFaConfirm';
import { DepositRefunds } from '../history/moneyRefunds';
import { SubAccounts } from '../subAccounts/SubAccounts';
import { PlatformLinks } from './profile';

function refuse(message: string): never {
  return fail(409, message, { notification: { message } });
}

/** In USDT: what is worth less can't be withdrawn, so it keeps nobody here. */
const LEFTOVER_WORTH = 1;

/** Whether the account owes anything, has anything at work, or holds more than its owner can leave. */
function isInUse({ currencies, ledger, markets }: Exchange, account: Account): boolean {
  const places = new Map(
    ledger
      .entries(account)
      .map(({ ticker, wallet }) => [`${wallet}/${ticker}`, { ticker, wallet }]),
  );
  let worth = new Decimal(0);
  for (const { ticker, wallet } of places.values()) {
    const { available, borrowed, frozen } = ledger.holding(account, wallet, ticker);
    if (!borrowed.isZero() || !frozen.isZero()) return true;
    if (currencyIsMovable(currencies, ticker)) {
      worth = worth.plus(available.times(markets.rate(ticker)));
    }
  }
  return worth.gte(LEFTOVER_WORTH);
}

/** Whether money is still to come, or to be sent back to where it came from. */
function isAwaitingMoney({ deposits, product }: Exchange, account: Account): boolean {
  const refunds = product(DepositRefunds);
  return deposits
    .of(account)
    .some((each) =>
      each.status === 'uncredited' ? refunds.canRequest(each) : !deposits.isFinished(each),
    );
}

export function deletionRoutes({ post }: Routes, exchange: Exchange) {
  const { accounts, product, sessions } = exchange;

  post('/v2/settings/delete-account', async (call) => {
    const { account, session } = call;
    if (account.mainAccountExternalId) fail(403, 'Delete a sub-account from its main account');
    const purpose = { type: 'delete-account', typeId: account.externalId };
    await twoFaConfirm(call, exchange, 'factorAndEmailOrEmail', purpose);

    const subAccounts = product(SubAccounts);
    const subs = subAccounts.of(account);
    const family = [account, ...subs.map((sub) => sub.account)];
    if (family.some((each) => isAwaitingMoney(exchange, each))) {
      refuse('A deposit isn’t finished yet. See your history, then try again.');
    }
    if (isInUse(exchange, account)) {
      refuse(
        `Your account still holds funds. Withdraw them, then try again. Less than ${LEFTOVER_WORTH} USDT may stay behind.`,
      );
    }
    if (subs.some((sub) => subAccounts.hasFunds(sub))) {
      refuse('A sub-account still holds funds. Move them to your main account, then try again.');
    }
    // This phone knows why its session ends; the others are told.
    sessions.end(session);
    sessions.terminateAll(account);
    for (const sub of subs) subAccounts.remove(sub);
    product(PlatformLinks).forget(account);
    accounts.remove(account);
  });
}
