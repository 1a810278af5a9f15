/*
 * Puts a form's fields above its submit button in one modal. Closing reaches the modal through the
 * remaining properties, and submitting goes through `form`, which the caller makes and passes in.
 */
import { Modal, type ModalContainerProps } from '../modal/Modal';
import { FormSubmitButton } from './FormSubmitButton';
import type { FormHandle } from './formTypes';

type FormModalProps<Values> = Pick<ModalContainerProps, 'children' | 'onClose' | 'testID'> & {
  form: FormHandle<Values>;
  submitText: string;
};

/** A modal with a form and the button that submits it. */
export function FormModal<Values>({
  children,
  form,
  submitText,
  ...props
}: FormModalProps<Values>) {
  return (
    <Modal {...props}>
      {children}
      <Modal.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={submitText} />
      </Modal.ButtonContainer>
    </Modal>
  );
}
