/*
 * Lists the sub-accounts that belong to the caller's main account and moves a session between them
 * and the main account. Each route starts from `accounts.mainOf`, so the family is looked up the
 * same way whichever of its accounts is in use.
 */
import type { Account } from '../engine/accounts';
import type { Exchange } from '../engine/Exchange';
import { fail } from '../engine/fail';
import { pageMake } from '../server/page';
import type { Routes } from '../server/routes';

/**
 * The address is shown only where a password exists, as without one nobody signs in with it.
 */
function subAccountRecord(account: Account) {
  return {
    id: account.externalId,
    userId: account.id,
    alias: account.alias,
    email: account.passwordHash ? account.email : null,
    avatarColor: account.avatarColor,
    status: account.state === 'open' ? 'active' : 'blocked',
    kycStatus: 'shared',
    hasLoginAbility: account.passwordHash !== null,
    createdAt: Math.floor(account.createdAt / 1000),
  };
}

export function subAccountsRoutes({ get, post }: Routes, { accounts, sessions }: Exchange) {
  get('/v2/sub-account', ({ account, query }) => {
    // Without a search the text is empty, which every alias contains.
    const search = (query.search ?? '').toLowerCase();
    const found = accounts
      .subAccounts(accounts.mainOf(account))
      .filter(({ alias }) => alias?.toLowerCase().includes(search));
    return pageMake({ query }, found.map(subAccountRecord));
  });

  post('/v2/sub-account/switch-to-main', ({ session }) => {
    sessions.switchTo(session, accounts.mainOf(session.account));
  });

  post('/v2/sub-account/:id/switch', ({ session, params }) => {
    const sub =
      accounts
        .subAccounts(accounts.mainOf(session.account))
        .find((each) => each.externalId === params.id) ?? fail(404, 'Sub-account not found');
    // An id outside the family has failed with 404 by now, so 403 is left for the family's own
    // locked accounts.
    if (sub.state !== 'open') fail(403, 'This sub-account is locked');
    sessions.switchTo(session, sub);
  });
}
