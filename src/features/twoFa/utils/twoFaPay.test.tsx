/*
 * Runs `twoFaPay` inside `useAction` under a faked navigation context, and records which steps are
 * reached when the screen loses focus during one of them.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react';
import type { ContextType } from 'react';
import { useAction } from '#/shared/action/useAction';
import { twoFaPay } from './twoFaPay';

test.each([
  { leftDuring: 'no step', taken: ['ask', 'prepare', 'review', 'confirm'] },
  { leftDuring: 'ask', taken: ['ask'] },
  { leftDuring: 'prepare', taken: ['ask', 'prepare'] },
])(
  'a payment takes $taken when its user leaves during $leftDuring',
  async ({ leftDuring, taken }) => {
    const steps: string[] = [];
    // Focus is lost once the named step is recorded. For "ask" it holds until `ask` has pushed its
    // name, so `prepare` is not reached; "no step" is never recorded, so focus stays.
    const isFocused = () => !steps.includes(leftDuring);
    const step = (name: string) => async () => {
      // Puts the recording off to a later microtask, so focus changes while the step is being
      // awaited and not during its call.
      await null;
      steps.push(name);
    };
    const payment = {
      ask: step('ask'),
      prepare: step('prepare'),
      review: step('review'),
      confirm: step('confirm'),
    };
    const { result } = renderHook(() => useAction(() => twoFaPay(payment)), {
      wrapper: ({ children }) => (
        <NavigationContext value={{ isFocused } as ContextType<typeof NavigationContext>}>
          {children}
        </NavigationContext>
      ),
    });
    await act(() => result.current.run());
    expect(steps).toEqual(taken);
  },
);
