/*
 * Draws a button bound to a form: a press submits it, and the form's submitting state sets the
 * button's loading state.
 */
import { MAIN_BUTTON } from '#/platform/formMarks';
import { ButtonSimple, type ButtonSimpleProps } from '../button/ButtonSimple';
import type { ButtonMember } from '../button/buttonFamily';
import { ButtonPrimary } from '../button/buttons';
import { useScreenActs } from '../screen/ScreenPart';
import type { FormHandle } from './formTypes';

type FormSubmitButtonProps<Values> = Omit<ButtonSimpleProps, 'Button' | 'loading' | 'onPress'> & {
  Button?: ButtonMember;
  form: FormHandle<Values>;
};

/** Submits the form and waits while that goes on, also when something else has begun it. */
export function FormSubmitButton<Values>({
  Button = ButtonPrimary,
  form,
  ...props
}: FormSubmitButtonProps<Values>) {
  useScreenActs();
  // Subscribing to `isSubmitting` alone redraws the button when a submission starts or ends, not
  // at each typed character. `loading` and `onPress` follow the spread and can't be replaced;
  // `MAIN_BUTTON` precedes it and can be.
  return (
    <form.Subscribe selector={({ isSubmitting }) => isSubmitting}>
      {(isSubmitting) => (
        <ButtonSimple
          {...MAIN_BUTTON}
          Button={Button}
          {...props}
          loading={isSubmitting}
          onPress={() => form.handleSubmit()}
        />
      )}
    </form.Subscribe>
  );
}
