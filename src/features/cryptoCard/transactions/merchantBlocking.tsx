/*
 * Blocks and unblocks the merchant of a card payment. Blocking goes through a confirming modal
 * opened by a button, while unblocking runs at once from an alert or from whoever uses the hook.
 * Both send their request through `cryptoCardCaptureOutcome`, which gets the running request and a
 * callback that reports the outcome with its action and location.
 */
import Ban from 'lucide-react-native/icons/ban';
import type { ViewProps } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  AlertSimple,
  AlertWarning,
  ButtonDelete,
  ButtonSecondary,
  ButtonSimple,
  ModalConfirm,
  type ModalProps,
  modalPresent,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  type CryptoCardBlockedMerchant,
  cryptoCardMerchantBlockMutation,
  cryptoCardMerchantUnblockMutation,
} from '../core/api/cryptoCardControls';
import type { CryptoCardTransactionRecord } from '../core/api/cryptoCardTransactions';
import {
  cryptoCardCaptureMerchantUpdate,
  cryptoCardCaptureOutcome,
  CryptoCardCaptureMerchantUpdateLocation as Location,
} from '../core/cryptoCardCapture';

/** `accountId` is the account that holds the transaction, which need not be the current one. */
type OfTransaction = { accountId: string; transaction: CryptoCardTransactionRecord };
/**
 * Unblocking starts from a blocked merchant's entry, not from a transaction.
 */
type OfMerchant = { accountId: string; merchant: CryptoCardBlockedMerchant };
type Styled = Pick<ViewProps, 'style'>;

/**
 * Asks before blocking. Closing it calls `onReject`, and a finished block calls `onResolve`, so
 * whoever presents the modal can tell the two apart.
 */
function CryptoCardMerchantBlockModal({
  onReject,
  onResolve,
  payload: { accountId, location, transaction },
}: ModalProps<OfTransaction & { location: Location }>) {
  const name = transaction.merchantName;
  // The request names the transaction rather than the merchant. It starts when the user confirms,
  // and its promise is returned so that the modal can follow it.
  const block = () =>
    cryptoCardCaptureOutcome(
      mutationExecute(cryptoCardMerchantBlockMutation(), {
        accountId,
        transactionId: transaction.id,
      }),
      (outcome) => cryptoCardCaptureMerchantUpdate({ ...outcome, action: 'block', location }),
    );
  return (
    <ModalConfirm
      action={{
        whereToLook: t('cryptoCard.merchantBlockList.whereToLook'),
        // Wrapped so that the modal resolves without a value, whatever `onDone` is called with.
        onDone: () => onResolve(),
      }}
      Button={ButtonDelete}
      confirmText={t('cryptoCard.merchantBlockModal.confirm')}
      onClose={onReject}
      onConfirm={block}
      testID="CryptoCardMerchantBlockModal"
      text={t('cryptoCard.merchantBlockModal.text')}
      title={t('cryptoCard.merchantBlockModal.title', { name })}
    />
  );
}

/**
 * `style` is split off first, so `subject` holds just the account and the transaction that the
 * modal's payload needs.
 */
export function CryptoCardMerchantBlockButton({ style, ...subject }: OfTransaction & Styled) {
  const payload = { ...subject, location: Location.TransactionDetails };
  return (
    <ButtonSimple
      Button={ButtonSecondary}
      IconLeft={Ban}
      onPress={() => void modalPresent(CryptoCardMerchantBlockModal, payload)}
      style={style}
      testID="BlockMerchant"
      text={t('cryptoCard.transactionDetails.merchantBlock')}
    />
  );
}

/**
 * Gives an action for the caller to run, with its pending state. Unlike blocking it sends the
 * merchant's own id, and the caller names the location, so that reports from different places can
 * be told apart.
 */
export function useCryptoCardMerchantUnblock(
  { accountId, merchant }: OfMerchant,
  location: Location,
) {
  return useAction(
    () =>
      cryptoCardCaptureOutcome(
        mutationExecute(cryptoCardMerchantUnblockMutation(), {
          accountId,
          merchantId: merchant.merchantId,
        }),
        (outcome) => cryptoCardCaptureMerchantUpdate({ ...outcome, action: 'unblock', location }),
      ),
    { whereToLook: t('cryptoCard.merchantBlockList.whereToLook') },
  );
}

/**
 * Tells that the merchant is blocked and offers to undo it. A press unblocks without a further
 * question, and the button shows loading while the action is pending.
 */
export function CryptoCardMerchantUnblockAlert({ style, ...subject }: OfMerchant & Styled) {
  const unblock = useCryptoCardMerchantUnblock(subject, Location.TransactionDetails);
  const { name } = subject.merchant;
  return (
    <AlertSimple
      Icon={Ban}
      style={style}
      text={t('cryptoCard.transactionDetails.merchantUnblockAlert.text', { name })}
      title={t('cryptoCard.transactionDetails.merchantUnblockAlert.title', { name })}
    >
      <ButtonSimple
        Button={AlertWarning.Button}
        loading={unblock.isPending}
        onPress={() => unblock.run()}
        testID="UnblockMerchant"
        text={t('cryptoCard.transactionDetails.merchantUnblockAlert.unblock', { name })}
      />
    </AlertSimple>
  );
}
