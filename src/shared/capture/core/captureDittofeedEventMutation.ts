/*
 * Builds the mutation that posts one batch of queued events to the exchange in a single request.
 * The response is dropped, and a failed request rejects for the caller to handle.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { CaptureQueuedEvent } from './captureStore';

export function captureDittofeedEventMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(captureDittofeedEventMutation),
    mutationFn: async (events: CaptureQueuedEvent[]) => {
      await httpExecute({
        method: 'POST',
        url: { path: '/v2/tracking/events' },
        body: { events },
      });
    },
  });
}
