/*
 * Builds the mutation that posts an installation's identifiers to the exchange under `appsflyer`.
 * The builder itself goes into the key, and the response is dropped, so success yields no value
 * while a failed request rejects.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { CaptureAttributionIdentifiers } from './captureAttribution';

export function captureAttributionUpdateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(captureAttributionUpdateMutation),
    mutationFn: async (appsflyer: CaptureAttributionIdentifiers) => {
      await httpExecute({
        method: 'POST',
        url: { path: '/v2/attribution/identifiers' },
        body: { appsflyer },
      });
    },
  });
}
