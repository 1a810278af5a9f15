/*
 * Accepts an error report sent as lines of JSON and answers with its event id, or refuses it with
 * 403 for the key and 400 for the content.
 */
import { fail } from '../engine/fail';
import type { Routes } from '../server/routes';

const ID = /^[0-9a-f]{32}$/;

/** Stands in for the service that takes reports of errors, which refuses what it can't read. */
export function errorReportRoutes({ post }: Routes) {
  post('/error-reports/api/:project/envelope/', ({ body, query }) => {
    if (query.sentry_key !== 'development') fail(403, 'Unknown key');
    const [head, item, event] = String(body)
      .split('\n')
      .map((line) => JSON.parse(line));
    const [error] = event.exception?.values ?? [];
    const frames = error?.stacktrace?.frames ?? [];
    // The order matters: the type test fails first when there is no exception, so error.value is
    // never read from undefined. An empty list of frames passes.
    const isSound =
      ID.test(head.event_id) &&
      event.event_id === head.event_id &&
      item.type === 'event' &&
      typeof event.timestamp === 'number' &&
      typeof error?.type === 'string' &&
      typeof error.value === 'string' &&
      frames.every((frame: Record<string, unknown>) => Number.isInteger(frame.lineno));
    return isSound ? { id: event.event_id } : fail(400, 'Invalid event');
  });
}
