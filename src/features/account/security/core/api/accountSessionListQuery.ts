/*
 * Reads the sessions in one request and splits them into this device's and the rest, so that
 * screens needn't search the list themselves.
 */
import type {
  AccountSession,
  AccountSessionListAnswer,
} from '#/features/twoFa/core/api/securityContract';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/**
 * current is left undefined when no session is marked as this device's; other is then the whole
 * list.
 */
export type AccountSessionList = {
  /** Of this device. */
  current?: AccountSession;
  /** Of other devices, the latest active first. */
  other: AccountSession[];
};

/** Where the account is signed in. */
export function accountSessionListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(accountSessionListQuery),
    queryFn: async (context): Promise<AccountSessionList> => {
      const { data } = await httpRead<AccountSessionListAnswer>(context, '/v2/settings/session');
      // Both parts test isCurrent by its truth, so an unmarked session lands in other. filter
      // makes a new array, which lets sort work in place without touching the answer. With
      // activity 100 and 300 the difference puts 300 first.
      return {
        current: data.sessions.find(({ isCurrent }) => isCurrent),
        other: data.sessions
          .filter(({ isCurrent }) => !isCurrent)
          .sort((a, b) => b.lastActivity - a.lastActivity),
      };
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
