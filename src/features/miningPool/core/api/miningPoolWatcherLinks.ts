/*
 * Reads, creates, edits and deletes the watcher links of a mining pool account. The list is read
 * by account name, while the details of a single link are read by its id alone. Create, update and
 * delete post to paths under the account and name the list query in `changes`. Delete also takes
 * the link out of the cached list itself.
 */
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import type {
  MiningPoolWatcherLinkPeriod,
  MiningPoolWatcherLinkPermission,
} from '#/shared/api/core/enums/miningPoolEnums';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { accountPath, linkPath, poolQuery } from './miningPoolRequest';

/** Its id opens the accounts to anybody who has it. */
export type MiningPoolWatcherLink = {
  externalId: string;
  name: string;
  accountNames: string[];
  permissions: MiningPoolWatcherLinkPermission[];
  /** Seconds since 1970; 0 for never. */
  validTo: number;
};

/** An edit without `validFor` keeps the expiry. */
type MiningPoolLinkFields = Pick<MiningPoolWatcherLink, 'accountNames' | 'name' | 'permissions'> & {
  validFor?: MiningPoolWatcherLinkPeriod;
};

/**
 * Tells whether an expiry is set, not whether it has passed: a link whose `validTo` is long ago
 * still gives true.
 */
export function miningPoolLinkCanExpire({ validTo }: MiningPoolWatcherLink): boolean {
  return validTo !== 0;
}

export function miningPoolLinkHasPermission(
  link: MiningPoolWatcherLink,
  permission: MiningPoolWatcherLinkPermission,
): boolean {
  return link.permissions.includes(permission);
}

/**
 * The match is exact, so 'Main' isn't found in ['main'].
 */
export function miningPoolLinkHasAccount(
  link: MiningPoolWatcherLink,
  accountName: string,
): boolean {
  return link.accountNames.includes(accountName);
}

/**
 * The function itself goes into its key, and the mutations below name the same function in
 * `changes`.
 */
export function miningPoolLinksQuery({ accountName }: { accountName: string }) {
  return poolQuery<MiningPoolWatcherLink[]>(
    queryKeyMake(miningPoolLinksQuery, { accountName }),
    { path: accountPath(accountName, '/watcher-links') },
    {
      isForUsers: true,
      // `name` isn't among the listed fields; the callback makes one from the account names, so
      // ['main', 'spare'] gives 'main, spare'.
      read: (links) =>
        recordsWhole(links, ['externalId', 'accountNames', 'permissions'], ({ accountNames }) => ({
          name: accountNames.join(', '),
        })),
    },
  );
}

export function miningPoolLinkInfoQuery({ linkId }: { linkId: string }) {
  return poolQuery<MiningPoolWatcherLink>(queryKeyMake(miningPoolLinkInfoQuery, { linkId }), {
    path: linkPath(linkId, '/info'),
  });
}

type Own = { accountName: string; linkId: string };

/**
 * The link's path is nested under its account, so both values are needed: a `linkId` of 'abc' adds
 * '/watcher-links/abc' to the account's path.
 */
const ownPath = ({ accountName, linkId }: Own) =>
  accountPath(accountName, fillPath('/watcher-links/:linkId', { linkId }));

export function miningPoolLinkCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(miningPoolLinkCreateMutation),
    // The account name goes into the path and is split off here to stay out of the body.
    mutationFn: ({ accountName, ...fields }: MiningPoolLinkFields & { accountName: string }) =>
      httpPost(accountPath(accountName, '/watcher-links'), fields),
    changes: [miningPoolLinksQuery],
  });
}

export function miningPoolLinkUpdateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(miningPoolLinkUpdateMutation),
    mutationFn: ({ accountName, linkId, ...fields }: MiningPoolLinkFields & Own) =>
      httpPost(ownPath({ accountName, linkId }), fields),
    changes: [miningPoolLinksQuery],
  });
}

export function miningPoolLinkDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(miningPoolLinkDeleteMutation),
    mutationFn: (own: Own) => httpExecute({ method: 'DELETE', url: { path: ownPath(own) } }),
    changes: [miningPoolLinksQuery],
    // The cached list is filtered into a new array: deleting 'b' from a, b, c leaves a, c. An id
    // that isn't in the list changes nothing in its content.
    onSuccess: (_, { accountName, linkId }) => {
      queryUpdate(miningPoolLinksQuery({ accountName }), (links) =>
        links.filter(({ externalId }) => externalId !== linkId),
      );
    },
  });
}
