/*
 * Lets an account change its nickname and name one other account as its link. Both look nicknames
 * up through `named`, which ignores case, so a name that counts as taken is also one that a link
 * finds. Links hold accounts and not names: a new nickname needs no change here, but whoever
 * removes an account has to call `forget`.
 */
import type { Account } from '../../engine/accounts';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Routes } from '../../server/routes';

/**
 * Both ends are allowed.
 */
const NICKNAME_LENGTH = { min: 3, max: 32 };
const LINK_PATH = '/v2/account-link';

/** The account that each one has named for transfers between the exchange's platforms. */
export class PlatformLinks {
  /**
   * From the account that made the link to the one it named. A link doesn't lead back by itself.
   */
  readonly byAccount = new Map<Account, Account>();

  forget(account: Account): void {
    // The account may be the target of several links, so every entry is looked at and not just its
    // own. A Map allows its current entry to be deleted during the loop.
    for (const [owner, linked] of this.byAccount) {
      if (owner === account || linked === account) this.byAccount.delete(owner);
    }
  }
}

/** Those who pay somebody by nickname are warned when it is new. */
export class NicknameChanges {
  readonly lastAt = new Map<Account, number>();
}

export function profileRoutes(routes: Routes, { accounts, clock, product }: Exchange) {
  const links = product(PlatformLinks).byAccount;
  const named = (nickname: string) =>
    accounts.all().filter((each) => each.nickname.toLowerCase() === nickname.toLowerCase());

  routes.post('/v2/settings/email', ({ account }) => ({ data: { email: account.email } }));

  routes.post('/v2/settings/nickname', ({ account, body: { nickname } }) => {
    // An empty string fails here too, as does any letter outside a to z.
    if (typeof nickname !== 'string' || !/^\w+$/.test(nickname)) {
      return failField('nickname', 'Use only letters, numbers and underscores');
    }
    const { min, max } = NICKNAME_LENGTH;
    if (nickname.length < min || nickname.length > max) {
      failField('nickname', `Use ${min} to ${max} characters`);
    }
    // The account itself is left out, so 'ann' can become 'Ann'.
    if (named(nickname).some((each) => each !== account)) {
      failField('nickname', 'This nickname is taken');
    }
    // Has to come before the assignment, which would make both names equal. Sending the present
    // nickname again doesn't make it count as new, but a change of case does.
    if (nickname !== account.nickname) product(NicknameChanges).lastAt.set(account, clock.now());
    account.nickname = nickname;
  });

  routes.get(LINK_PATH, ({ account }) => {
    const linked = links.get(account);
    return { data: linked ? [{ linkedUserNickname: linked.nickname }] : [] };
  });

  routes.post(LINK_PATH, ({ account, body }) => {
    if (account.mainAccountExternalId) fail(403, 'Only a main account can be linked');
    if (links.has(account)) fail(409, 'Your account is linked already');
    const linked =
      named(String(body.nickname ?? '')).find((each) => !each.mainAccountExternalId) ??
      failField('nickname', 'No account has this nickname');
    if (linked === account) failField('nickname', 'This is your own nickname');
    links.set(account, linked);
  });

  routes.delete(LINK_PATH, ({ account }) => {
    // `delete` returns false when there was no entry, which saves a separate lookup.
    if (!links.delete(account)) fail(404, 'Your account isn’t linked');
  });
}
