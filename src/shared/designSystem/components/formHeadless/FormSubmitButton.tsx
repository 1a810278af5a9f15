import { ButtonSimple, type ButtonSimpleProps } from '../button/ButtonSimple';
import type { FormHandle } from './formTypes';

type FormSubmitButtonProps<Values> = Omit<ButtonSimpleProps, 'loading' | 'onPress'> & {
  form: FormHandle<Values>;
};

/** Submits the form and waits while that goes on, also when something else has begun it. */
export function FormSubmitButton<Values>({ form, ...props }: FormSubmitButtonProps<Values>) {
  return (
    <form.Subscribe selector={({ isSubmitting }) => isSubmitting}>
      {(isSubmitting) => (
        <ButtonSimple {...props} loading={isSubmitting} onPress={() => form.handleSubmit()} />
      )}
    </form.Subscribe>
  );
}
