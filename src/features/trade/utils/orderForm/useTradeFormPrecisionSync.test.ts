/*
 * Renders the hook once against a form reduced to reading and storing values, to see what the
 * market's step leaves of an amount.
 */
import { renderHook } from '@testing-library/react';
import type { FormHandle } from '#/shared/designSystem';
import { useTradeFormPrecisionSync } from './useTradeFormPrecisionSync';

// The last digit of 0.125 is cut off, not rounded half up, which would give 0.13.
test.each([
  ['0.01', '0.12'],
  // No step: only the decimals hold.
  ['0', '0.125'],
])('an amount in a market whose step turns out to be %s becomes %s', (stepSize, expected) => {
  const values: Record<string, unknown> = { amount: '0.125' };
  const form = {
    getFieldValue: (name: string) => values[name],
    setFieldValue: (name: string, value: unknown) => {
      values[name] = value;
    },
  } as unknown as FormHandle<{ amount: string }>;
  // Built outside the render callback, so `fields` stays the same object for the effect.
  const options = { fields: { amount: stepSize }, form, market: { stepSize, tickSize: '0' } };
  renderHook(() => useTradeFormPrecisionSync(options));
  expect(values.amount).toBe(expected);
});
