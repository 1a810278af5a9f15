import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { noop } from '#/shared/other/core/noop';
import { DURATION_SECOND } from '#/shared/time/duration';
import type { CaptureEventRecord } from './captureRuntime';
import { type CaptureQueuedEvent, captureStore } from './captureStore';

function captureDittofeedEventMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(captureDittofeedEventMutation),
    mutationFn: (events: CaptureQueuedEvent[]) =>
      httpPost('/v2/tracking/events', { events }, { acts: false }),
    changes: [],
  });
}

/** A batch this long is sent at once. */
const CAPTURE_DITTOFEED_MAX_EVENT_COUNT = 20;
/** The longest that a batch waits. One twice as old tells nothing useful any more. */
const CAPTURE_DITTOFEED_MAX_TIME_DRIFT = 30 * DURATION_SECOND;

let timer: ReturnType<typeof setTimeout> | undefined;

/** Queues an event for the exchange's tracking endpoint. */
export function captureDittofeedEvent({ name, params }: CaptureEventRecord): void {
  const { id, actions } = captureStore.getState();
  if (queueIsStale()) actions.pendingEventsClear();
  actions.pendingEventsPush({ event: name, id, properties: params });

  if (captureStore.getState().pendingEvents.length >= CAPTURE_DITTOFEED_MAX_EVENT_COUNT) {
    captureDittofeedFlush();
  } else {
    timer ??= setTimeout(captureDittofeedFlush, CAPTURE_DITTOFEED_MAX_TIME_DRIFT);
  }
}

/** Sends what is queued now. */
export function captureDittofeedFlush(): void {
  clearTimeout(timer);
  timer = undefined;
  const isStale = queueIsStale();
  const { pendingEvents } = captureStore.getState().actions.pendingEventsClear();
  if (pendingEvents.length > 0 && !isStale) {
    mutationExecute(captureDittofeedEventMutation(), pendingEvents).catch(noop);
  }
}

// Not used yet: for requests that must name the user as the campaigns know them.
export function captureDittofeedId(): string {
  return captureStore.getState().id;
}

function queueIsStale(): boolean {
  const { firstEventTime, pendingEvents } = captureStore.getState();
  const age = Date.now() - (firstEventTime ?? 0);
  return pendingEvents.length > 0 && age > 2 * CAPTURE_DITTOFEED_MAX_TIME_DRIFT;
}
