/*
 * Types a number that isn't whole into both kinds of form and checks that it blocks the
 * submission, while an empty field is sent.
 */
import { act, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { z } from 'zod';
import { FieldFormInputSimple } from '../formSchema/FieldFormInputSimple';
import { useZodForm } from '../formSchema/useZodForm';
import { FormFieldInputSimple } from './FormFieldInputSimple';
import { useForm } from './useForm';

const schema = z.object({ cycles: z.string() });
const defaultValues = { cycles: '3' };
const input = { filter: 'count', label: 'Cycles', name: 'cycles', testID: 'Cycles' } as const;
const sent = jest.fn();
/**
 * Set anew on each render, so the test can submit whichever form is mounted from outside it.
 */
let submit: () => Promise<void>;

function Headless() {
  const form = useForm({ defaultValues, onSubmit: ({ value }) => sent(value) });
  submit = () => form.handleSubmit();
  return <FormFieldInputSimple form={form} {...input} />;
}

function Schema() {
  const { form, handleSubmit } = useZodForm(schema, { defaultValues });
  submit = handleSubmit(sent);
  return <FieldFormInputSimple control={form.control} {...input} />;
}

// The schema takes any string and `Headless` has no validators, so the refusal of `5.5` comes from
// the input with its `count` filter.
test.each([Headless, Schema])('a limit of "5.5" isn’t sent as none (%p)', async (Form) => {
  render(<Form />);
  const field = screen.getByLabelText('Cycles');
  await userEvent.clear(field);
  await userEvent.type(field, '5.5');
  await act(() => submit());
  expect(sent).not.toHaveBeenCalled();
  expect(screen.getByTestId('CyclesError').textContent).toBe('Enter a whole number');

  await userEvent.clear(field);
  await act(() => submit());
  // Compares the whole list of calls, so a second sending would fail too. Both cases share `sent`,
  // hence the clearing afterwards.
  expect(sent.mock.calls).toEqual([[{ cycles: '' }]]);
  sent.mockClear();
});
