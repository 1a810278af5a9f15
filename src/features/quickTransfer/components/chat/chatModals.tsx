import { keyboardDismiss } from '#/platform/keyboard';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonDelete,
  ButtonPlainLink,
  ButtonSimple,
  FormFieldInputSimple,
  FormModal,
  Modal,
  ModalConfirm,
  type ModalProps,
  SPACE,
  useForm,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { noop } from '#/shared/other/core/noop';
import {
  quickTransferChatsReload,
  quickTransferChatUpdateChatNameMutation,
} from '../../core/api/quickTransferChats';
import { quickTransferCaptureNameSet } from '../../utils/quickTransferCapture';

const NAME_LENGTH_MAX = 32;

type ChangeNamePayload = { chatId: string; currentName: string; nickname: string };

export function QuickTransferChangeNameModal({
  onReject,
  onResolve,
  payload: { chatId, currentName, nickname },
}: ModalProps<ChangeNamePayload>) {
  const { t } = useTranslation();
  const form = useForm({
    defaultValues: { chatName: currentName, isResetMode: false },
    onSubmit: async ({ formApi, value }) => {
      keyboardDismiss();
      const chatName = value.isResetMode ? '' : value.chatName.trim();
      // If this fails, "Save" must save what is typed.
      formApi.setFieldValue('isResetMode', false);
      await mutationExecute(quickTransferChatUpdateChatNameMutation(), { chatName, id: chatId });
      quickTransferCaptureNameSet();
    },
    action: { onDone: () => onResolve(), reload: quickTransferChatsReload },
  });
  const reset = () => {
    form.setFieldValue('isResetMode', true);
    return form.handleSubmit().catch(noop);
  };
  return (
    <FormModal
      form={form}
      onClose={onReject}
      submitText={t('global.action.save')}
      testID="QuickTransferChangeNameModal"
    >
      <Modal.Content contentContainerStyle={{ gap: SPACE.s }}>
        <Modal.Title>{t('quickTransfer.actions.editName')}</Modal.Title>
        <FormFieldInputSimple
          form={form}
          label={t('quickTransfer.changeName.label')}
          maxLength={NAME_LENGTH_MAX}
          name="chatName"
          placeholder={nickname}
          size="l"
          testID="QuickTransferChatName"
        />
        {currentName !== nickname && (
          <ButtonSimple
            Button={ButtonPlainLink}
            onPress={reset}
            style={{ alignSelf: 'flex-start' }}
            testID="QuickTransferChatNameReset"
            text={t('quickTransfer.changeName.reset', { nickname })}
          />
        )}
      </Modal.Content>
    </FormModal>
  );
}

export function QuickTransferBlockUserModal({ onReject, onResolve }: ModalProps) {
  const { t } = useTranslation();
  return (
    <ModalConfirm
      Button={ButtonDelete}
      confirmText={t('quickTransfer.actions.block')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="QuickTransferBlockUserModal"
    >
      <Modal.Title>{t('quickTransfer.block.title')}</Modal.Title>
      <Modal.Text>{t('quickTransfer.block.text')}</Modal.Text>
    </ModalConfirm>
  );
}

export function QuickTransferUnblockUserModal({ onReject, onResolve }: ModalProps) {
  const { t } = useTranslation();
  return (
    <ModalConfirm
      confirmText={t('quickTransfer.actions.unblock')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="QuickTransferUnblockUserModal"
    >
      <Modal.Title>{t('quickTransfer.unblock.title')}</Modal.Title>
      <Modal.Text>{t('quickTransfer.unblock.text')}</Modal.Text>
    </ModalConfirm>
  );
}
