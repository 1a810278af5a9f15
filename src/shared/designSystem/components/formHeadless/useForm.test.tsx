/*
 * Sends forms whose submit handler fails in different ways and checks where the failure ends up:
 * under the input, in a toast, in the error report or with the caller. `Order` puts its handle
 * into the shared `form` on each render, so tests submit directly instead of through a button. The
 * toast and the report are mocked, and the `onSubmit` mock is shared by all tests.
 */
import { act, render, renderHook, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { z } from 'zod';
import { actionErrorMarkShown } from '#/shared/action/actionErrorReport';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { ModalClosedError } from '../../core/modal/ModalClosedError';
import { toastErrorShow } from '../toast/toastShow';
import { FormFieldInputSimple } from './FormFieldInputSimple';
import type { FormHandle } from './formTypes';
import { validationNotEmpty } from './formValidators';
import { useForm } from './useForm';

jest.mock('../toast/toastShow');
jest.mock('#/shared/capture/core/captureRuntime');

type Values = { amount?: string; price?: string };

const refusal = (data: { message?: string; errors?: Record<string, string[]> }) =>
  new HttpError({ tag: 'api', status: 422, ...data });

const onSubmit = jest.fn();
let form: FormHandle<Values>;

/**
 * `price` has a value but no input, while `amount` has an input but no key in the values until
 * something is typed. The tests below rely on both gaps.
 */
function Order({ schema }: { schema?: z.ZodType<Values, Values> }) {
  form = useForm<Values>({
    defaultValues: { price: '7' },
    onSubmit,
    validators: { onSubmit: schema },
  });
  return <FormFieldInputSimple form={form} label="Amount" name="amount" testID="Amount" />;
}

const errorLine = () => screen.getByTestId('AmountError').textContent;

beforeEach(() => {
  // Also drops rejections that were queued but not used, so none leaks into the next test.
  jest.resetAllMocks();
});

test('a server’s words stay under their field until it is changed or sent again', async () => {
  const user = userEvent.setup();
  render(<Order />);
  await user.type(screen.getByLabelText('Amount'), '5');
  // `amount` is a key of the values by now, so its first text goes under the input. `other` isn't
  // one, and its empty text leaves "Refused" as the words for the toast.
  onSubmit.mockRejectedValueOnce(
    refusal({ message: 'Refused', errors: { amount: ['Too little', 'Odd'], other: [''] } }),
  );
  await act(() => form.handleSubmit());
  expect(errorLine()).toBe('Too little');
  expect(toastErrorShow).toHaveBeenCalledWith('Refused', { shouldPlayHaptic: false });

  // Leaving the input runs the blur handler, which must put the submit error back.
  await user.tab();
  expect(errorLine()).toBe('Too little');

  // The queued rejection is used up, so this attempt succeeds; the line without an error holds a
  // single space.
  await act(() => form.handleSubmit());
  expect(onSubmit).toHaveBeenCalledTimes(2);
  expect(errorLine()).toBe(' ');
});

test('an error of a field without an input is told in a toast and blocks no later attempt', async () => {
  render(<Order />);
  // There is no message here, so the toast takes its words from the field that has no input.
  onSubmit.mockRejectedValueOnce(refusal({ errors: { price: ['Too far off'] } }));
  await act(() => form.handleSubmit());
  expect(toastErrorShow).toHaveBeenCalledWith('Too far off', { shouldPlayHaptic: false });
  await act(() => form.handleSubmit());
  expect(onSubmit).toHaveBeenCalledTimes(2);
});

// No row has a text to show, neither a message nor one for a field, so the general wording has to
// step in.
test.each([{ message: '' }, { errors: { amount: [''] } }, { message: '', errors: { amount: [] } }])(
  'a refusal without words (%j) isn’t silent',
  async (data) => {
    render(<Order />);
    onSubmit.mockRejectedValueOnce(refusal(data));
    await act(() => form.handleSubmit());
    expect(toastErrorShow).toHaveBeenCalledWith(
      expect.stringMatching(/declined/),
      expect.anything(),
    );
  },
);

test('a field that was never touched fails its schema', async () => {
  render(
    <Order schema={z.object({ amount: z.string().optional().superRefine(validationNotEmpty) })} />,
  );
  // The values hold just `price`; the check for `amount` runs because its key is added before
  // validation.
  await act(() => form.handleSubmit());
  expect(errorLine()).toBe('Fill in this field');
  expect(onSubmit).not.toHaveBeenCalled();

  await userEvent.type(screen.getByLabelText('Amount'), '5');
  await act(() => form.handleSubmit());
  expect(onSubmit).toHaveBeenCalledTimes(1);
});

test('a second tap while an attempt runs sends nothing', async () => {
  const { result } = renderHook(() => useForm({ defaultValues: {}, onSubmit }));
  await act(async () => {
    // Both calls start before either is awaited. Neither may reject, or the test would fail here.
    await Promise.all([result.current.handleSubmit(), result.current.handleSubmit()]);
  });
  expect(onSubmit).toHaveBeenCalledTimes(1);
});

const told = new Error('Told already');
// Marked as shown beforehand, so its row below expects a report but no toast.
actionErrorMarkShown(told);

test.each([
  [new HttpError({ tag: 'fetch', error: new TypeError() }), /didn’t answer/],
  [new Error('Broken'), /Something went wrong/],
  [told, null],
  [new ModalClosedError(), null],
])('%s of a submit handler is shown, reported and thrown on', async (error, text) => {
  const { result } = renderHook(() => useForm({ defaultValues: {}, onSubmit }));
  onSubmit.mockRejectedValueOnce(error);
  // The caller must get the very same error object, not a wrapped one.
  await act(() => expect(result.current.handleSubmit()).rejects.toBe(error));
  expect(captureException).toHaveBeenCalledTimes(error instanceof ModalClosedError ? 0 : 1);
  // Compares the whole list of toasts, so a second toast for the same error would fail too.
  expect(jest.mocked(toastErrorShow).mock.calls.map(([shown]) => shown)).toEqual(
    text ? [expect.stringMatching(text)] : [],
  );
});
