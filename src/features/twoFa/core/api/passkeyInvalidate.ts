import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { passkeyListQuery } from './passkeyListQuery';

/** After a change of which passkeys there are. The settings tell whether there is any. */
export function passkeyInvalidate(): void {
  void queryInvalidate(passkeyListQuery());
  void queryInvalidate(apiSettingsQuery());
}
