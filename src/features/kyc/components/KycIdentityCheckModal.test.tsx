/**
 * Plays the identity check's page from outside: it sends the window messages that the framed page
 * would send, and watches what the modal does. One test goes through silence, failure, retry,
 * readiness and handing in, in that order, with captured analytics events gathered in this array.
 */
const mockEvents: unknown[] = [];

// Jest lifts this call above the imports, and its factory may use outer variables only if their
// names begin with `mock`. The rest of the module stays real.
jest.mock('#/shared/capture/core/captureRuntime', () => ({
  ...jest.requireActual('#/shared/capture/core/captureRuntime'),
  captureEvent: (_name: string, { event }: { event: unknown }) => mockEvents.push(event),
}));

import { act, fireEvent, render, screen } from '@testing-library/react';
import { KycIdentityCheckModal } from './KycIdentityCheckModal';

/**
 * Looked up anew on each call, because a retry mounts another iframe and an earlier reference
 * would be stale.
 */
const frameGet = () => screen.getByTitle('Identity check') as HTMLIFrameElement;

function hear(method: string, content: object = {}) {
  const frame = frameGet();
  // The origin and the frame's id are read from the iframe's own address, so that the message
  // matches the frame it claims to come from.
  const { origin, searchParams } = new URL(frame.src);
  // `content` is spread first, so a test can't overwrite the frame id, the method or the session
  // by accident.
  const data = {
    ...content,
    frameId: searchParams.get('_'),
    method: `idCheck.${method}`,
    sessionId: 's',
  };
  act(() => {
    dispatchEvent(new MessageEvent('message', { data, origin, source: frame.contentWindow }));
  });
}

test('a blocked check can be tried again, and only one that was handed in says so', () => {
  jest.useFakeTimers();
  const onResolve = jest.fn();
  const check = {
    token: 'token',
    tokenRenew: async () => 'new',
    signal: new AbortController().signal,
  };
  render(<KycIdentityCheckModal onReject={jest.fn()} onResolve={onResolve} payload={check} />);
  // As long as the modal's whole wait, with no sign of readiness from the page.
  act(() => jest.advanceTimersByTime(20_000));
  screen.getByText('Couldn’t open the check');
  fireEvent.click(screen.getByText('Try again'));

  // Spied on after the retry, since the failed state had removed the first frame.
  const sent = jest.spyOn(frameGet().contentWindow!, 'postMessage');
  hear('onReady');
  expect(sent.mock.calls[0]![0]).toMatchObject({
    method: 'idCheck.init',
    accessToken: 'token',
    lang: 'en',
    theme: 'dark',
  });
  // The same wait passes again, now after readiness, and must not bring the failure back.
  act(() => jest.advanceTimersByTime(20_000));
  expect(screen.queryByText('Couldn’t open the check')).toBeNull();

  // A status other than 'pending' is no proof of handing in, so the modal has to stay open.
  hear('onApplicantStatusChanged', { reviewStatus: 'init' });
  expect(onResolve).not.toHaveBeenCalled();
  // Carries an `authCode` that the captured event must lack: the equality check at the end would
  // fail on the extra field.
  hear('onApplicantReviewComplete', { applicantId: 'a', authCode: 'secret' });
  hear('onApplicantStatusChanged', { reviewStatus: 'pending' });
  expect(onResolve).toHaveBeenCalledWith(true);
  expect(mockEvents).toContainEqual({
    applicantId: 'a',
    eventType: 'idCheck.onApplicantReviewComplete',
  });
});
