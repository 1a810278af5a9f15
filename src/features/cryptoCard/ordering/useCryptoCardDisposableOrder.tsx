/*
 * Orders a disposable card in exchange for an existing one. The order itself happens in a lazily
 * loaded confirm modal; a card that can still pay gets a warning modal first, whose confirm button
 * opens that same order modal and hands its result back to the caller.
 */
import {
  ModalConfirmResult,
  type ModalProps,
  modalLazy,
  modalPresent,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { CryptoCardIssued } from '../core/api/cryptoCardOrders';
import type { CryptoCardRecord } from '../core/api/cryptoCards';
import { cryptoCardMayPay } from '../core/cryptoCardRules';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';

const ConfirmModal = modalLazy(() =>
  import('./CryptoCardOrderConfirmModal').then((m) => m.CryptoCardOrderConfirmModal),
);

/**
 * Stays open under the order modal and settles with it: an issued card resolves this one too, and
 * a rejection there rejects it.
 */
function CryptoCardDisposableReplaceModal({
  onReject,
  onResolve,
  payload: { onConfirm },
}: ModalProps<{ onConfirm: () => Promise<CryptoCardIssued> }, CryptoCardIssued>) {
  return (
    <ModalConfirmResult
      confirmTestID="Order"
      confirmText={t('cryptoCard.disposableReplaceModal.order')}
      onClose={onReject}
      onConfirm={() => onConfirm().then(onResolve, onReject)}
      testID="CryptoCardDisposableReplaceModal"
      text={t('cryptoCard.disposableReplaceModal.text')}
      title={t('cryptoCard.disposableReplaceModal.title')}
    />
  );
}

/** Gives the function that buys a disposable card in the place of `card`, and leads to the new one. */
export function useCryptoCardDisposableOrder() {
  const accountId = useCryptoCardAccount().account?.accountId;
  return async (card: CryptoCardRecord): Promise<CryptoCardIssued | undefined> => {
    // Without an account no modal opens, so callers must expect undefined.
    if (!accountId) return undefined;
    const onConfirm = () => modalPresent(ConfirmModal, { accountId, disposableId: card.id });
    // Only a card that can still pay is lost by being replaced.
    if (!cryptoCardMayPay(card)) return onConfirm();
    return modalPresent(CryptoCardDisposableReplaceModal, { onConfirm });
  };
}
