import { z } from 'zod';
import {
  FormFieldInputSimple,
  FormModal,
  Modal,
  type ModalProps,
  useForm,
} from '#/shared/designSystem';
import { validationNotEmpty } from '#/shared/designSystem/components/formHeadless/formValidators';
import { useTranslation } from '#/shared/localization/useTranslation';

type PasskeyRenamePayload = {
  oldName: string;
  /** The modal stays open, and shows why, while this rejects. */
  onSubmit: (name: string) => Promise<unknown>;
};

const NAME_LENGTH_MAX = 64;
const schema = z.object({ name: z.string().superRefine(validationNotEmpty) });

export function PasskeyRenameModal({
  onReject,
  onResolve,
  payload: { oldName, onSubmit },
}: ModalProps<PasskeyRenamePayload>) {
  const { t } = useTranslation();
  const form = useForm({
    defaultValues: { name: oldName },
    validators: { onSubmit: schema },
    onSubmit: async ({ value }) => {
      await onSubmit(value.name.trim());
      onResolve();
    },
  });
  return (
    <FormModal
      form={form}
      onClose={onReject}
      submitText={t('global.action.save')}
      testID="PasskeyRenameModal"
    >
      <Modal.Content>
        <Modal.Title>{t('account.passkey.rename.title')}</Modal.Title>
        <FormFieldInputSimple
          autoFocus
          form={form}
          label={t('account.passkey.rename.name')}
          maxLength={NAME_LENGTH_MAX}
          name="name"
          size="l"
          testID="PasskeyName"
        />
      </Modal.Content>
    </FormModal>
  );
}
