/*
 * Runs actions through `useAction` with faked requests and a faked focus, and checks whether they
 * go on after the user has left and what a lost answer makes them say. Behind most cases stands
 * the check in `actionStep`: an action that was in front when its step began, and no longer is,
 * ends there unless it has `acts`. The tests share `isFocused`, so each sets it to true before its
 * actions start, by itself or through `readAndLeave`.
 */
import { NavigationContext } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react';
import type { ContextType, ReactNode } from 'react';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { type ModalProps, modalPresent, Pressable } from '#/shared/designSystem';
import { ModalProvider } from '#/shared/designSystem/components/modal/ModalProvider';
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { sleep } from '#/shared/other/core/sleep';
import { actionStep } from './actionStep';
import { useAction } from './useAction';

jest.mock('#/shared/designSystem/components/toast/toastShow');
jest.mock('#/shared/capture/core/captureRuntime');

let isFocused: boolean;
/**
 * Reads the variable at each call, so a test has the user leave by changing it, without a new
 * render.
 */
const navigation = { isFocused: () => isFocused } as ContextType<typeof NavigationContext>;

const post = () => httpExecute({ method: 'POST', url: { path: '/v2/step' } });

const wrapper = ({ children }: { children: ReactNode }) => (
  <NavigationContext value={navigation}>{children}</NavigationContext>
);

/** An action reads, and is left meanwhile. Tells whether it went on. */
async function readAndLeave({
  isSent = false,
  isSentMeanwhile = false,
  canJoin = false,
  answer = async (): Promise<unknown> => null,
}) {
  isFocused = true;
  apiRuntimeReplace({ onHttpRequest: async () => ({}) } as never);
  function recordQuery() {
    return queryConfigMake({
      queryKey: queryKeyMake(recordQuery),
      queryFn: async () => {
        // `actionStep` notes whether the action is in front after its step has begun. Leaving at
        // once could come before that, and the action would then go on as one that wasn't in front
        // anyway.
        await null;
        isFocused = false;
        return answer();
      },
      enabled: true,
      retry: false,
    });
  }
  const next = jest.fn();
  const work = async () => {
    if (isSent) await post();
    // Not awaited yet, so that the next line can send while the read is under way. `actionStep`
    // looks at `acts` after the answer, so a request sent in between still counts.
    const read = queryFetch(recordQuery(), { canJoin });
    if (isSentMeanwhile) await post();
    await read;
    next();
  };
  const { result } = renderHook(() => useAction(work), { wrapper });
  await act(() => result.current.run());
  return next.mock.calls.length > 0;
}

test('whoever leaves while an action reads has dropped it, and is told nothing', async () => {
  const lost = new HttpError({ tag: 'fetch', error: new TypeError() });
  expect(await readAndLeave({})).toBe(false);
  // The read's own rejection gives way to a `ModalClosedError`, which `actionErrorReport` passes
  // over without a toast.
  expect(await readAndLeave({ answer: () => Promise.reject(lost) })).toBe(false);
  expect(toastErrorShow).not.toHaveBeenCalled();
});

test('what has been sent goes on, wherever the user is, and so do queries', async () => {
  expect(await readAndLeave({ isSent: true })).toBe(true);
  expect(await readAndLeave({ isSentMeanwhile: true })).toBe(true);
  expect(await readAndLeave({ canJoin: true })).toBe(true);
});

test('of two actions that are left, the one that has sent nothing is dropped', async () => {
  isFocused = true;
  const answer = promiseMake<object>();
  apiRuntimeReplace({ onHttpRequest: () => answer.value } as never);
  const read = promiseMake<null>();
  const done = jest.fn();
  const reads = async () => {
    await actionStep(read.value);
    done('reads');
  };
  const sends = async () => {
    await post();
    await actionStep(read.value);
    done('sends');
  };
  const { result } = renderHook(() => [useAction(sends), useAction(reads)] as const, { wrapper });
  await act(async () => {
    const [sending, reading] = result.current;
    const runs = [reading.run(), sending.run()];
    answer.resolve({});
    // Lets `sends` get past its request and into its own step while the screen is still in front.
    // Had the user left before that, it would go on whatever its `acts`, and the test would prove
    // nothing.
    await sleep(0);
    isFocused = false;
    read.resolve(null);
    await Promise.all(runs);
  });
  expect(done.mock.calls).toEqual([['sends']]);
});

function SendModal({ onResolve }: ModalProps) {
  return <Pressable onPress={() => post().then(() => onResolve())} testID="Send" />;
}

test('what is pressed in a sheet is sent by the action that opened it', async () => {
  isFocused = true;
  apiRuntimeReplace({ onHttpRequest: async () => ({}) } as never);
  const work = async () => {
    await modalPresent(SendModal);
    const lost = new HttpError({ tag: 'fetch', error: new TypeError() });
    // `actionStepsRun` sets this back to false if the action has `acts`. The click comes from
    // outside `work`, so they are counted here only if the sheet ties its request to the action
    // that opened it.
    lost.isHarmless = true;
    throw lost;
  };
  render(
    <QueryClientProvider client={queryClient}>
      <ModalProvider>{null}</ModalProvider>
    </QueryClientProvider>,
  );
  const { result } = renderHook(() => useAction(work), { wrapper });
  // Not awaited: the run can't end before the sheet is answered, which the click below does.
  act(() => void result.current.run());
  fireEvent.click(await screen.findByTestId('Send'));
  await waitFor(() =>
    expect(toastErrorShow).toHaveBeenCalledWith(
      expect.stringContaining('The exchange didn’t answer'),
      expect.anything(),
    ),
  );
});
