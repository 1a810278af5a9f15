/*
 * Keeps a list of withdrawal addresses for each account, with a switch that makes the list binding
 * and a lock that stops changes to it. The routes read and change the one object that the store
 * holds for the account, so a change shows at once in later checks. Turning the list on or off
 * takes a second factor, and adding an address takes an e-mail confirmation as well.
 */
import type { WhitelistAddress, WhitelistSettings } from '#/features/whitelist/core/api/whitelist';
import type { Whose } from '../controlClient';
import type { Account } from '../engine/accounts';
import type { Exchange } from '../engine/Exchange';
import { fail, failField } from '../engine/fail';
import { addressReadAny } from '../engine/money/networks';
import { ConfirmedActions } from '../server/confirmedActions';
import type { Routes } from '../server/routes';
import { securityChangeTell } from '../server/securityNotices';
import { twoFaConfirm } from '../server/twoFaConfirm';

/** The addresses to which an account may withdraw, when it says so. */
export class Whitelists {
  private readonly whitelists = new Map<Account, Required<WhitelistSettings>>();

  /**
   * The first call for an account stores an empty whitelist that is switched off, and later calls
   * return that same object. Callers rely on this: they change what they get and never write it
   * back.
   */
  of(account: Account): Required<WhitelistSettings> {
    const known = this.whitelists.get(account);
    const whitelist = known ?? { isEnabled: false, isLocked: false, addresses: [] };
    this.whitelists.set(account, whitelist);
    return whitelist;
  }

  /**
   * Both values must match exactly, so "btc" doesn't find an entry for "BTC". They may be of any
   * type, which lets routes pass query values as they came.
   */
  find(account: Account, ticker: unknown, address: unknown): WhitelistAddress | undefined {
    return this.of(account).addresses.find(
      (each) => each.ticker === ticker && each.address === address,
    );
  }

  /** Whether money may leave to the address. */
  allows(account: Account, ticker: string, address: string): boolean {
    // While the whitelist is off, any address passes. Once it is on, an empty list lets nothing
    // through.
    return !this.of(account).isEnabled || this.find(account, ticker, address) !== undefined;
  }
}

export function whitelistRoutes(routes: Routes, exchange: Exchange) {
  const { get, post } = routes;
  const { clock, currencies, networks } = exchange;
  const whitelists = exchange.product(Whitelists);

  // The adding, removing and switching routes all start here; reading the list works while it is
  // locked.
  const unlockedOf = (account: Account) => {
    const whitelist = whitelists.of(account);
    return whitelist.isLocked ? fail(403, 'The whitelist is locked. Contact support') : whitelist;
  };

  exchange.product(ConfirmedActions).checkWith('add-to-whitelist', (account, address) => {
    unlockedOf(account);
    // No currency is known at this point, so the address is read against the whole list of
    // networks. The route below narrows that to those of the ticker.
    addressReadAny(networks.list, address);
  });

  get('/v2/settings/whitelist', ({ account }) => ({ data: whitelists.of(account) }));

  post('/v2/settings/whitelist', async (call) => {
    const whitelist = unlockedOf(call.account);
    await twoFaConfirm(call, exchange, 'factor');
    // The request names no wanted state, it flips the present one: two confirmed calls in a row
    // end where they began.
    whitelist.isEnabled = !whitelist.isEnabled;
    if (!whitelist.isEnabled) {
      securityChangeTell(exchange, 'whitelistOff', call.session.owner, call.session);
    }
  });

  post('/v2/settings/whitelist/address', async (call) => {
    const { account, body } = call;
    const whitelist = unlockedOf(account);
    const ticker = currencies.find((currency) => currency.ticker === body.ticker)?.ticker;
    if (!ticker) return failField('ticker', 'Choose a currency');
    const address = addressReadAny(networks.of(ticker), body.address);
    if (whitelists.find(account, ticker, address)) {
      failField('address', 'This address is in the list already');
    }
    // The confirmation is bound to the address as it was sent, while the list keeps the form that
    // addressReadAny returned.
    const purpose = { type: 'add-to-whitelist', typeId: String(body.address) };
    await twoFaConfirm(call, exchange, 'factorAndEmail', purpose);
    const description = String(body.description ?? '').slice(0, 200);
    const createdAt = Math.floor(clock.seconds());
    whitelist.addresses.push({ address, ticker, description, createdAt });
    securityChangeTell(exchange, 'addressAdded', call.session.owner, call.session);
  });

  routes.delete('/v2/settings/whitelist/address', ({ account, query }) => {
    const whitelist = unlockedOf(account);
    const found =
      whitelists.find(account, query.ticker, query.address) ??
      fail(404, 'This address is not in the list');
    // Compares by identity, so exactly the entry found above goes.
    whitelist.addresses = whitelist.addresses.filter((each) => each !== found);
  });
}

/**
 * Sets the lock directly rather than through unlockedOf, since it must also be able to open a
 * locked list.
 */
export function whitelistControls({ product }: Exchange) {
  return {
    /** Locks the whitelist, as support does. */
    'whitelist-lock': ({ isLocked }: { isLocked: boolean }, { account }: Whose) => {
      product(Whitelists).of(account).isLocked = isLocked;
    },
  };
}

declare module '../controlClient' {
  interface Controls extends ReturnType<typeof whitelistControls> {}
}
