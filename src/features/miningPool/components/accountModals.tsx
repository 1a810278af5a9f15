/*
 * Holds the modals that create a mining account, edit its note and delete it. Creation stands
 * alone and resolves with a name. The manage modal is the way to the other two: it presents one of
 * them on top, waits for it to finish, and then resolves with whether the account is gone, so its
 * caller can tell a deletion from an edit. Changes go to the server through mutations, and a modal
 * resolves only after its mutation has succeeded.
 */
import type { ReactNode } from 'react';
import { z } from 'zod';
import { browserOpen } from '#/platform/browserOpen';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import {
  Accordion,
  ButtonDelete,
  ButtonDeleteSecondary,
  ButtonSecondary,
  ButtonSimple,
  FormCheckbox,
  FormFieldInputPaste,
  FormFieldInputSimple,
  FormModal,
  Modal,
  ModalConfirmResult,
  type ModalProps,
  modalPresent,
  SPACE,
  Text,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import { validationNotEmpty } from '#/shared/designSystem/components/formHeadless/formValidators';
import { envServer } from '#/shared/env/utils/envServer';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { t } from '#/shared/localization/t';
import { LinkTextNotice } from '#/shared/navigation/links/LinkTextNotice';
import {
  type MiningPoolAccount,
  miningPoolAccountCreateMutation,
  miningPoolAccountDeleteMutation,
  miningPoolAccountNoteUpdateMutation,
  miningPoolAccountsQuery,
} from '../core/api/miningPoolAccounts';
import {
  miningPoolCaptureAccountCreated,
  miningPoolCaptureManageAccountDeleted,
  miningPoolCaptureWatcherLinkEdited,
} from '../utils/miningPoolCapture';

/**
 * Enforced by the input's maxLength alone; the edit form has no validator of its own.
 */
const NOTE_LENGTH_MAX = 100;

/**
 * Checked on submit. The referral code is free to be empty, while the name and the consent to the
 * terms go through validationNotEmpty.
 */
const createSchema = z.object({
  // What else a name has to be is the exchange's to say.
  name: z.string().superRefine(validationNotEmpty),
  referralCode: z.string(),
  terms: z.boolean().superRefine(validationNotEmpty),
});

/**
 * Given to BaseTrans as an element without children; the link's words come from the translated
 * sentence. The address is built on press from the current server environment.
 */
function TermsLink({ children }: { children?: ReactNode }) {
  return (
    <Text
      color="link"
      onPress={() => browserOpen(`${envServer().frontend}/terms/mining-pool`)}
      role="link"
    >
      {children}
    </Text>
  );
}

/** Resolves with the new account's name. */
export function MiningPoolAccountCreateModal({
  onReject,
  onResolve,
  payload: { referralCode = '' },
}: ModalProps<{ referralCode?: string }, string>) {
  // A code from the payload only prefills the field, so the user can still change or clear it.
  const form = useForm({
    defaultValues: { name: '', referralCode, terms: false },
    validators: { onSubmit: createSchema },
    onSubmit: async ({ value }) => {
      // The code is trimmed and an empty result becomes undefined: '  ' is sent as no code at all,
      // and ' abc ' as 'abc'.
      const { name } = await mutationExecute(miningPoolAccountCreateMutation(), {
        name: value.name,
        referralCode: value.referralCode.trim() || undefined,
      });
      // Reached only when the mutation has succeeded, so failed attempts aren't counted as created
      // accounts.
      miningPoolCaptureAccountCreated();
      // The server's name comes first, with the typed one for an answer that has none. What is
      // returned here reaches onResolve through onDone.
      return name ?? value.name;
    },
    action: { whereToLook: t('miningPool.whereToLook'), onDone: onResolve, onUnknown: onReject },
  });
  // Watches the referral code from outside its input, because the accordion around the input and
  // the notice under it both depend on it. The panel is asked to be open when a code was passed in
  // or the field has an error, so that neither is hidden at the start.
  const field = useFormField({ form, name: 'referralCode' });
  return (
    <FormModal
      form={form}
      onClose={onReject}
      submitText={t('miningPool.create.submit')}
      testID="MiningPoolAccountCreateModal"
    >
      <Modal.Content contentContainerStyle={{ gap: SPACE.s }}>
        <Modal.Title>{t('miningPool.create.title')}</Modal.Title>
        <FormFieldInputSimple
          autoCapitalize="none"
          form={form}
          label={t('miningPool.create.name')}
          name="name"
          size="l"
          testID="AccountName"
        />
        <Accordion
          initialIsOpen={referralCode !== '' || field.errors.length > 0}
          panel={
            <FormFieldInputPaste
              form={form}
              label={t('miningPool.accountManage.referralID')}
              name="referralCode"
              size="l"
              testID="Input"
            />
          }
          size="m"
          style={{ marginHorizontal: -SPACE.m }}
          testID="HaveReferral"
        >
          <Accordion.Header>
            <Accordion.Title>{t('miningPool.accountManage.haveReferral')}</Accordion.Title>
          </Accordion.Header>
        </Accordion>
        <LinkTextNotice name="referralCode" text={field.value} />
        <FormCheckbox.Container>
          <FormCheckbox form={form} name="terms" testID="Terms" />
          <FormCheckbox.Content>
            <BaseTrans
              components={{ Link: <TermsLink /> }}
              i18nKey="miningPool.create.terms"
              parent={FormCheckbox.Text}
            />
          </FormCheckbox.Content>
        </FormCheckbox.Container>
      </Modal.Content>
    </FormModal>
  );
}

function MiningPoolAccountEditNoteModal({
  onReject,
  onResolve,
  payload: account,
}: ModalProps<MiningPoolAccount>) {
  // The name identifies the account for reading it again and for the update; only the note can be
  // edited here.
  const { name } = account;
  // Set up as an edit of an existing record: it starts from the account handed in, and read looks
  // the same account up by name in the accounts query. If the list no longer has it, the account
  // handed in stands for it, so values always has a record to take the note from.
  const form = useForm({
    edits: {
      record: account,
      read: recordRead(
        miningPoolAccountsQuery(),
        (accounts) => accounts.find((each) => each.name === name) ?? account,
      ),
      values: ({ note }) => ({ note }),
    },
    // Sends the note as it stands, so clearing the field sends an empty note.
    onSubmit: ({ value }) =>
      mutationExecute(miningPoolAccountNoteUpdateMutation(), {
        accountName: name,
        note: value.note,
      }),
    action: { whereToLook: t('miningPool.whereToLook'), onDone: () => onResolve() },
  });
  return (
    <FormModal
      form={form}
      onClose={onReject}
      submitText={t('global.action.save')}
      testID="MiningPoolAccountEditNoteModal"
    >
      <Modal.Content>
        <Modal.Title>{t('miningPool.accountManage.editNote')}</Modal.Title>
        <FormFieldInputSimple
          autoFocus
          form={form}
          label={name}
          maxLength={NOTE_LENGTH_MAX}
          name="note"
          size="l"
          testID="Note"
        />
      </Modal.Content>
    </FormModal>
  );
}

function MiningPoolAccountDeleteModal({
  onReject,
  onResolve,
  payload: accountName,
}: ModalProps<string>) {
  // The promise is handed back to the confirm modal, so that it can follow the deletion. onResolve
  // comes after success only; a failure leaves the modal unresolved and passes the error on.
  const remove = () =>
    mutationExecute(miningPoolAccountDeleteMutation(), { accountName }).then(() => onResolve());
  return (
    <ModalConfirmResult
      action={{ whereToLook: t('miningPool.whereToLook') }}
      Button={ButtonDelete}
      confirmText={t('miningPool.delete')}
      onClose={onReject}
      onConfirm={remove}
      testID="MiningPoolAccountDeleteModal"
      text={t('miningPool.accountManage.delete.text')}
      title={t('miningPool.accountManage.delete.title', { name: accountName })}
    />
  );
}

/**
 * Resolves with isDeleted so that the caller knows whether the account it handed over still
 * exists. Closing it without doing either action rejects.
 */
export function MiningPoolAccountManageModal({
  onReject,
  onResolve,
  payload: account,
}: ModalProps<MiningPoolAccount, { isDeleted: boolean }>) {
  // The inner modal is awaited, so backing out of it stops the handler there and this modal stays
  // open for another choice. After a save it resolves with isDeleted false.
  const handleEditNote = async () => {
    await modalPresent(MiningPoolAccountEditNoteModal, account);
    miningPoolCaptureWatcherLinkEdited();
    onResolve({ isDeleted: false });
  };
  // Works as handleEditNote does: the event and the resolution wait for the confirmed deletion,
  // and cancelling it leaves the account and this modal as they were.
  const handleDeleteAccount = async () => {
    await modalPresent(MiningPoolAccountDeleteModal, account.name);
    miningPoolCaptureManageAccountDeleted();
    onResolve({ isDeleted: true });
  };
  return (
    <Modal onClose={onReject} testID="MiningPoolAccountManageModal">
      <Modal.Content>
        <Modal.Title>{account.name}</Modal.Title>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={handleEditNote}
          testID="EditNote"
          text={t('miningPool.accountManage.editNote')}
        />
        <ButtonSimple
          Button={ButtonDeleteSecondary}
          onPress={handleDeleteAccount}
          testID="Delete"
          text={t('miningPool.accountManage.delete.button')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}
