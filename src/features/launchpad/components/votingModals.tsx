import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonDelete,
  Modal,
  ModalClosedError,
  ModalConfirm,
  type ModalProps,
  toastSuccessShow,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { launchpadCancelVoteMutation, launchpadVoteMutation } from '../core/api/launchpadMutations';
import { launchpadAmountFormat } from '../utils/launchpadFormat';

/** The sheet has closed without knowing whether the vote was placed, and has told the user so. */
export class VoteUnknownError extends ModalClosedError {}

type Vote = { amount: string; slug: string };

/** Places the vote; it resolves only once the exchange has accepted it. */
export function VotingConfirmModal(props: ModalProps<Vote & { ticker: string }>) {
  const { onReject, onResolve, payload } = props;
  const { amount, slug, ticker } = payload;
  const { t } = useTranslation();
  const words = { amount: launchpadAmountFormat(amount), ticker };
  return (
    <ModalConfirm
      action={{
        whereToLook: t('launchpad.whereToLook'),
        onDone: () => onResolve(),
        onUnknown: () => onReject(new VoteUnknownError()),
      }}
      confirmText={t('global.action.confirm')}
      onClose={() => onReject()}
      onConfirm={() => mutationExecute(launchpadVoteMutation(), { amount, slug })}
      testID="VotingConfirmModal"
    >
      <Modal.Title>{t('launchpad.confirm.title', words)}</Modal.Title>
      <Modal.Text>{t('launchpad.confirm.text')}</Modal.Text>
    </ModalConfirm>
  );
}

export function VotingCancellationModal({ onReject, onResolve, payload }: ModalProps<Vote>) {
  const { amount, slug } = payload;
  const { t } = useTranslation();
  const cancel = async () => {
    await mutationExecute(launchpadCancelVoteMutation(), { slug });
    toastSuccessShow(t('launchpad.cancel.done'));
  };
  return (
    <ModalConfirm
      action={{ whereToLook: t('launchpad.whereToLook'), onDone: () => onResolve() }}
      Button={ButtonDelete}
      closeText={t('launchpad.cancel.keep')}
      confirmText={t('launchpad.cancel.confirm')}
      onClose={() => onReject()}
      onConfirm={cancel}
      testID="VotingCancellationModal"
    >
      <Modal.Title>{t('launchpad.cancel.title')}</Modal.Title>
      <Modal.Text>
        {t('launchpad.cancel.text', { amount: launchpadAmountFormat(amount) })}
      </Modal.Text>
    </ModalConfirm>
  );
}
