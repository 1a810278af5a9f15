import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import type { ComponentProps, ReactElement, ReactNode } from 'react';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { zustandStorage } from '#/shared/other/utils/storage/storage';
import { HttpError } from '../error/HttpError';
import { queryClient } from '../query/queryClient';
import { queryUpdate } from '../query/queryUpdate';
import { apiSettingsQuery } from '../session/apiSettingsQuery';
import type { ApiSettings } from '../session/apiSettingsTypes';
import { apiCaptchaClientQuery } from './apiCaptchaClientQuery';
import type { Geetest } from './Geetest';
import { useCaptcha } from './useCaptcha';

jest.mock('./Geetest', () => ({ Geetest: () => null }));

const execute = jest.fn();
const lowScore = new HttpError({ tag: 'api', status: 422, errors: { low_score: [] } });

function Providers({ children }: { children: ReactNode }) {
  return <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>;
}

function captchaRender(captcha: ApiSettings['captcha']) {
  queryUpdate(apiSettingsQuery(), { user: null, permissions: {}, captcha });
  queryUpdate(apiCaptchaClientQuery(), { execute });
  const { result } = renderHook(() => useCaptcha('login'), { wrapper: Providers });
  return {
    fetch: (request: jest.Mock) => result.current.fetch(request),
    geetest: () =>
      (result.current.Component as ReactElement<ComponentProps<typeof Geetest>> | null)?.props,
  };
}

beforeAll(() => storeInit({ storage: zustandStorage }));

test('without a captcha the request goes out as it is', async () => {
  const captcha = captchaRender({ enabled: false, provider: 'geetest' });
  const request = jest.fn().mockRejectedValueOnce(lowScore).mockResolvedValueOnce('done');
  await expect(captcha.fetch(request)).resolves.toBe('done');
  expect(request.mock.calls).toEqual([[{}], [{}]]);
});

test('a low score of reCAPTCHA leads to one interactive captcha', async () => {
  execute.mockRejectedValueOnce(new Error('timeout'));
  const captcha = captchaRender({ enabled: true, provider: 'reCaptcha' });
  const request = jest.fn().mockRejectedValue(lowScore);

  let outcome!: Promise<unknown>;
  await act(async () => {
    outcome = captcha.fetch(request).catch((error) => error);
  });
  expect(request).toHaveBeenCalledWith({ 'g-recaptcha-response': '580-947' });

  await act(async () => captcha.geetest()?.onResolve({ solved: true }));
  await expect(outcome).resolves.toBe(lowScore);
  expect(request.mock.calls.slice(1)).toEqual([[{ solved: true }]]);
  expect(captcha.geetest()).toBeUndefined();
});

test('a second interactive captcha ends the first and stays on the screen', async () => {
  const captcha = captchaRender({ enabled: true, provider: 'geetest' });
  const request = jest.fn().mockResolvedValue('done');

  let outcomes!: Promise<unknown>[];
  await act(async () => {
    outcomes = [captcha.fetch(request).catch(() => 'replaced'), captcha.fetch(request)];
  });
  await expect(outcomes[0]).resolves.toBe('replaced');

  await act(async () => captcha.geetest()?.onResolve({}));
  await expect(outcomes[1]).resolves.toBe('done');
});
