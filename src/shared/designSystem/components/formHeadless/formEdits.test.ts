/*
 * Checks how an open form follows a record that changes elsewhere, with the same cases for
 * `useForm` and `useZodForm`. A rerender hands the form a newer known record, while the mocked
 * `read` supplies what a submission finds when it reads again. `FORMS` gives both hooks the same
 * three functions, so a test can type, submit and look at the values without knowing which hook it
 * drives.
 */
import { act, renderHook } from '@testing-library/react';
import { z } from 'zod';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { useZodForm } from '../formSchema/useZodForm';
import { toastErrorShow } from '../toast/toastShow';
import { useForm } from './useForm';

jest.mock('../toast/toastShow');
jest.mock('#/shared/capture/core/captureRuntime');

const schema = z.object({
  name: z.string(),
  amount: z.string(),
  interval: z.string(),
  day: z.string(),
  coins: z.array(z.string()),
  unit: z.string(),
});
type Plan = z.infer<typeof schema>;

const OPENED: Plan = {
  name: 'Rent',
  amount: '10',
  interval: '1w',
  day: '1',
  coins: ['A', 'B'],
  unit: 'USDT',
};

const read = jest.fn<Promise<Plan>, []>();
const send = jest.fn();
/**
 * With `retry` off, a failed read reaches the form without repeated attempts.
 */
const planQuery = () =>
  queryConfigMake({ queryKey: ['plan'], queryFn: read, enabled: true, retry: false });
const editsOf = (record: Plan) => ({
  record,
  read: recordRead(planQuery()),
  values: (plan: Plan) => ({ ...plan }),
  setting: ['interval', 'day'] as const,
  numbers: { names: ['amount'] as const, unit: ({ unit }: Plan) => unit },
});

/** Both kinds of forms, under the same names. */
const FORMS = {
  useForm: (record: Plan) => {
    const form = useForm({
      edits: editsOf(record),
      onSubmit: ({ record: now, value }) => send(value, now),
    });
    return {
      type: (change: Partial<Plan>) => {
        // The cast picks one field to satisfy the types; at run time any field is set, also the
        // list `coins`.
        for (const [name, value] of Object.entries(change))
          form.setFieldValue(name as 'name', value as string);
      },
      submit: () => form.handleSubmit(),
      shown: () => form.state.values,
    };
  },
  useZodForm: (record: Plan) => {
    const { form, handleSubmit } = useZodForm(schema, { edits: editsOf(record) });
    return {
      type: (change: Partial<Plan>) => {
        for (const [name, value] of Object.entries(change))
          form.setValue(name as 'name', value as string);
      },
      submit: handleSubmit(send),
      shown: () => form.getValues(),
    };
  },
};

describe.each(['useForm', 'useZodForm'] as const)('%s', (kind) => {
  const open = () => renderHook(FORMS[kind], { initialProps: OPENED });

  // Reset, not merely cleared, so that a result one test gave to `read` can't serve the next.
  beforeEach(() => jest.resetAllMocks());

  test('shows and sends what the user hasn’t touched as it is now', async () => {
    const { rerender, result } = open();
    act(() => result.current.type({ name: 'Savings' }));
    const known = { ...OPENED, amount: '20', name: 'Home' };
    rerender(known);
    expect(result.current.shown()).toEqual({ ...known, name: 'Savings' });

    // The rerender made `known` the record that edits are measured against. Amount 20 therefore
    // counts as untouched and becomes the 30 just read, while `Savings` still differs from `Home`
    // and stays.
    const now = { ...known, amount: '30' };
    read.mockResolvedValue(now);
    await act(() => result.current.submit());
    expect(send).toHaveBeenCalledWith({ ...now, name: 'Savings' }, now);
  });

  test('sends one setting of several fields as the user chose it, and a list with both changes', async () => {
    const { result } = open();
    act(() => result.current.type({ coins: ['B', 'C'], interval: '1M' }));
    // B is gone from the record, so it leaves the typed list, and the new D joins C. A doesn't
    // return, as the user took it out. Choosing the interval also fixes the day at 1, though the
    // record now says 9.
    const now = { ...OPENED, interval: '1d', day: '9', coins: ['A', 'D'] };
    read.mockResolvedValue(now);
    await act(() => result.current.submit());
    expect(send).toHaveBeenCalledWith(
      { ...OPENED, interval: '1M', day: '1', coins: ['C', 'D'] },
      now,
    );
  });

  test('never sends an amount in a currency that it wasn’t typed in', async () => {
    const { rerender, result } = open();
    act(() => result.current.type({ amount: '50' }));
    const now = { ...OPENED, amount: '0.01', unit: 'BTC' };
    read.mockResolvedValue(now);
    // The catch lets the checks below run even if the stopped attempt rejects.
    await act(() => result.current.submit().catch(() => undefined));
    expect(send).not.toHaveBeenCalled();
    expect(toastErrorShow).toHaveBeenCalledWith(expect.stringMatching(/Check the amount/));
    // The stopped attempt left the opened record as it was, so the unit still counts as changed
    // here and the typed 50 gives way to 0.01.
    rerender(now);
    expect(result.current.shown()).toEqual(now);
  });

  test('sends nothing when the record can’t be read, and keeps what was typed', async () => {
    const { result } = open();
    act(() => result.current.type({ name: 'Savings' }));
    const lost = new HttpError({ tag: 'fetch', error: new TypeError() });
    read.mockRejectedValue(Object.assign(lost, { isHarmless: true }));
    await act(() => result.current.submit().catch(() => undefined));
    expect(send).not.toHaveBeenCalled();
    expect(toastErrorShow).toHaveBeenCalledWith(expect.stringMatching(/safe to try again/));
    expect(result.current.shown().name).toBe('Savings');
  });
});
