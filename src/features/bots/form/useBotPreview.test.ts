/*
 * Checks useBotPreview against a real form, with a send whose promises the tests settle by hand
 * and in an order of their choosing. previewStart renders the form and the preview in one hook;
 * its type sets amounts and lets the typing pause run out on fake timers, and its settle answers
 * or fails the request for one amount.
 */
import { act, renderHook } from '@testing-library/react';
import { useForm } from 'react-hook-form';
import type { BotFormValues } from './botForm';
import { TYPING_PAUSE } from './botFormWatch';
import { useBotPreview } from './useBotPreview';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function previewStart() {
  // A Map keeps its insertion order, so its keys also tell which requests went out and when.
  const waiting = new Map<string, { answer: () => void; fail: () => void }>();
  const { result } = renderHook(() => {
    const form = useForm<BotFormValues>({ defaultValues: { amount: '' } });
    const preview = useBotPreview({
      fields: ['amount'],
      form,
      // An empty amount makes no request, which is how the first test clears the preview.
      requestMake: ({ amount }) => amount || undefined,
      send: (amount) =>
        new Promise<string>((resolve, reject) => {
          const fail = () => reject(new Error('No connection'));
          waiting.set(amount, { answer: () => resolve(`for ${amount}`), fail });
        }),
    });
    return { form, ...preview };
  });
  const type = (...amounts: string[]) =>
    act(async () => {
      // The amounts are all set before the clock moves, so '1' and '10' fall into one pause and
      // only '10' is asked about.
      for (const amount of amounts) result.current.form.setValue('amount', amount);
      jest.advanceTimersByTime(TYPING_PAUSE);
    });
  const settle = (amount: string, way: 'answer' | 'fail' = 'answer') =>
    act(async () => waiting.get(amount)![way]());
  return { result, settle, type, waiting };
}

test('one request goes out for each pause, and only the newest one’s outcome is shown', async () => {
  const { result, settle, type, waiting } = previewStart();
  await type('1', '10');
  await type('20');
  expect([...waiting.keys()]).toEqual(['10', '20']);
  // The newer request is answered first, so the late answer for '10' must not replace it.
  await settle('20');
  await settle('10');
  expect(result.current.answer).toBe('for 20');

  await type('30');
  await settle('30', 'fail');
  expect(result.current.answer).toBeUndefined();

  // Emptying the field while '40' is under way has to discard its answer too.
  await type('40');
  await type('');
  await settle('40');
  expect(result.current.answer).toBeUndefined();
});

test('a flow gets the answer to its own request, though a newer one is shown', async () => {
  const { result, settle, type } = previewStart();
  // Asked directly and awaited only at the end, so that '50' can overtake it.
  const own = result.current.ask('5');
  await type('50');
  await settle('50');
  await settle('5');
  expect([await own, result.current.answer]).toEqual(['for 5', 'for 50']);
});
