// Each of these makes its change itself, and resolves when that is done.
import type { ReactNode } from 'react';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import {
  ButtonDelete,
  type ButtonMember,
  FormModal,
  Icon,
  Modal,
  ModalConfirm,
  type ModalProps,
  ModalRename,
  Result,
  SPACE,
  useForm,
  useFormValue,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  subAccountDeleteMutation,
  subAccountLockMutation,
  subAccountQuery,
  subAccountRenameMutation,
  subAccountUnlockMutation,
  subAccountUpdatePermissionsMutation,
} from '../../../core/api/subAccount/subAccounts';
import { SUB_ACCOUNT_ALIAS_LENGTH_MAX, type SubAccount } from '../../../core/subAccount/SubAccount';
import { SUB_ACCOUNT_PERMISSIONS, SubAccountPermissionRows } from '../SubAccountPermissionRows';
import { SvgDeleteAccount, SvgLock, SvgUnlock } from '../subAccountDrawings';

type Props = ModalProps<SubAccount>;

/**
 * Question uses some of these itself and hands the rest, such as Button and testID, on to
 * ModalConfirm.
 */
type QuestionProps = Props & {
  Button?: ButtonMember;
  /**
   * Called once the user confirms; how its promise ends decides how the modal ends.
   */
  change: () => Promise<void>;
  /**
   * Part of the translation keys for the button, the title and the description, so a new kind
   * needs all three texts.
   */
  kind: 'delete' | 'lock' | 'unlock';
  picture: ReactNode;
  testID: string;
};

/** Rejects with the failure of its change. */
function Question({ change, kind, onReject, onResolve, payload, picture, ...rest }: QuestionProps) {
  // The change runs while the modal is still there. Success calls onResolve and failure calls
  // onReject with the error. As the failure is handled by the second argument of then, the promise
  // that ModalConfirm gets back doesn't carry it, and it is for whoever presented the modal to
  // deal with.
  return (
    <ModalConfirm
      {...rest}
      confirmText={t(`screen.subacc.action.${kind}`)}
      onClose={onReject}
      onConfirm={() => change().then(onResolve, onReject)}
    >
      <Result size="l">
        {picture}
        <Result.Title>
          {t(`screen.subacc.modal.${kind}.title`, { name: payload.alias })}
        </Result.Title>
        <Result.Text>{t(`screen.subacc.modal.${kind}.desc`)}</Result.Text>
      </Result>
    </ModalConfirm>
  );
}

/**
 * Binds a mutation, a kind and a picture to Question, as the lock and unlock modals do. The props
 * are spread first, so the values set here win over them. The whole sub-account goes to the
 * mutation.
 */
export function SubAccountDeleteModal(props: Props) {
  return (
    <Question
      {...props}
      Button={ButtonDelete}
      change={() => mutationExecute(subAccountDeleteMutation(), props.payload)}
      kind="delete"
      picture={<Icon color="accentRed" color2="accentWhite" Icon={SvgDeleteAccount} size={64} />}
      testID="SubAccountDeleteModal"
    />
  );
}

/**
 * Names no Button, so ModalConfirm falls back on what it does without one.
 */
export function SubAccountLockModal(props: Props) {
  return (
    <Question
      {...props}
      change={() => mutationExecute(subAccountLockMutation(), props.payload)}
      kind="lock"
      picture={<Icon Icon={SvgLock} size={64} />}
      testID="SubAccountLockModal"
    />
  );
}

/**
 * Like SubAccountLockModal, it doesn't look at the present status: offering the one that fits is
 * up to the caller.
 */
export function SubAccountUnlockModal(props: Props) {
  return (
    <Question
      {...props}
      change={() => mutationExecute(subAccountUnlockMutation(), props.payload)}
      kind="unlock"
      picture={<Icon Icon={SvgUnlock} size={64} />}
      testID="SubAccountUnlockModal"
    />
  );
}

/**
 * Takes the alias and the id out of the payload and passes the rest, with both callbacks, to
 * ModalRename. The present alias is the starting name, and the request carries just the new alias
 * and the id.
 */
export function SubAccountRenameModal({ payload: { alias, id }, ...modal }: Props) {
  return (
    <ModalRename
      {...modal}
      action={{ whereToLook: t('screen.subacc.whereToLook') }}
      inputTestID="SubAccountAlias"
      label={t('screen.subacc.create.alias')}
      maxLength={SUB_ACCOUNT_ALIAS_LENGTH_MAX}
      name={alias}
      onSubmit={(name) => mutationExecute(subAccountRenameMutation(), { alias: name, id })}
      testID="SubAccountRenameModal"
      title={t('screen.subacc.action.rename')}
    />
  );
}

/**
 * Edits the permissions in a form that has the payload as its record and reads the sub-account
 * again through its query. When that read finds nothing, the payload is used in its place, so the
 * form always has a record to take its values from.
 */
export function SubAccountPermissionsModal({ onReject, onResolve, payload }: Props) {
  const form = useForm({
    edits: {
      record: payload,
      read: recordRead(subAccountQuery(payload), (found) => found ?? payload),
      // A switch whose state isn't told shows as off, and is saved as it shows.
      values: ({ collateralEnabled, spotEnabled }) => ({
        collateralEnabled: collateralEnabled ?? false,
        spotEnabled: spotEnabled ?? false,
      }),
    },
    // The form holds only the two switches, so the id is added from the payload. Both values are
    // sent even if just one was changed.
    onSubmit: ({ value }) =>
      mutationExecute(subAccountUpdatePermissionsMutation(), { ...value, id: payload.id }),
    // Without an answer it stays: the same choice may be sent twice.
    action: { whereToLook: t('screen.subacc.whereToLook'), onDone: () => onResolve() },
  });
  // Subscribes to the form's values, so that the switches are drawn again after setFieldValue.
  const permissions = useFormValue(form, ({ values }) => values);
  return (
    <FormModal
      form={form}
      onClose={onReject}
      submitText={t('global.action.save')}
      testID="SubAccountPermissionsModal"
    >
      <Modal.Content contentContainerStyle={{ gap: SPACE.l }}>
        <Modal.Title>{t('screen.subacc.access.title')}</Modal.Title>
        <SubAccountPermissionRows
          backgroundColor="bgLayer2"
          onChange={(chosen) => {
            // The rows hand back the whole set while the form takes one field at a time. Each
            // press therefore writes both fields, and the one that wasn't touched gets the value
            // it already had.
            for (const name of SUB_ACCOUNT_PERMISSIONS) form.setFieldValue(name, chosen[name]);
          }}
          value={permissions}
        />
      </Modal.Content>
    </FormModal>
  );
}
