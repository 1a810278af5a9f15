// Making, changing and removing sub-accounts.
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { getNextPageParam } from '#/shared/api/core/query/page';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { SubAccount, SubAccountPermissions } from '../../subAccount/SubAccount';
import { subAccountListQuery, subAccountPages } from './subAccountListQuery';

/** How many sub-accounts the user has, and may have. */
export type SubAccountLimitInfo = { count?: number; limit?: number };

type Named = { id: string };

export function subAccountLimitInfoQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(subAccountLimitInfoQuery),
    // Both numbers are optional in the answer, so callers must be ready for either to be missing.
    queryFn: (context) => httpRead<SubAccountLimitInfo>(context, '/v2/sub-account/info'),
  });
}

/** One sub-account; nothing if it is gone. The exchange tells of them in lists. */
export function subAccountQuery({ id }: Named) {
  return queryConfigMake({
    queryKey: queryKeyMake(subAccountQuery, id),
    // The signal is handed to each page request, so cancelling the query also stops a search that
    // is under way.
    queryFn: async ({ signal }) => {
      // Only the page reader is borrowed from the list; the loop below does the paging. The empty
      // search text leaves no account out, and 100 a page keeps the requests few.
      const { queryFn } = subAccountPages({ limit: 100, search: '' });
      // The first entry of the page before. If pages a, b and again a, b arrive, the second starts
      // with the same id, so the loop ends. An empty first page ends it too, as both ids are then
      // undefined.
      let before: SubAccount | undefined;
      // The loop has no step of its own: the body sets the next offset, and `undefined` means
      // there is nothing more to ask for.
      for (let pageParam: number | undefined = 0; pageParam !== undefined; ) {
        const page = await queryFn({ pageParam, signal });
        const found = page.data.find((each) => each.id === id);
        // Pages after the one with the match are not requested.
        if (found) return found;
        // An exchange may give the same page again, for ever.
        pageParam = page.data[0]?.id === before?.id ? undefined : getNextPageParam(page);
        // Has to come after the comparison. Set earlier, a page would be compared with itself and
        // the search would end after one page.
        before = page.data[0];
      }
      return null;
    },
  });
}

/**
 * The actions on one sub-account share this: id 7 with 'lock' posts to `/v2/sub-account/7/lock`.
 * Only the id goes through `fillPath`; the action is appended as it stands, so it must be a plain
 * path segment. The answer is dropped.
 */
async function post(id: string, action: string, body?: Record<string, unknown>): Promise<void> {
  const path = `${fillPath('/v2/sub-account/:id', { id })}/${action}`;
  await httpPost(path, body);
}

/**
 * Apart from `twoFa`, these fields go to the server under the names they have here.
 */
type CreateVariables = SubAccountPermissions & {
  alias: string;
  email?: string;
  shareKyc: boolean;
  twoFa: TwoFaPayload;
};

export function subAccountCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(subAccountCreateMutation),
    // The two-factor proof is unpacked, since the request wants `passkey` and `totp` beside the
    // other fields. The rest is passed on whole, so a field added to `CreateVariables` is sent as
    // well.
    mutationFn: async ({ twoFa: { passkey, totp }, ...draft }: CreateVariables) => {
      const body = { ...draft, passkey, totp };
      await httpPost('/v2/sub-account/create', body);
    },
    changes: [subAccountListQuery, subAccountLimitInfoQuery],
  });
}

export function subAccountRenameMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(subAccountRenameMutation),
    // A new name doesn't alter how many sub-accounts there are, so only the list is read again,
    // not the limit info.
    mutationFn: ({ id, alias }: Named & { alias: string }) => post(id, 'edit-alias', { alias }),
    adds: false,
    changes: [subAccountListQuery],
  });
}

export function subAccountUpdatePermissionsMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(subAccountUpdatePermissionsMutation),
    // Both permissions are sent each time, so a caller that switches one must also pass the
    // present value of the other.
    mutationFn: ({ id, collateralEnabled, spotEnabled }: Named & SubAccountPermissions) =>
      post(id, 'update-permissions', { collateralEnabled, spotEnabled }),
    adds: false,
    changes: [subAccountListQuery],
  });
}

export function subAccountLockMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(subAccountLockMutation),
    // No body is needed, as the path names both the account and the action. The new state reaches
    // the screen when the list is read again.
    mutationFn: ({ id }: Named) => post(id, 'lock'),
    adds: false,
    changes: [subAccountListQuery],
  });
}

export function subAccountUnlockMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(subAccountUnlockMutation),
    // The counterpart of locking, with an action of its own instead of a flag.
    mutationFn: ({ id }: Named) => post(id, 'unlock'),
    adds: false,
    changes: [subAccountListQuery],
  });
}

export function subAccountDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(subAccountDeleteMutation),
    // Removal is a DELETE on the account's bare path, so it can't go through `post`, which appends
    // an action. As with creation, the number of sub-accounts changes, and the limit info is named
    // beside the list.
    mutationFn: async ({ id }: Named) => {
      const path = fillPath('/v2/sub-account/:id', { id });
      await httpExecute({ method: 'DELETE', url: { path } });
    },
    adds: false,
    changes: [subAccountListQuery, subAccountLimitInfoQuery],
  });
}

export function subAccountResendActivationMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(subAccountResendActivationMutation),
    // Takes the id alone: the caller doesn't supply an e-mail address.
    mutationFn: ({ id }: Named) => post(id, 'resend-activation'),
    adds: false,
    changes: [subAccountListQuery],
  });
}

export function subAccountResetPasswordMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(subAccountResetPasswordMutation),
    // No password is passed in or handed back here; the caller only learns whether the request
    // succeeded.
    mutationFn: ({ id }: Named) => post(id, 'reset-password'),
    adds: false,
    changes: [subAccountListQuery],
  });
}
