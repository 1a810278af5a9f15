import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';

/** Lets the user sign a computer in by scanning its code, or no longer. */
export function qrLoginToggleMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(qrLoginToggleMutation),
    mutationFn: (isOn: boolean) => httpPost(`/v2/settings/qr-login/${isOn ? 'enable' : 'disable'}`),
    changes: [apiSettingsQuery],
    changesAwaited: true,
  });
}
