// A request in the unhold queue, and taking it back.
import X from 'lucide-react-native/icons/x';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  ButtonIcon,
  ModalConfirmResult,
  type ModalProps,
  modalPresent,
  Row,
  SPACE,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { type KxtUnholdRequest, kxtCancelUnholdRequestMutation } from '../../core/api/kxtHolding';
import { kxtFormat, UNHOLD_TERMS } from '../../utils/kxtFormat';

/**
 * Taken from the request type, so a change of the id's type there reaches the modal, the opener
 * and the list item.
 */
type RequestId = KxtUnholdRequest['id'];

/**
 * Needs only the id. The list refreshes through the queries that the cancel mutation names in its
 * `changes`, so nothing is handed back to the caller.
 */
function ConfirmUnholdRequestCancelationModal({
  onReject,
  onResolve,
  payload: { id },
}: ModalProps<{ id: RequestId }>) {
  // Unlike the unhold confirmation, this one passes no `onDone`, so the function has to resolve
  // the modal itself once the request has succeeded.
  const cancel = async () => {
    // A rejection here skips both the toast and `onResolve`, so the modal isn't resolved as if the
    // request had been cancelled.
    await mutationExecute(kxtCancelUnholdRequestMutation(), { id });
    toastSuccessShow(t('kxt.unhold.cancel.done'));
    onResolve();
  };
  return (
    <ModalConfirmResult
      action={{ whereToLook: t('kxt.boost.whereToLook') }}
      closeText={t('kxt.unhold.cancel.keep')}
      confirmText={t('kxt.unhold.cancel.confirm')}
      onClose={onReject}
      onConfirm={cancel}
      testID="ConfirmUnholdRequestCancelationModal"
      text={t('kxt.unhold.cancel.text', UNHOLD_TERMS)}
      title={t('kxt.unhold.cancel.title')}
    />
  );
}

/**
 * Has the shape that `onDeletePress` expects. The promise is dropped, so a caller learns neither
 * of a confirmation nor of a refusal.
 */
export function tokenUnholdQueueOnDeleteClick(id: RequestId): void {
  void modalPresent(ConfirmUnholdRequestCancelationModal, { id });
}

type KxtUnholdRequestListItemProps = {
  /** Leaves out the room under the card. */
  isLast: boolean;
  /**
   * Receives the id of this row's request. The row doesn't remove itself; it goes when the list no
   * longer contains it.
   */
  onDeletePress: (id: RequestId) => void;
  unholdRequest: KxtUnholdRequest;
};

/**
 * The release time is optional: without it there is no subtitle and the row shows just the amount.
 */
export function KxtUnholdRequestListItem({
  isLast,
  onDeletePress,
  unholdRequest: { amount, id, releaseAt },
}: KxtUnholdRequestListItemProps) {
  // Applied to the formatted amount only, so the return date stays readable when balances are
  // hidden.
  const { maybeHide } = useBalanceHidden();
  return (
    <Row.Container style={!isLast && { marginBottom: SPACE.s }} testID="KxtUnholdRequest">
      <Row>
        <Row.TextBlock
          subTitle={releaseAt && t('kxt.unhold.returns', { date: dateFormatSeconds(releaseAt) })}
          title={maybeHide(kxtFormat(amount))}
        />
        <ButtonIcon
          accessibilityLabel={t('kxt.unhold.cancel.confirm')}
          Icon={X}
          onPress={() => onDeletePress(id)}
          testID="KxtUnholdRequest/delete"
        />
      </Row>
    </Row.Container>
  );
}
