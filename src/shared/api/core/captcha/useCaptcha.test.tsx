/*
 * Runs useCaptcha inside a small mounted screen, with the settings and the reCAPTCHA client
 * written straight into the query cache and the puzzle replaced by an empty component. Each test
 * hands a mocked request to fetch, answers puzzles through the onResolve prop of the element that
 * the hook returns, and checks what the request received or how it ended. The screen stores the
 * hook's result on each render in a shared variable, so the helpers work on the current render and
 * not the first.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, render } from '@testing-library/react';
import { type ComponentProps, type ReactElement, type ReactNode, useEffect } from 'react';
import { sleep } from '#/shared/other/core/sleep';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { zustandStorage } from '#/shared/other/utils/storage/storage';
import { HttpError } from '../error/HttpError';
import { queryClient } from '../query/queryClient';
import { queryUpdate } from '../query/queryUpdate';
import { apiSettingsQuery } from '../session/apiSettingsQuery';
import type { ApiSettings } from '../session/apiSettingsTypes';
import { apiCaptchaClientQuery } from './apiCaptchaClientQuery';
import type { Geetest } from './Geetest';
import { type Captcha, useCaptcha } from './useCaptcha';

// Jest lifts this call above the imports and lets the factory use outside names only if they begin
// with "mock", in any case. MockGeetest can be read that early because function declarations are
// hoisted.
jest.mock('./Geetest', () => ({ Geetest: MockGeetest }));
const mockGeetest: { script: string | null } = { script: 'gt.js' };
// The object is read inside the inner function, at call time, so a test can change the script
// later.
jest.mock('#/shared/env/utils/envServices', () => ({ envGeetest: () => mockGeetest }));
const mockToast = jest.fn();
jest.mock('#/shared/designSystem/components/toast/toastShow', () => ({
  toastErrorShow: (text: string) => mockToast(text),
}));

const onPuzzle = jest.fn();

function MockGeetest() {
  // Runs on mount only, so onPuzzle counts puzzles: a new key on the element mounts a new one and
  // adds one.
  useEffect(onPuzzle, []);
  return null;
}

const execute = jest.fn();
/**
 * Carries the low_score field by which the hook tells a low score from other failures. Tests
 * compare it by identity to see that the error reaches the caller unwrapped.
 */
const lowScore = new HttpError({ tag: 'api', status: 422, errors: { low_score: [] } });

let shown: Captcha;

function Screen() {
  shown = useCaptcha('login');
  return shown.Component;
}

function Providers({ children }: { children: ReactNode }) {
  return <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>;
}

function captchaRender(captcha: ApiSettings['captcha']) {
  queryUpdate(apiSettingsQuery(), { user: null, permissions: {}, captcha });
  queryUpdate(apiCaptchaClientQuery(), { execute });
  render(<Screen />, { wrapper: Providers });
  return {
    fetch: (request: jest.Mock) => shown.fetch(request),
    geetest: () => (shown.Component as ReactElement<ComponentProps<typeof Geetest>> | null)?.props,
  };
}

beforeEach(() => jest.clearAllMocks());
beforeAll(() => storeInit({ storage: zustandStorage }));

test('without a captcha the request goes out as it is', async () => {
  const captcha = captchaRender({ enabled: false, provider: 'geetest' });
  // The retry after a low score also happens with the captcha disabled, and both attempts get the
  // empty payload.
  const request = jest.fn().mockRejectedValueOnce(lowScore).mockResolvedValueOnce('done');
  await expect(captcha.fetch(request)).resolves.toBe('done');
  expect(request.mock.calls).toEqual([[{}], [{}]]);
});

test('a low score of reCAPTCHA leads to one interactive captcha', async () => {
  // Without a token the payload holds the missing-token value. The request then fails twice: once
  // with that value, once with the puzzle's answer, and there is no third attempt.
  execute.mockRejectedValueOnce(new Error('timeout'));
  const captcha = captchaRender({ enabled: true, provider: 'reCaptcha' });
  const request = jest.fn().mockRejectedValue(lowScore);

  let outcome!: Promise<unknown>;
  await act(async () => {
    // Catching at once turns the rejection into a value, so it is handled before the test awaits
    // it.
    outcome = captcha.fetch(request).catch((error) => error);
  });
  expect(request).toHaveBeenCalledWith({ 'g-recaptcha-response': '580-947' });

  await act(async () => captcha.geetest()?.onResolve({ solved: true }));
  await expect(outcome).resolves.toBe(lowScore);
  expect(request.mock.calls.slice(1)).toEqual([[{ solved: true }]]);
  expect(captcha.geetest()).toBeUndefined();
});

test('a low score of the interactive captcha leads to another puzzle', async () => {
  const captcha = captchaRender({ enabled: true, provider: 'geetest' });
  const request = jest.fn().mockRejectedValueOnce(lowScore);
  // The promise stays pending until the puzzle is answered, so awaiting it inside act would hang.
  await act(async () => void captcha.fetch(request));
  expect(onPuzzle).toHaveBeenCalledTimes(1);
  await act(async () => {
    captcha.geetest()?.onResolve({});
    // As in the app, nothing is drawn until the answer has been dealt with.
    await sleep(0);
  });
  expect(onPuzzle).toHaveBeenCalledTimes(2);
});

test('a second interactive captcha ends the first and stays on the screen', async () => {
  const captcha = captchaRender({ enabled: true, provider: 'geetest' });
  const request = jest.fn().mockResolvedValue('done');

  let outcomes!: Promise<unknown>[];
  await act(async () => {
    // The second fetch starts a new run, which rejects the first. The first run's cleanup must
    // then leave the second puzzle mounted, or the next step would find no onResolve to call.
    outcomes = [captcha.fetch(request).catch(() => 'replaced'), captcha.fetch(request)];
  });
  await expect(outcomes[0]).resolves.toBe('replaced');

  await act(async () => captcha.geetest()?.onResolve({}));
  await expect(outcomes[1]).resolves.toBe('done');
});

test('where there are no puzzles, whom Google can’t score reads what is blocked', async () => {
  // This stays null afterwards, so tests that need a puzzle have to run before this one.
  mockGeetest.script = null;
  execute.mockRejectedValue(new Error('timeout'));
  const captcha = captchaRender({ enabled: true, provider: 'reCaptcha' });
  await expect(captcha.fetch(jest.fn().mockRejectedValue(lowScore))).rejects.toBe(lowScore);
  // The request fails twice but the toast comes once, since the first attempt ends in the retry
  // and only the second reports.
  expect(mockToast.mock.calls).toEqual([[expect.stringContaining('google.com')]]);
});
