/*
 * Holds the modals behind the chat actions: a form that renames a chat, and two confirmations for
 * blocking and unblocking. The form does its own saving, both for a typed name and for a reset to
 * the nickname. The confirmations only settle their promise, and the caller sends the request
 * afterwards.
 */
import { keyboardDismiss } from '#/platform/keyboard';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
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
import { t } from '#/shared/localization/t';
import {
  quickTransferChatDetailsQuery,
  quickTransferChatUpdateChatNameMutation,
} from '../../core/api/quickTransferChats';
import type { QuickTransferChatRecord } from '../../core/quickTransferRecords';
import { quickTransferCaptureNameSet } from '../../utils/quickTransferCapture';
import { quickTransferResolveChatName } from '../../utils/quickTransferResolveChatName';

const NAME_LENGTH_MAX = 32;

export function QuickTransferChangeNameModal({
  onReject,
  onResolve,
  payload: chat,
}: ModalProps<QuickTransferChatRecord>) {
  const { id, nickname } = chat;
  // The form starts from the chat it was given and can also read the chat's details by id. Both go
  // through the same values function, so the field holds the resolved display name in either case.
  const form = useForm({
    edits: {
      record: chat,
      read: recordRead(quickTransferChatDetailsQuery({ id })),
      values: (now) => ({ chatName: quickTransferResolveChatName(now), isResetMode: false }),
    },
    onSubmit: async ({ formApi, value }) => {
      keyboardDismiss();
      // The name is settled before the flag is cleared below, so clearing it doesn't affect the
      // request under way. Say "Bob" is typed and a reset fails: the flag is false again, and the
      // next "Save" sends "Bob".
      const chatName = value.isResetMode ? '' : value.chatName;
      // If this fails, "Save" must save what is typed.
      formApi.setFieldValue('isResetMode', false);
      await mutationExecute(quickTransferChatUpdateChatNameMutation(), { chatName, id });
      // Reached only when the mutation succeeded, for a typed name and for a reset alike.
      quickTransferCaptureNameSet();
    },
    action: { onDone: () => onResolve() },
  });
  // A reset is an ordinary submit with the flag raised first, so it shares the form's error
  // handling and its closing on success. The order matters: submitting before the flag is set
  // would save the typed name.
  const reset = () => {
    form.setFieldValue('isResetMode', true);
    return form.handleSubmit();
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
        {quickTransferResolveChatName(chat) !== nickname && (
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

/**
 * Confirming only resolves the promise. The modal isn't told which chat is meant, so the mutation
 * has to stay with whoever presents it.
 */
export function QuickTransferBlockUserModal({ onReject, onResolve }: ModalProps) {
  return (
    <ModalConfirm
      Button={ButtonDelete}
      confirmText={t('quickTransfer.actions.block')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="QuickTransferBlockUserModal"
      text={t('quickTransfer.block.text')}
      title={t('quickTransfer.block.title')}
    />
  );
}

export function QuickTransferUnblockUserModal({ onReject, onResolve }: ModalProps) {
  return (
    <ModalConfirm
      confirmText={t('quickTransfer.actions.unblock')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="QuickTransferUnblockUserModal"
      text={t('quickTransfer.unblock.text')}
      title={t('quickTransfer.unblock.title')}
    />
  );
}
