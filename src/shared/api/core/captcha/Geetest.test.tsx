/*
 * Drives the captcha through cancelling, two blocked attempts and a solved one, with the challenge
 * request, the script's loading and Geetest's own object all replaced by mocks. The puzzle's
 * listeners are collected by name, so that the test can fire them when it wants.
 */
import { act, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { backButtonPress } from '#/platform/backButton';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import { Geetest } from './Geetest';

const CHALLENGE = { success: 1, gt: 'id', challenge: 'c1', new_captcha: true };
const ANSWER = { geetest_challenge: 'c1xy', geetest_validate: 'v', geetest_seccode: 'v|jordan' };

/**
 * Jest lifts `jest.mock` above the imports, so `mockRead` is wrapped in a function and looked up
 * when a challenge is asked for, not when the module is made.
 */
const mockRead = jest.fn();
jest.mock('../query/queryFetch', () => ({ queryFetch: () => mockRead() }));

beforeEach(() => mockRead.mockReset());

test.each([
  ['its button', () => userEvent.click(screen.getByTestId('GeetestCancel'))],
  ['Back', backButtonPress],
])('a puzzle cancelled by %s ends as a dismissed modal does', async (_, cancel) => {
  // A promise that never settles keeps the captcha loading, where its cancel button is on the
  // screen.
  mockRead.mockReturnValue(new Promise(() => {}));
  const onReject = jest.fn();
  render(<Geetest onReject={onReject} onResolve={jest.fn()} />);
  await cancel();
  expect(onReject).toHaveBeenCalledWith(expect.any(ModalClosedError));
});

test('who meets a blocked puzzle reads what to allow, and tries again with a new one', async () => {
  mockRead.mockResolvedValue(CHALLENGE);
  // Nothing is really loaded: the element gets its event in a microtask, after `append` has
  // returned, much as a browser would report it.
  const script = jest.spyOn(document.head, 'append').mockImplementation((element) => {
    queueMicrotask(() => (element as HTMLScriptElement).dispatchEvent(new Event('error')));
  });
  const onResolve = jest.fn();
  render(<Geetest onReject={jest.fn()} onResolve={onResolve} />);
  await screen.findByText(/geetest\.com/);

  const listeners: Record<string, () => void> = {};
  const listen = (name: string) => (listener: () => void) => {
    listeners[name] = listener;
    return puzzle;
  };
  const puzzle = {
    onReady: listen('ready'),
    onSuccess: listen('success'),
    onClose: listen('close'),
    onError: listen('error'),
    verify: jest.fn(),
    getValidate: () => ANSWER,
    destroy: jest.fn(),
  };
  // The first attempt ends at the script, before this function exists, so the single failing call
  // below belongs to the second attempt.
  const init = jest.fn((_options, callback) => callback(puzzle));
  // Once a part of it was blocked, Geetest's script refuses until it runs anew.
  init.mockImplementationOnce(({ onError }) => onError(new Error('networkError')));
  Object.assign(globalThis, { initGeetest: init });
  script.mockImplementation((element) => {
    queueMicrotask(() => (element as HTMLScriptElement).dispatchEvent(new Event('load')));
  });
  await userEvent.click(screen.getByTestId('Retry'));
  // The button has to be awaited here, as the second failure comes after another challenge and
  // another script.
  await userEvent.click(await screen.findByTestId('Retry'));
  // One script and one challenge for each attempt: the script fails, then the puzzle's start, then
  // all goes well.
  expect(script).toHaveBeenCalledTimes(3);
  expect(mockRead).toHaveBeenCalledTimes(3);
  expect(init.mock.lastCall![0]).toMatchObject({
    gt: 'id',
    challenge: 'c1',
    new_captcha: true,
    offline: false,
    product: 'bind',
  });

  act(() => listeners.ready!());
  expect(puzzle.verify).toHaveBeenCalled();
  // Once the puzzle is ready, the component draws nothing of its own but still listens for the
  // result.
  expect(screen.queryByTestId('Geetest')).toBeNull();
  act(() => listeners.success!());
  expect(onResolve).toHaveBeenCalledWith(ANSWER);
});
