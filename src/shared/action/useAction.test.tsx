import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react';
import type { ContextType, ReactNode } from 'react';
import { z } from 'zod';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useForm } from '#/shared/designSystem/components/formHeadless/useForm';
import { useZodForm } from '#/shared/designSystem/components/formSchema/useZodForm';
import { toastErrorShow, toastSuccessShow } from '#/shared/designSystem/components/toast/toastShow';
import { toastNoticeShow, toastStore } from '#/shared/designSystem/components/toast/toastStore';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import { sleep } from '#/shared/other/core/sleep';
import { useAction } from './useAction';

jest.mock('#/shared/designSystem/components/toast/toastShow');
jest.mock('#/shared/capture/core/captureRuntime');

const work = jest.fn();
const action = {
  whereToLook: 'See your history.',
  reload: jest.fn(),
  doneText: () => 'Your plan is open',
  onDone: jest.fn(),
  onUnknown: jest.fn(),
};
let isFocused: boolean;
const navigation = { isFocused: () => isFocused } as ContextType<typeof NavigationContext>;
const wrapper = ({ children }: { children: ReactNode }) => (
  <NavigationContext value={navigation}>{children}</NavigationContext>
);
const toasts = () => jest.mocked(toastErrorShow).mock.calls.map(([text]) => text);
const lost = new HttpError({ tag: 'fetch', error: new TypeError() });
const unknown = ['The exchange didn’t answer. See your history.'];
const schema = z.object({});

beforeEach(() => {
  jest.resetAllMocks();
  isFocused = true;
});

const useButton = () => useAction(work, action).run;
const useHeadlessForm = () => useForm({ defaultValues: {}, onSubmit: work, action }).handleSubmit;
const useSchemaForm = () => useZodForm(schema).handleSubmit(work, undefined, action);

describe.each([
  ['a button', useButton],
  ['a form', useHeadlessForm],
  ['a schema form', useSchemaForm],
])('%s', (_, usePress: () => () => Promise<void>) => {
  async function pressTwice() {
    const { result } = renderHook(usePress, { wrapper });
    await act(() => Promise.allSettled([result.current(), result.current()]));
    expect(work).toHaveBeenCalledTimes(1);
  }

  test('takes one press at a time and leads on with the result', async () => {
    work.mockResolvedValue('id');
    await pressTwice();
    expect(action.onDone.mock.calls).toEqual([['id']]);
    expect(toastSuccessShow).not.toHaveBeenCalled();
  });

  test.each([
    ['a lost answer', lost, unknown, 1],
    ['a 502', new HttpError({ tag: 'api', status: 502, message: 'Try again' }), unknown, 1],
    ['a refusal', new HttpError({ tag: 'api', status: 422, message: 'Too much' }), ['Too much'], 1],
    ['a mute refusal', new HttpError({ tag: 'api', status: 400 }), [expect.any(String)], 1],
    ['a dismissed modal', new ModalClosedError(), [], 0],
  ])('tells what there is to tell of %s', async (_name, error, texts, reloads) => {
    work.mockRejectedValue(error);
    action.reload.mockRejectedValue(lost);
    await pressTwice();
    expect(toasts()).toEqual(texts);
    expect(action.reload).toHaveBeenCalledTimes(reloads);
    expect(action.onUnknown).toHaveBeenCalledTimes(texts === unknown ? 1 : 0);
    expect(action.onDone).not.toHaveBeenCalled();
  });

  test.each([
    ['nothing has changed', 'GET', /Nothing has changed/],
    ['nobody knows after a step that has acted', 'POST', /See your history/],
  ] as const)('tells that %s when the answer to a read is lost', async (_name, method, text) => {
    const onHttpRequest = jest.fn().mockRejectedValue(new HttpError(lost.data));
    apiRuntimeReplace({ onHttpRequest: onHttpRequest.mockResolvedValueOnce({}) } as never);
    work.mockImplementation(async () => {
      await httpExecute({ method, url: { path: '/v2/step' } });
      await httpExecute({ method: 'GET', url: { path: '/v2/step' } });
    });
    await pressTwice();
    expect(toasts()).toEqual([expect.stringMatching(text)]);
  });

  test('sends nothing again for the second tap when the answer was lost between both', async () => {
    work.mockRejectedValue(lost);
    const { result } = renderHook(usePress, { wrapper });
    await act(async () => {
      const first = result.current();
      await sleep(300);
      await Promise.allSettled([first, result.current()]);
    });
    expect(work).toHaveBeenCalledTimes(1);
  });

  test.each([null, lost])('leads nowhere once the user has left, but tells', async (error) => {
    work.mockImplementation(async () => {
      isFocused = false;
      if (error) throw error;
    });
    await pressTwice();
    expect(toasts()).toEqual(error ? unknown : []);
    const told = jest.mocked(toastSuccessShow).mock.calls;
    expect(told).toEqual(error ? [] : [['Your plan is open']]);
    expect(action.onDone).not.toHaveBeenCalled();
    expect(action.onUnknown).not.toHaveBeenCalled();
  });
});

test('a success ends the notice that had the same words, but none that has come since', async () => {
  const { whereToLook } = action;
  toastNoticeShow('Earlier', {}, whereToLook);
  toastNoticeShow('Of cards', {}, 'See your cards.');
  work.mockImplementation(() => toastNoticeShow('Of the next row', {}, whereToLook));
  const { result } = renderHook(useButton, { wrapper });
  await act(() => result.current());
  const open = toastStore.getState().notices.filter(({ isOver }) => !isOver);
  expect(open.map(({ text }) => text)).toEqual(['Of cards', 'Of the next row']);
});

test('a button takes no press while its screen leaves after the action', async () => {
  action.onDone.mockImplementation(() => {
    isFocused = false;
  });
  const { result } = renderHook(useButton, { wrapper });
  await act(() => result.current());
  await act(() => result.current());
  expect(work).toHaveBeenCalledTimes(1);
});

test('a refresh that fails afterwards doesn’t fail the mutation', async () => {
  const mutation = mutationConfigMake({
    mutationKey: ['deposit'],
    mutationFn: async () => 'id',
    onSuccess: () => Promise.reject(lost),
  });
  await expect(mutationExecute(mutation, undefined)).resolves.toBe('id');
});
