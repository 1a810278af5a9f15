/*
 * Submits orders that fail or end early through useTradeForm, and checks which toast the user gets
 * and what is left of the amount. The toast modules are mocked, so the tests read the arguments of
 * the calls. One helper runs each rejected submission; the last test resolves with a gap instead.
 */
import { act, renderHook } from '@testing-library/react';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { ModalClosedError } from '#/shared/designSystem';
import { toastErrorShow, toastSuccessShow } from '#/shared/designSystem/components/toast/toastShow';
import { toastNoticesEnd } from '#/shared/designSystem/components/toast/toastStore';
import { noop } from '#/shared/other/core/noop';
import type { TradeFormLocation } from '../analytics/tradeCaptureSources';
import type { TradeFormValues } from './TradeFormValues';
import { useTradeForm } from './useTradeForm';

jest.mock('#/shared/designSystem/components/toast/toastShow');
jest.mock('#/shared/designSystem/components/toast/toastStore');
jest.mock('#/shared/capture/core/captureRuntime');

/**
 * The field's message differs from the general one, which shows that the toast takes 'Too little'
 * and not 'Refused'.
 */
const refusal = new HttpError({
  errors: { amount: ['Too little'] },
  message: 'Refused',
  status: 422,
  tag: 'api',
});

/** The last toast, which is the one that stays. */
async function submit(error: unknown, location: TradeFormLocation = 'form', amountLeft = '1') {
  // One test submits several times, so calls left by the submission before must not count.
  jest.mocked(toastErrorShow).mockClear();
  jest.mocked(toastSuccessShow).mockClear();
  const { result } = renderHook(() =>
    useTradeForm<TradeFormValues, undefined>(
      { defaultValues: { amount: '1' }, onSubmit: () => Promise.reject(error) },
      location,
    ),
  );
  // The hook throws the error on after its toast; unless it is swallowed here, the checks below
  // are never reached.
  await act(() => result.current.handleSubmit(undefined).catch(noop));
  expect(toastSuccessShow).not.toHaveBeenCalled();
  // That of an earlier order whose outcome is unknown stays.
  expect(toastNoticesEnd).not.toHaveBeenCalled();
  expect(result.current.state.values.amount).toBe(amountLeft);
  // Without a toast there is no call to read, and the helper resolves with undefined.
  const [text, options] = jest.mocked(toastErrorShow).mock.calls.at(-1) ?? [];
  return options?.title ? `${options.title}: ${text}` : text;
}

const unknown = /^We don’t know if your order was placed: /;

test('says why an order was refused, and when nobody knows whether it was placed', async () => {
  expect(await submit(refusal)).toBe('Too little');
  expect(await submit(refusal, 'chart')).toBe('Order not placed: Too little');
  for (const error of [
    new HttpError({ error: new TypeError('Failed to fetch'), tag: 'fetch' }),
    new HttpError({ message: 'Gateway timeout', status: 504, tag: 'api' }),
  ]) {
    // An order that may have been placed loses its amount in the form, so that another press can't
    // repeat it; on the chart the amount stays '1'.
    expect(await submit(error, 'form', '')).toMatch(unknown);
    expect(await submit(error, 'chart')).toMatch(unknown);
  }
  // A closed modal is thrown on before any toast, and the amount stays.
  expect(await submit(new ModalClosedError())).toBeUndefined();
});

test('an order that ended early isn’t called placed', async () => {
  jest.mocked(toastErrorShow).mockClear();
  jest.mocked(toastSuccessShow).mockClear();
  const gap = { kind: 'short' as const, amount: '1,000 USDT', filled: '468 USDT' };
  const { result } = renderHook(() =>
    useTradeForm<TradeFormValues, undefined>({ defaultValues: {}, onSubmit: async () => gap }),
  );
  await act(() => result.current.handleSubmit(undefined));
  expect(toastErrorShow).toHaveBeenCalledWith(
    expect.stringMatching('468 USDT of 1,000 USDT'),
    expect.objectContaining({ title: 'Only a part was traded' }),
  );
  expect(toastSuccessShow).not.toHaveBeenCalled();
});
