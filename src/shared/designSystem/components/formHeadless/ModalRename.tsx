import type { Action } from '#/shared/action/actionRun';
import { t } from '#/shared/localization/t';
import type { ModalProps } from '../../store/modal/modalTypes';
import { Modal } from '../modal/Modal';
import { FormFieldInputSimple } from './FormFieldInputSimple';
import { FormModal } from './FormModal';
import { useForm } from './useForm';

type ModalRenameProps = Pick<ModalProps, 'onReject' | 'onResolve'> & {
  action?: Action;
  inputTestID: string;
  label: string;
  maxLength: number;
  name: string;
  /** Given the trimmed name. The modal stays open, and shows why, while this rejects. */
  onSubmit: (name: string) => Promise<unknown>;
  testID: string;
  title: string;
};

/** Asks for a thing's new name. */
export function ModalRename({ action, name, onReject, onResolve, ...props }: ModalRenameProps) {
  const form = useForm({
    defaultValues: { name },
    validators: {
      onSubmit: ({ value }) =>
        value.name.trim() ? undefined : { fields: { name: t('validation.required') } },
    },
    onSubmit: async ({ value }) => {
      const chosen = value.name.trim();
      // A name that the user leaves may have been changed on another phone.
      if (chosen !== name) await props.onSubmit(chosen);
    },
    // Without an answer it stays: the same name may be sent twice.
    action: { ...action, onDone: () => onResolve() },
  });
  return (
    <FormModal
      form={form}
      onClose={onReject}
      submitText={t('global.action.save')}
      testID={props.testID}
    >
      <Modal.Content>
        <Modal.Title>{props.title}</Modal.Title>
        <FormFieldInputSimple
          autoFocus
          form={form}
          label={props.label}
          maxLength={props.maxLength}
          name="name"
          size="l"
          testID={props.inputTestID}
        />
      </Modal.Content>
    </FormModal>
  );
}
