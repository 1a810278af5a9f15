/*
 * Covers the capture runtime, the error records and the log buffer. The first test needs the state
 * before `captureInit`, and the second installs a runtime that stays in place for the tests after
 * it, so these two cannot change places.
 */
import { HttpError } from '#/shared/api/core/error/HttpError';
import { captureErrorMake } from './captureErrorMake';
import { captureLogFormat, captureLoggerEnqueue, captureLoggerMake } from './captureLogger';
import {
  type CaptureRuntime,
  captureEvent,
  captureException,
  captureInit,
  captureUnreachable,
} from './captureRuntime';
import { navigationCaptureNotificationClick } from './navigationCaptureNotificationClick';

test('nothing is captured silently before the runtime is installed', () => {
  const error = 'Tried to use capture runtime before initialization';
  expect(() => captureEvent('mobile_tabs_main_click')).toThrow(error);
  expect(() => captureUnreachable('Impossible')).toThrow(error);
});

test('texts become errors; what must not occur is reported and thrown', () => {
  // `onException` returns 'id' to show that `captureException` hands the runtime's answer back to
  // its caller.
  const runtime: CaptureRuntime = {
    onEvent: jest.fn(),
    onException: jest.fn(() => 'id'),
    onLog() {},
  };
  captureInit(runtime);

  expect(captureException('Session started without end', { a: 1 })).toBe('id');
  expect(runtime.onException).toHaveBeenCalledWith(new Error('Session started without end'), {
    a: 1,
  });
  expect(() => captureUnreachable('Impossible')).toThrow('Impossible');
  // One call came from `captureException` and one from `captureUnreachable`, which proves that the
  // latter reports before it throws.
  expect(runtime.onException).toHaveBeenCalledTimes(2);

  // Of the three parameters only `utm_source` is expected in the event: `utm_term` is empty and
  // `other` is no campaign parameter.
  const originalUrl = 'markets?utm_source=mail&utm_term=&other=1';
  navigationCaptureNotificationClick({ deeplinkUrl: null, originalUrl });
  expect(runtime.onEvent).toHaveBeenCalledWith({
    name: 'mobile_firebase_push_click',
    params: { deeplinkUrl: null, originalUrl, utm_source: 'mail' },
  });
});

// The API error has no message of its own, so 'Too small' comes from its field errors. Its unset
// fields are expected as null, which `toEqual` does not accept undefined for.
test.each([
  [
    new HttpError({ tag: 'api', status: 422, errors: { amount: ['Too small'] } }),
    {
      data: {
        code: null,
        errors: { amount: ['Too small'] },
        message: null,
        notification: null,
        status: 422,
        tag: 'api',
      },
      message: 'Too small',
    },
  ],
  [new Error('No room'), { data: null, message: 'No room' }],
  ['Closed', { data: null, message: 'Closed' }],
  [null, { data: null, message: null }],
])('the record of %s', (error, record) => {
  expect(captureErrorMake(error)).toEqual(record);
});

test('log lines are written in blocks', () => {
  const line = { tag: 'capture.tracking', message: 'granted', time: 0 };
  const text = '1970-01-01T00:00:00.000Z [capture.tracking] granted';
  expect(captureLogFormat(line)).toBe(text);

  const append = jest.fn(async () => {});
  // With room for two lines, the first is held back and the second triggers a single `append`
  // holding both, each ended by a line break.
  const logger = captureLoggerMake({ append, bufferSize: 2 });
  captureLoggerEnqueue(logger, line);
  expect(append).not.toHaveBeenCalled();
  captureLoggerEnqueue(logger, line);
  expect(append.mock.calls).toEqual([[`${text}\n${text}\n`]]);
});
