/*
 * Follows the password badges through their three states in a real form: rules still unmet, all
 * met, and errors from a submission.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import {
  FormFieldInputPassword,
  type FormHandle,
  formSubmitErrorsReplace,
  useForm,
} from '#/shared/designSystem';
import { AuthPasswordBadges } from './AuthPasswordBadges';

/**
 * Kept outside the component so that the test can put submit errors into the form.
 */
let form: FormHandle<{ password: string }>;

function Field() {
  form = useForm({ defaultValues: { password: '' } });
  return (
    <FormFieldInputPassword
      form={form}
      name="password"
      testID="Password"
      validation={<AuthPasswordBadges errorTestID="PasswordError" form={form} name="password" />}
    />
  );
}

const badges = () => screen.getAllByTestId('BadgeText').map(({ textContent }) => textContent);

it('counts down the rules while the password is typed, and then tells what is wrong with it', () => {
  render(<Field />);
  expect(badges()).toEqual(['8 characters', 'Lowercase letter', 'Capital letter']);
  // Eight small letters meet the length and the lowercase rule, which leaves the capital.
  fireEvent.change(screen.getByTestId('Password'), { target: { value: 'abcdefgh' } });
  expect(badges()).toEqual(['Capital letter']);
  fireEvent.change(screen.getByTestId('Password'), { target: { value: 'Abcdefgh' } });
  expect(badges()).toEqual(['Looks good']);

  // The gap at the front is skipped without using up a place, and the fifth entry falls to the
  // limit of three. The test ids count what is shown, so the third badge ends in 2.
  const errors = [undefined, 'Was leaked', 'Was used before', 'Holds your name', 'Is common'];
  act(() => formSubmitErrorsReplace(form, { password: errors as string[] }));
  expect(badges()).toEqual(['Was leaked', 'Was used before', 'Holds your name']);
  expect(screen.getByTestId('PasswordError-2').textContent).toBe('Holds your name');
});
