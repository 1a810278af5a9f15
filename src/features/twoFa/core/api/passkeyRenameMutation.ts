/*
 * Renames one passkey and then invalidates the passkey list, which holds the old name.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { passkeyListQuery } from './passkeyListQuery';

export function passkeyRenameMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(passkeyRenameMutation),
    mutationFn: async ({ id, name }: { id: string; name: string }) => {
      // The id becomes one path segment, so it is encoded: a `/` in it would otherwise split the
      // path.
      const path = `/v2/settings/passkeys/${encodeURIComponent(id)}/rename`;
      await httpExecute({ method: 'POST', url: { path }, body: { name } });
    },
    // `void` leaves the invalidation running without making the mutation wait for it.
    onSuccess: () => {
      void queryInvalidate(passkeyListQuery());
    },
  });
}
