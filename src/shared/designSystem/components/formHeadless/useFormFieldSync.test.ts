/*
 * Runs field sync on an order whose total is amount * price + fee and whose amount is (total -
 * fee) / price. An edit merely schedules the recomputation, so each test calls `settle` to run the
 * fake timers before it reads derived values.
 */
import { act, renderHook } from '@testing-library/react';
import { useForm } from './useForm';
import { useFormFieldSync } from './useFormFieldSync';

type Values = { amount: number; total: number; price: number };

beforeEach(() => {
  jest.useFakeTimers();
});
afterEach(() => {
  jest.useRealTimers();
});

/** An order whose amount and total derive from each other. */
function useOrder({ fee = 0 }: { fee?: number }) {
  const form = useForm<Values>({ defaultValues: { amount: 0, total: 0, price: 2 } });
  useFormFieldSync(
    form,
    {
      amount: () => {
        const { total, price } = form.state.values;
        form.setFieldValue('amount', (total - fee) / price);
      },
      total: () => {
        const { amount, price } = form.state.values;
        // Gives the last test a way to make an updater fail.
        if (price < 0) throw new Error('No price');
        form.setFieldValue('total', amount * price + fee);
      },
    },
    { alsoUpdateAfter: ['price'] },
  );
  return form;
}

function order() {
  const { result, rerender, unmount } = renderHook(useOrder, { initialProps: {} });
  const set = (values: Partial<Values>) =>
    act(() => {
      for (const [name, value] of Object.entries(values)) {
        result.current.setFieldValue(name as keyof Values, value);
      }
    });
  const settle = () => act(() => jest.runAllTimers());
  return { values: () => result.current.state.values, rerender, set, settle, unmount };
}

test('the field that was edited last decides, whatever else changes', () => {
  const { values, rerender, set, settle, unmount } = order();
  set({ price: 4 });
  settle();
  expect(values()).toEqual({ amount: 0, total: 0, price: 4 });

  set({ amount: 3 });
  settle();
  expect(values()).toEqual({ amount: 3, total: 12, price: 4 });
  // At price 4 the total of 20 gives amount 5; price 2 then keeps the total, edited last, and
  // gives 20 / 2 = 10.
  set({ total: 20 });
  settle();
  set({ price: 2 });
  settle();
  expect(values()).toEqual({ amount: 10, total: 20, price: 2 });

  // A new fee alone recomputes too: (20 - 2) / 2 = 9.
  rerender({ fee: 2 });
  settle();
  expect(values()).toEqual({ amount: 9, total: 20, price: 2 });

  // The fee changes before the edit was worked out: the edit still counts.
  set({ amount: 5 });
  // Total follows amount with the new fee: 5 * 2 + 1 = 11.
  rerender({ fee: 1 });
  settle();
  expect(values()).toEqual({ amount: 5, total: 11, price: 2 });

  // So does one that comes right after the fee has changed, as when a form is emptied.
  rerender({ fee: 2 });
  // Amount follows total: (0 - 2) / 2 = -1.
  set({ total: 0 });
  settle();
  expect(values()).toEqual({ amount: -1, total: 0, price: 2 });

  // Unmounting drops the waiting update; otherwise the total would become 6 * 2 + 2 = 14.
  set({ amount: 6 });
  unmount();
  settle();
  expect(values().total).toBe(0);
});

test('fields stay in step after an updater failed', () => {
  const { values, set, settle } = order();
  set({ price: -1, amount: 1 });
  // Comes while the first edit still waits and changes are ignored, but the updater reads the
  // amount when it runs, so 2 counts.
  set({ amount: 2 });
  expect(settle).toThrow('No price');
  // The failed run had already noted `amount` as edited last and listens again, so the price alone
  // brings the total to 2 * 3 = 6.
  set({ price: 3 });
  settle();
  expect(values().total).toBe(6);
});
