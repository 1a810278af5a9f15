import { textFind } from '#/shared/api/core/answers/fields';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead, httpReadPages } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { DURATION_ZERO } from '#/shared/time/duration';

/** Times are whole seconds since 1970. */
export type AccountSession = {
  id: string;
  /** Any session may be this device's where the exchange doesn't tell. */
  isCurrent?: boolean;
  lastActivity: number;
  createdAt: number;
  /** A program that isn't a browser may have none. */
  userAgent?: string | null;
  ipAddress: string;
  /** The country's name in English. */
  country: string;
};

/** The date is in whole seconds since 1970. */
export type LoginRecord = {
  id: string;
  date: number;
  isSuccessful?: boolean;
  userAgent?: string | null;
  ipAddress: string;
  country: string;
};

type AccountSessionList = {
  /** Of this device. */
  current?: AccountSession;
  /** Of other devices, or of any where the current one isn't told; the latest active first. */
  other: AccountSession[];
};

/** Where somebody is, as exchanges tell it in their own ways. */
export const placeFind = (sent: object) => ({
  country: textFind(sent, 'country', /country|location/i),
  ipAddress: textFind(sent, 'ipAddress', /^ip/i),
  userAgent: textFind(sent, 'userAgent', /agent|browser|device/i),
});

/** Where the account is signed in. */
export function accountSessionListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(accountSessionListQuery),
    queryFn: async (context): Promise<AccountSessionList> => {
      const data = await httpRead<{ sessions: AccountSession[] }>(context, '/v2/settings/session');
      const sessions = recordsWhole(data.sessions, ['id'], placeFind);
      return {
        current: sessions.find(({ isCurrent }) => isCurrent),
        other: sessions
          .filter(({ isCurrent }) => !isCurrent)
          .sort((a, b) => b.lastActivity - a.lastActivity),
      };
    },
  });
}

/** Signs one device out; for this device it resolves once the app knows that it is signed out. */
export function accountSessionTerminateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(accountSessionTerminateMutation),
    mutationFn: async ({ id }: Pick<AccountSession, 'id'>) => {
      const path = fillPath('/v2/settings/session/:id/terminate', { id });
      await httpPost(path);
    },
    adds: false,
    changes: [apiSettingsQuery, accountSessionListQuery],
    changesAwaited: true,
  });
}

/** Signs every other device out. */
export function accountSessionTerminateAllMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(accountSessionTerminateAllMutation),
    mutationFn: () => httpPost('/v2/settings/session/terminate'),
    changes: [accountSessionListQuery],
  });
}

const LIMIT = 20;

/** Every attempt to sign in to the account, the newest first. */
export function accountLoginHistoryQuery() {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(accountLoginHistoryQuery),
    ...httpReadPages<LoginRecord>('/v2/settings/login-history', { limit: LIMIT }, [], placeFind),
    gcTime: DURATION_ZERO,
  });
}
