/*
 * Lets the user rate a message, change the rating or take it back. A press runs one action that
 * may pass through two modals: a confirmation if a rating already exists, then a form for an
 * optional comment. The form sends a new rating itself, while a removal is sent directly by the
 * action. The buttons show the rating held in `message`, not a local copy, so they change only
 * when a new message object comes in.
 */
import ThumbsDown from 'lucide-react-native/icons/thumbs-down';
import ThumbsUp from 'lucide-react-native/icons/thumbs-up';
import { useState } from 'react';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonDelete,
  ButtonIcon,
  ButtonPlainLink,
  ButtonPlainSecondary,
  FieldInputArea,
  Modal,
  ModalConfirm,
  ModalConfirmResult,
  type ModalProps,
  modalPresent,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { CognaraRating } from '../../core/api/cognaraEnums';
import { type CognaraMessage, cognaraMessageRateMutation } from '../../core/api/cognaraMessages';
import { COGNARA_REVIEW_MAX_LENGTH } from '../../core/cognaraConstants';

/**
 * The values are parts of translation keys: `change` leads to `cognara.chat.review.change.title`,
 * so renaming one means renaming its texts.
 */
const CognaraReviewConfirmMode = { Change: 'change', Remove: 'remove' } as const;

/**
 * Resolves with no value, since confirming is all the caller waits for. Closing goes to `onReject`
 * instead, and the rating action doesn't get past its `await`.
 */
function CognaraReviewConfirmModal({
  onReject,
  onResolve,
  payload: { mode },
}: ModalProps<{ mode: EnumValue<typeof CognaraReviewConfirmMode> }>) {
  return (
    <ModalConfirmResult
      Button={ButtonDelete}
      closeText={t('cognara.chat.review.cancel')}
      confirmTestID="CognaraReviewConfirmOk"
      confirmText={t(`cognara.chat.review.${mode}.button`)}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="CognaraReviewConfirmModal"
      text={t(`cognara.chat.review.${mode}.text`)}
      title={t(`cognara.chat.review.${mode}.title`)}
    />
  );
}

/**
 * Spread as it is into the mutation's variables, so the field names have to match what the
 * mutation takes.
 */
type Rated = { sessionId: string; messageId: string; rating: CognaraRating };

/** Sends a rating, with the user's words if they have any. */
function CognaraReviewModal({ onReject, onResolve, payload }: ModalProps<Rated>) {
  const [comment, setComment] = useState('');
  // Surrounding spaces are trimmed and an empty comment goes out as null. The modal resolves only
  // after the mutation has succeeded; if it throws, `onResolve` isn't reached and the typed text
  // is kept.
  const rate = async () => {
    await mutationExecute(cognaraMessageRateMutation(), {
      ...payload,
      comment: comment.trim() || null,
    });
    onResolve();
  };
  return (
    <ModalConfirm
      confirmTestID="CognaraReviewSend"
      confirmText={t('cognara.chat.review.send')}
      horizontal
      onClose={onReject}
      onConfirm={rate}
      testID="CognaraReviewModal"
    >
      <Modal.Title>{t(`cognara.chat.review.ask.${payload.rating}`)}</Modal.Title>
      <FieldInputArea
        maxLength={COGNARA_REVIEW_MAX_LENGTH}
        onChangeText={setComment}
        placeholder={t('cognara.chat.review.placeholder')}
        testID="CognaraReviewText"
        value={comment}
      />
    </ModalConfirm>
  );
}

/** Thumbs up and down; pressing the chosen one again takes the rating back. */
export function CognaraChatMessageRating({
  message,
  sessionId,
}: {
  message: CognaraMessage;
  sessionId: string;
}) {
  const rate = useAction(async (rating: CognaraRating) => {
    // With Up already chosen, pressing Up is a removal: confirm, then send null. Pressing Down is
    // a change: confirm, then open the form. With no rating yet, the form opens at once.
    const isRemoval = rating === message.rating;
    if (message.rating) {
      await modalPresent(CognaraReviewConfirmModal, {
        mode: isRemoval ? CognaraReviewConfirmMode.Remove : CognaraReviewConfirmMode.Change,
      });
    }
    const which = { messageId: message.id, sessionId };
    // The action lasts as long as the form is open, because the modal's promise is returned.
    if (!isRemoval) return modalPresent(CognaraReviewModal, { ...which, rating });
    // A null rating is what takes the old one back, and no comment goes with it.
    await mutationExecute(cognaraMessageRateMutation(), {
      ...which,
      comment: null,
      rating: null,
    });
  });
  // There is one button for each value of `CognaraRating`, in the enum's order. Anything other
  // than Up gets the thumbs-down icon, so a further value would need its own.
  return Object.values(CognaraRating).map((rating) => (
    <ButtonIcon
      accessibilityLabel={t(`cognara.chat.actions.${rating}`)}
      aria-pressed={rating === message.rating}
      Button={rating === message.rating ? ButtonPlainLink : ButtonPlainSecondary}
      hitSlop={8}
      Icon={rating === CognaraRating.Up ? ThumbsUp : ThumbsDown}
      key={rating}
      onPress={() => rate.run(rating)}
      size="xs"
      testID={`CognaraMessageRate/${rating}`}
    />
  ));
}
