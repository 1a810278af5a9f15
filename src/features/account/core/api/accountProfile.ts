/*
 * Reads and changes parts of the user's profile: the e-mail address, the nickname and the link to
 * an account on another platform. Changing the nickname has the API settings read again.
 * Connecting and disconnecting write the new state into the cached link query as soon as the
 * server has agreed, and name that query as changed.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadList } from '#/shared/api/core/http/httpRead';
import type { HttpRequest } from '#/shared/api/core/http/httpRequest';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';

/**
 * Reading, connecting and disconnecting share this path and differ in the HTTP method.
 */
const LINK_PATH = '/v2/account-link';

function requestEmail(): HttpRequest {
  // A POST that only asks for data and changes nothing, hence `acts: false`.
  return { method: 'POST', acts: false, url: { path: '/v2/settings/email' } };
}

/** Asks for the account's whole address, each time anew. */
export function accountEmailMutation() {
  // As a mutation, the answer goes to the caller and is not filed under a query key.
  return mutationConfigMake({
    mutationKey: queryKeyMake(accountEmailMutation),
    // The address may be missing from the answer, so callers have to deal with `undefined`.
    mutationFn: () => httpExecute<{ email?: string }>(requestEmail()),
    changes: [],
  });
}

export function accountNicknameChangeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(accountNicknameChangeMutation),
    mutationFn: (body: { nickname: string }) => httpPost('/v2/settings/nickname', body),
    changes: [apiSettingsQuery],
  });
}

/** The nickname of the account that this one is linked to on another platform, or null. */
export function accountPlatformTransferConnectionQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(accountPlatformTransferConnectionQuery),
    // The answer is a list, of which only the first entry counts. An empty list has no first entry
    // and gives null.
    queryFn: async (context) => {
      const data = await httpReadList<{ linkedUserNickname: string }>(context, LINK_PATH);
      return data[0]?.linkedUserNickname ?? null;
    },
  });
}

export function accountPlatformTransferConnectMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(accountPlatformTransferConnectMutation),
    mutationFn: async (body: { nickname: string }) => {
      await httpPost(LINK_PATH, body);
      // Comes after the awaited post, so a refused link leaves the cached nickname as it was. The
      // value is the one that was sent.
      queryUpdate(accountPlatformTransferConnectionQuery(), body.nickname);
    },
    changes: [accountPlatformTransferConnectionQuery],
  });
}

export function accountPlatformTransferDisconnectMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(accountPlatformTransferDisconnectMutation),
    mutationFn: async () => {
      await httpExecute({ method: 'DELETE', url: { path: LINK_PATH } });
      // Null is also what the query gives for an empty list, so readers see one value for "not
      // linked".
      queryUpdate(accountPlatformTransferConnectionQuery(), null);
    },
    changes: [accountPlatformTransferConnectionQuery],
  });
}
