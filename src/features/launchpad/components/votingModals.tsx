/*
 * Asks the user to confirm placing or cancelling a vote, and sends the request from within the
 * modal. Both modals settle the promise of whoever presented them: they resolve when the action is
 * done and reject when the user closes them. Placing a vote has a third ending, VoteUnknownError,
 * for a request whose result never became known.
 */
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import {
  ButtonDelete,
  Modal,
  ModalClosedError,
  ModalConfirm,
  ModalConfirmRecord,
  type ModalProps,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { launchpadCancelVoteMutation, launchpadVoteMutation } from '../core/api/launchpadMutations';
import { launchpadUserProjectQuery } from '../core/api/launchpadQueries';
import type { LaunchpadUserProject } from '../core/launchpadRecords';
import { launchpadHasVote } from '../core/launchpadRules';
import { launchpadAmountFormat } from '../utils/launchpadFormat';

/** The sheet has closed without knowing whether the vote was placed, and has told the user so. */
export class VoteUnknownError extends ModalClosedError {}

type Vote = { amount: string; slug: string };

/** Places the vote; it resolves only once the exchange has accepted it. */
export function VotingConfirmModal(props: ModalProps<Vote & { ticker: string }>) {
  const { onReject, onResolve, payload } = props;
  const { amount, slug, ticker } = payload;
  const words = { amount: launchpadAmountFormat(amount), ticker };
  return (
    <ModalConfirm
      action={{
        whereToLook: t('launchpad.whereToLook'),
        // A caller can tell the endings apart: done resolves, a plain close rejects without a
        // reason, and an unknown result rejects with VoteUnknownError. Treating the last as a
        // plain close would hide that the vote may have been placed.
        onDone: () => onResolve(),
        onUnknown: () => onReject(new VoteUnknownError()),
      }}
      confirmText={t('global.action.confirm')}
      onClose={() => onReject()}
      onConfirm={() => mutationExecute(launchpadVoteMutation(), { amount, slug })}
      testID="VotingConfirmModal"
      text={t('launchpad.confirm.text')}
      title={t('launchpad.confirm.title', words)}
    />
  );
}

type OwnVote = { own: LaunchpadUserProject; slug: string };

export function VotingCancellationModal({ onReject, onResolve, payload }: ModalProps<OwnVote>) {
  const { own, slug } = payload;
  // The toast comes after the await, so a refused cancellation throws before it and shows no
  // success.
  const cancel = async () => {
    await mutationExecute(launchpadCancelVoteMutation(), { slug });
    toastSuccessShow(t('launchpad.cancel.done'));
  };
  // `read` gives undefined once the vote is no longer above zero, so a record with "0" doesn't
  // count as something to cancel. `questionOf` reduces the record to the amount, the one value the
  // text below asks about; a changed `isSubscribed`, for example, leaves the question the same.
  return (
    <ModalConfirmRecord
      action={{ whereToLook: t('launchpad.whereToLook'), onDone: () => onResolve() }}
      Button={ButtonDelete}
      closeText={t('launchpad.cancel.keep')}
      confirmText={t('launchpad.cancel.confirm')}
      onClose={() => onReject()}
      onConfirm={cancel}
      questionOf={({ voteAmount }) => String(voteAmount)}
      read={recordRead(launchpadUserProjectQuery(slug), (now) =>
        launchpadHasVote(now) ? now : undefined,
      )}
      record={own}
      testID="VotingCancellationModal"
    >
      {({ voteAmount }) => (
        <>
          <Modal.Title>{t('launchpad.cancel.title')}</Modal.Title>
          <Modal.Text>
            {t('launchpad.cancel.text', { amount: launchpadAmountFormat(voteAmount) })}
          </Modal.Text>
        </>
      )}
    </ModalConfirmRecord>
  );
}
