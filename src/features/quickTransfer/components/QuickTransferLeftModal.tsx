/*
 * Warns of an unfinished transfer, naming its amount and receiver, and offers to open it or leave
 * it for later. Opening resolves the modal and goes to the details by the transfer's `id`; closing
 * rejects it.
 */
import {
  ButtonSimple,
  Modal,
  type ModalProps,
  ModalResult,
  ResultWarning,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { QuickTransferTransactionRecord } from '../core/quickTransferRecords';

/** Tells of a transfer that the app was closed over, which is neither sent nor cancelled. */
export function QuickTransferLeftModal({
  onReject,
  onResolve,
  payload: { amount, currency, id, receiver },
}: ModalProps<QuickTransferTransactionRecord>) {
  const navigation = useNavigation();
  // Neither sends nor cancels the transfer: the details screen is given just the `id`, and the
  // record in the payload isn't passed on.
  const open = () => {
    // The modal is answered before the navigation, so whoever waits for it gets a resolve, not the
    // reject of a closed modal.
    onResolve();
    navigation.navigate('QuickTransferTransactionDetails', { id });
  };
  return (
    <ModalResult
      onClose={onReject}
      testID="QuickTransferLeftModal"
      Result={ResultWarning}
      text={t('quickTransfer.left.text', {
        amount: formatMoney(amount, currency),
        name: receiver,
      })}
      title={t('quickTransfer.left.title')}
    >
      <ButtonSimple
        onPress={open}
        testID="QuickTransferLeftOpen"
        text={t('quickTransfer.left.open')}
      />
      <Modal.ButtonClose title={t('quickTransfer.left.later')} />
    </ModalResult>
  );
}
