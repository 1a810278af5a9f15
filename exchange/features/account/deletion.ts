import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Routes } from '../../server/routes';
import { twoFaConfirm } from '../../server/twoFaConfirm';
import { SubAccounts } from '../subAccounts/SubAccounts';
import { PlatformLinks } from './profile';

function refuse(message: string): never {
  return fail(409, message, { notification: { message } });
}

export function deletionRoutes({ post }: Routes, exchange: Exchange) {
  const { accounts, ledger, product, sessions } = exchange;

  post('/v2/settings/delete-account', async (call) => {
    const { account, session } = call;
    if (account.mainAccountExternalId) fail(403, 'Delete a sub-account from its main account');
    const purpose = { type: 'delete-account', typeId: account.externalId };
    await twoFaConfirm(call, exchange, 'factorAndEmailOrEmail', purpose);

    const subAccounts = product(SubAccounts);
    const subs = subAccounts.of(account);
    if (ledger.hasFunds(account)) {
      refuse('Your account still holds funds. Withdraw them, then try again.');
    }
    if (subs.some((sub) => ledger.hasFunds(sub.account))) {
      refuse('A sub-account still holds funds. Withdraw them, then try again.');
    }
    // This phone knows why its session ends; the others are told.
    sessions.end(session);
    sessions.terminateAll(account);
    for (const sub of subs) subAccounts.remove(sub);
    product(PlatformLinks).forget(account);
    accounts.remove(account);
  });
}
