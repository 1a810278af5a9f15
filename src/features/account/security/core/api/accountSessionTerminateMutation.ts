/*
 * Ends a session by its id and then refreshes what the change affects: the settings for this
 * device, the session list for another one.
 */
import type { AccountSession } from '#/features/twoFa/core/api/securityContract';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { accountSessionListQuery } from './accountSessionListQuery';

/** Signs one device out; for this device it resolves once the app knows that it is signed out. */
export function accountSessionTerminateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(accountSessionTerminateMutation),
    mutationFn: async ({ id, isCurrent }: Pick<AccountSession, 'id' | 'isCurrent'>) => {
      // The id is encoded because it becomes one part of the path: "a/b" turns into "a%2Fb"
      // instead of adding a segment.
      const path = `/v2/settings/session/${encodeURIComponent(id)}/terminate`;
      await httpExecute({ method: 'POST', url: { path } });
      // Only the settings are awaited, since callers go on as soon as this resolves and must find
      // the new state. An undefined isCurrent takes the second way, which refreshes the list in
      // the background.
      if (isCurrent) await queryInvalidate(apiSettingsQuery());
      else void queryInvalidate(accountSessionListQuery());
    },
  });
}
