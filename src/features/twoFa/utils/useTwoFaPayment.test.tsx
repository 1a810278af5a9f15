/*
 * Calls the function returned by `useTwoFaPayment` directly, without `useAction`, and records the
 * steps reached before the user leaves the screen.
 */
import { NavigationContext } from '@react-navigation/native';
import { renderHook } from '@testing-library/react';
import type { ContextType } from 'react';
import { useTwoFaPayment } from './useTwoFaPayment';

test.each([
  { leftDuring: 'no step', taken: ['ask', 'prepare', 'review', 'confirm'] },
  { leftDuring: 'ask', taken: ['ask'] },
  { leftDuring: 'prepare', taken: ['ask', 'prepare'] },
])(
  'a payment takes $taken when its user leaves during $leftDuring',
  async ({ leftDuring, taken }) => {
    const steps: string[] = [];
    // Turns false as soon as the named step is recorded. With "prepare", the check after that step
    // throws, so neither `review` nor `confirm` runs.
    const isFocused = () => !steps.includes(leftDuring);
    const { result } = renderHook(useTwoFaPayment, {
      wrapper: ({ children }) => (
        <NavigationContext value={{ isFocused } as ContextType<typeof NavigationContext>}>
          {children}
        </NavigationContext>
      ),
    });
    const step = (name: string) => async () => void steps.push(name);
    // Leaving rejects with `ModalClosedError`, which is swallowed here because only the recorded
    // steps are compared.
    await result
      .current({
        ask: step('ask'),
        prepare: step('prepare'),
        review: step('review'),
        confirm: step('confirm'),
      })
      .catch(() => {});
    expect(steps).toEqual(taken);
  },
);
