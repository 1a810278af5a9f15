/*
 * Runs one unit choice per row against a real form: going from one ticker to another empties the
 * amount, while the same ticker or a first one keeps it.
 */
import { renderHook } from '@testing-library/react';
import { formUnitChange } from './formUnitChange';
import { useForm } from './useForm';

test.each([
  ['DOGE', 'USDT', ''],
  ['DOGE', 'DOGE', '500'],
  [undefined, 'USDT', '500'],
])('500 in %s, then %s chosen, leaves "%s"', (ticker: string | undefined, next, amount) => {
  const defaultValues = { amount: '500', message: 'Rent', ticker };
  const { current: form } = renderHook(() => useForm({ defaultValues })).result;
  formUnitChange(form, { ticker: next }, ['amount']);
  expect(form.state.values).toEqual({ amount, message: 'Rent', ticker: next });
});
