/*
 * Lets a pool owner share chosen accounts with watchers who open a link without signing in. The
 * owner's routes list, create, change and delete links, and they find a link through the accounts
 * it covers. Creating and changing share one save, which checks every field before it writes to
 * the pool's map of links. Watchers' requests go through `linkOpen`, which compares the link's end
 * with the exchange clock on each read, so nothing has to remove a link when it ends.
 */
import { randomUUID } from 'node:crypto';
import type { MiningPoolWatcherLink } from '#/features/miningPool/core/api/miningPoolWatcherLinks';
import { MiningPoolWatcherLinkPermission } from '#/shared/api/core/enums/miningPoolEnums';
import { DAY, HOUR, secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Call, Routes } from '../../server/routes';
import { Pool, type PoolAccount, type WatcherLink } from './Pool';

/**
 * Counted per account, not per owner: a link over two accounts takes one of the five places in
 * both.
 */
export const LINKS_LIMIT = 5;
const OWN = '/v2/mining-pool/accounts/:name/watcher-links';
const LIFETIMES = new Map<unknown, number>([
  ['1h', HOUR],
  ['24h', DAY],
  ['7d', 7 * DAY],
  ['always', Number.POSITIVE_INFINITY],
]);

/** A link that has ended is as unknown as one that never was. */
export function linkOpen({ clock, product }: Exchange, id: string): WatcherLink {
  // The end itself is outside the link's life: at `endsAt === now` it is already refused.
  const link = product(Pool).links.get(id);
  return link && link.endsAt > clock.now() ? link : fail(404, 'No such link');
}

/**
 * JSON has no infinity, so an endless link goes out with `validTo` 0.
 */
function linkRecord({
  accounts,
  endsAt,
  id,
  name,
  permissions,
}: WatcherLink): MiningPoolWatcherLink {
  return {
    externalId: id,
    name,
    accountNames: accounts.map((each) => each.name),
    permissions,
    validTo: Number.isFinite(endsAt) ? secondsOf(endsAt) : 0,
  };
}

/**
 * Anything but an array reads as empty, and repeated entries collapse, so an account named twice
 * is stored once.
 */
const listRead = (value: unknown): unknown[] => (Array.isArray(value) ? [...new Set(value)] : []);

export function miningPoolLinkRoutes(routes: Routes, exchange: Exchange) {
  const pool = exchange.product(Pool);
  const linksOf = (account: PoolAccount) =>
    [...pool.links.values()].filter(({ accounts }) => accounts.includes(account));
  // Does not look at `endsAt`, so an owner can still renew or delete a link that has ended.
  const ownLink = ({ account, params }: Call<`${typeof OWN}/:id`>) =>
    linksOf(pool.get(account, params.name)).find(({ id }) => id === params.id) ??
    fail(404, 'No such link');

  const linkSave = ({ account: owner, body }: Call, before?: WatcherLink) => {
    const name = String(body.name ?? '').trim();
    if (name === '' || name.length > 40) failField('name', 'Enter a name of up to 40 characters');
    const accounts = listRead(body.accountNames).map((each) => pool.get(owner, each));
    if (accounts.length === 0) failField('accountNames', 'Choose an account');
    // Filtering the enum instead of the input drops unknown rights and stores the rest in the
    // enum's order.
    const permissions = Object.values(MiningPoolWatcherLinkPermission).filter((each) =>
      listRead(body.permissions).includes(each),
    );
    if (permissions.length === 0) failField('permissions', 'Choose what the link shows');
    // The link being changed is left out of the count by identity; otherwise an account with five
    // links could not have any of them edited.
    const full = accounts.find(
      (each) => linksOf(each).filter((link) => link !== before).length >= LINKS_LIMIT,
    );
    if (full) fail(409, `${full.name} has ${LINKS_LIMIT} links already`);
    // A change without `validFor` keeps the old end. A new link has none to keep, so there the
    // missing period is an error.
    const endsAt =
      before && body.validFor === undefined
        ? before.endsAt
        : exchange.clock.now() +
          (LIFETIMES.get(body.validFor) ?? failField('validFor', 'Choose a period'));
    const link = { id: before?.id ?? randomUUID(), name, accounts, permissions, endsAt };
    pool.links.set(link.id, link);
    return { data: linkRecord(link) };
  };

  routes.get(OWN, ({ account, params }) => ({
    data: linksOf(pool.get(account, params.name)).map(linkRecord),
  }));
  routes.post(OWN, (call) => linkSave(call));
  // `ownLink` runs before the save, so another user's link id ends in 404 and writes nothing.
  routes.post(`${OWN}/:id`, (call) => linkSave(call, ownLink(call)));
  routes.delete(`${OWN}/:id`, (call) => void pool.links.delete(ownLink(call).id));
  routes.get('/v2/mining-pool/watcher-links/:id/info', ({ params }) => ({
    data: linkRecord(linkOpen(exchange, params.id)),
  }));
}
