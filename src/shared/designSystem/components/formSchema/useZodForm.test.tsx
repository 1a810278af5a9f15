/*
 * Drives whole forms through rendering, typing and submitting, to check where each kind of failure
 * shows. `Registration` covers missing values, server refusals and thrown errors, with its values
 * brought in by `useFormSync`. `Password` covers the rule badges.
 */
import { act, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { z } from 'zod';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { ModalClosedError } from '../../core/modal/ModalClosedError';
import { password, validationNotEmpty } from '../formHeadless/formValidators';
import { toastErrorShow } from '../toast/toastShow';
import { CheckboxForm } from './CheckboxForm';
import { FieldFormInputPassword } from './FieldFormInputPassword';
import { FieldFormInputSimple } from './FieldFormInputSimple';
import { useFormSync } from './useFormSync';
import { useZodForm } from './useZodForm';

// With the toast module mocked, `toastErrorShow` only records its calls, which the tests then
// count.
jest.mock('../toast/toastShow');
jest.mock('#/shared/capture/core/captureRuntime');

/**
 * `market` has no input in `Registration`, so its errors can't show under one. The other two are
 * optional in type, which leaves it to `validationNotEmpty` to refuse a missing value.
 */
const schema = z.object({
  market: z.string().optional(),
  title: z.string().optional().superRefine(validationNotEmpty),
  terms: z.boolean().optional().superRefine(validationNotEmpty),
});
type Values = z.input<typeof schema>;

const onSubmit = jest.fn();
let submit: () => Promise<void>;

function Registration({ saved }: { saved: Values }) {
  const { form, handleSubmit } = useZodForm(schema);
  useFormSync(form, saved);
  // Each render hands its submit function to the tests, so that they can send without a button.
  submit = handleSubmit(onSubmit);
  return (
    <>
      <FieldFormInputSimple control={form.control} label="Title" name="title" testID="Title" />
      <CheckboxForm accessibilityLabel="Terms" control={form.control} name="terms" />
    </>
  );
}

const errorLine = () => screen.getByTestId('TitleError').textContent;

beforeEach(() => {
  // Also drops a queued rejection that a test didn't use up, which would otherwise fail the next
  // test's submission.
  jest.resetAllMocks();
});

test('a form refuses missing values, shows what a server refuses and can be sent again', async () => {
  const { rerender } = render(<Registration saved={{}} />);
  await act(() => submit());
  expect(onSubmit).not.toHaveBeenCalled();
  expect(errorLine()).toBe('Fill in this field');
  const terms = screen.getByRole('checkbox');
  expect(terms.getAttribute('aria-invalid')).toBe('true');

  await userEvent.type(screen.getByLabelText('Title'), 'Bot');
  await userEvent.click(terms);
  expect(terms.getAttribute('aria-checked')).toBe('true');
  // Only the first text, 'Taken', is to show under the title.
  const errors = { title: ['Taken', 'Odd'], other: [] };
  onSubmit.mockRejectedValueOnce(
    new HttpError({ tag: 'api', status: 422, message: 'Refused', errors }),
  );
  // Two attempts overlap, but only one may reach `onSubmit`.
  await act(() => Promise.all([submit(), submit()]));
  expect(onSubmit.mock.calls).toEqual([[{ title: 'Bot', terms: true }]]);
  expect(errorLine()).toBe('Taken');
  expect(toastErrorShow).toHaveBeenCalledWith('Refused', { shouldPlayHaptic: false });

  // The rejection was queued for one call, so this one succeeds. The server's error must neither
  // block the new attempt nor stay: a line without an error holds a single space.
  await act(() => submit());
  expect(onSubmit).toHaveBeenCalledTimes(2);
  expect(errorLine()).toBe(' ');

  // A record that differs from the form's values resets the form, so 'Saved' replaces the typed
  // 'Bot'.
  rerender(<Registration saved={{ title: 'Saved', terms: true }} />);
  expect(screen.getByLabelText<HTMLInputElement>('Title').value).toBe('Saved');
});

// Both fields are refused, but only `title` has an input; the text of `market` goes to the toast.
test('an error of a field without an input is told in a toast', async () => {
  render(<Registration saved={{ market: 'BTC_USDT', title: 'Bot', terms: true }} />);
  onSubmit.mockRejectedValueOnce(
    new HttpError({ tag: 'api', status: 422, errors: { title: ['Taken'], market: ['Closed'] } }),
  );
  await act(() => submit());
  expect(errorLine()).toBe('Taken');
  expect(toastErrorShow).toHaveBeenCalledWith('Closed', { shouldPlayHaptic: false });
});

// A closed modal shows no toast, any other plain error shows one.
test.each([
  [new ModalClosedError(), 0],
  [new Error('Broken'), 1],
])('%s of a submit handler shows %d toasts', async (error, toasts) => {
  render(<Registration saved={{ title: 'Bot', terms: true }} />);
  onSubmit.mockRejectedValueOnce(error);
  await act(() => submit());
  expect(toastErrorShow).toHaveBeenCalledTimes(toasts);
});

const passwordSchema = z.object({ password });

function Password() {
  // `criteriaMode: 'all'` collects every failed rule rather than the first, and `onChange`
  // validates at each key, so the badges follow the typing.
  const { form } = useZodForm(passwordSchema, {
    criteriaMode: 'all',
    defaultValues: { password: '' },
    mode: 'onChange',
  });
  return (
    <FieldFormInputPassword control={form.control} label="Password" name="password" testID="P" />
  );
}

test('a password shows the rules that it doesn’t meet', async () => {
  render(<Password />);
  const rules = () =>
    ['8 characters', 'Lowercase letter', 'Capital letter', 'Looks good'].filter((text) =>
      screen.queryByText(text),
    );
  // Untouched, the field lists its three rules and no success badge.
  expect(rules()).toHaveLength(3);
  await userEvent.type(screen.getByTestId('P'), 'abc');
  expect(rules()).toEqual(['8 characters', 'Capital letter']);
  // Typing appends, which makes 'abcDEFGH': exactly 8 characters, with both cases.
  await userEvent.type(screen.getByTestId('P'), 'DEFGH');
  expect(rules()).toEqual(['Looks good']);
});
