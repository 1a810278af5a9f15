/*
 * Presses an action and checks how often its work runs, what the user is told and where the app
 * leads next. The first group runs the same cases through a plain button and two kinds of form,
 * since all three are to behave alike; the tests after it use `useAction` alone. The cases share
 * `work`, `action` and `isFocused`, which the hooks read through mocks and a navigation context,
 * so a test can move the user off the screen in the middle of an action.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react';
import type { ContextType, ReactNode } from 'react';
import { z } from 'zod';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { SocketLine } from '#/shared/api/core/socket/SocketLine';
import { useForm } from '#/shared/designSystem/components/formHeadless/useForm';
import { useZodForm } from '#/shared/designSystem/components/formSchema/useZodForm';
import { toastErrorShow, toastSuccessShow } from '#/shared/designSystem/components/toast/toastShow';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import { screenLoadBy } from '#/shared/navigation/core/screenLoad';
import { sleep } from '#/shared/other/core/sleep';
import { useAction } from './useAction';

jest.mock('#/shared/designSystem/components/toast/toastShow');
jest.mock('#/shared/capture/core/captureRuntime');

const work = jest.fn();
const action = {
  whereToLook: 'See your history.',
  doneText: () => 'Your plan is open',
  onDone: jest.fn(),
  onUnknown: jest.fn(),
};
let isFocused: boolean;
/**
 * With no sheet around the hook, `isFocused` alone decides whether the caller is in front. It
 * reads the variable at each call, so a change made while `work` runs counts at once.
 */
const navigation = { isFocused: () => isFocused } as ContextType<typeof NavigationContext>;
const wrapper = ({ children }: { children: ReactNode }) => (
  <NavigationContext value={navigation}>{children}</NavigationContext>
);
/**
 * The texts of the error toasts in order. Comparing the whole list also shows that nothing else
 * was told.
 */
const toasts = () => jest.mocked(toastErrorShow).mock.calls.map(([text]) => text);
const lost = new HttpError({ tag: 'fetch', error: new TypeError() });
/**
 * The table below passes this very array, and `texts === unknown` tells by identity which cases
 * have an unknown outcome.
 */
const unknown = ['The exchange didn’t answer. See your history.'];
const schema = z.object({});

// The reset also drops implementations, such as an `onDone` that leaves the screen, which would
// otherwise reach into the next test.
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
  // Both presses come from the same render, before `isPending` can show. A lock kept in React
  // state would let the second through; the button's ref is set before its first await.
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

  // A 502 counts like a lost answer, as the work may have been done. A 422 and a 400 are refusals:
  // they show a text but don't call `onUnknown`. A dismissed modal says nothing.
  test.each([
    ['a lost answer', lost, unknown],
    ['a 502', new HttpError({ tag: 'api', status: 502, message: 'Try again' }), unknown],
    ['a refusal', new HttpError({ tag: 'api', status: 422, message: 'Too much' }), ['Too much']],
    ['a mute refusal', new HttpError({ tag: 'api', status: 400 }), [expect.any(String)]],
    ['a dismissed modal', new ModalClosedError(), []],
  ])('tells what there is to tell of %s', async (_name, error, texts) => {
    work.mockRejectedValue(error);
    await pressTwice();
    expect(toasts()).toEqual(texts);
    expect(action.onUnknown).toHaveBeenCalledTimes(texts === unknown ? 1 : 0);
    expect(action.onDone).not.toHaveBeenCalled();
  });

  test.each([
    ['another try is safe', 'GET', /safe to try again/],
    ['nobody knows after a step that has acted', 'POST', /See your history/],
  ] as const)('tells that %s when the answer to a read is lost', async (_name, method, text) => {
    const onHttpRequest = jest.fn().mockRejectedValue(new HttpError(lost.data));
    // The queued value goes first: the first request succeeds and the second, the read, is lost.
    // After a GET nothing has acted, so another try is safe; after a POST the advice has to be
    // given.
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
      // `work` fails at once, so its outcome is known well before this tap. The screen is still in
      // front, yet the tap mustn't start `work` again.
      await sleep(300);
      await Promise.allSettled([first, result.current()]);
    });
    expect(work).toHaveBeenCalledTimes(1);
  });

  // With `null` the work succeeds after the user has left: `doneText` is shown as a toast in place
  // of calling `onDone`. With `lost` the advice is still shown, but `onUnknown` isn't called.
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

  test('takes no press while its screen leaves after the action', async () => {
    action.onDone.mockImplementation(() => {
      isFocused = false;
    });
    const { result } = renderHook(usePress, { wrapper });
    await act(() => result.current());
    // A press in an `act` of its own comes after the first has settled, so it isn't stopped as a
    // running one. It is the lost focus after a sent action that stops it.
    await act(() => result.current());
    expect(work).toHaveBeenCalledTimes(1);
  });
});

test('sends nothing before the screen that it leads to is there, nor if the user leaves by then', async () => {
  // The first load fails, later ones succeed. A failed load has to end the press before `work` is
  // called.
  const get = jest
    .fn()
    .mockRejectedValueOnce(new Error())
    .mockResolvedValue(() => null);
  screenLoadBy('BorrowSuccess', { get, reset: () => {} });
  const leading = { ...action, leadsTo: 'BorrowSuccess' } as const;
  const { result } = renderHook(() => useAction(work, leading).run, { wrapper });
  await act(() => result.current());
  expect(work).not.toHaveBeenCalled();
  expect(toasts()).toEqual([expect.stringMatching(/nothing was sent/)]);
  // For one load, the user leaves while it is under way. Focus was there at the press, so it has
  // to be checked again after the load.
  get.mockImplementationOnce(async () => {
    await sleep(0);
    isFocused = false;
  });
  await act(() => result.current());
  expect(work).not.toHaveBeenCalled();
  isFocused = true;
  await act(() => result.current());
  expect(action.onDone).toHaveBeenCalledTimes(1);
});

test('advice that leads to live lists names what can be read once their socket is silent', async () => {
  // The getter is replaced on the prototype, so it holds for existing lines, too. It turns silent
  // only during the work: advice chosen at the press would name the live lists.
  const isSilent = jest.spyOn(SocketLine.prototype, 'isSilent', 'get').mockReturnValue(false);
  work.mockImplementation(async () => {
    isSilent.mockReturnValue(true);
    throw lost;
  });
  const { result } = renderHook(() => useAction(work, { ...action, isLive: true }), { wrapper });
  await act(() => result.current.run());
  expect(toasts()).toEqual([expect.stringContaining('what your balance has in orders')]);
});
