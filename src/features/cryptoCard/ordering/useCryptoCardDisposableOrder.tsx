import {
  ModalConfirmResult,
  type ModalProps,
  modalLazy,
  modalPresent,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { noop } from '#/shared/other/core/noop';
import type { CryptoCardRecord } from '../core/api/cryptoCards';
import { cryptoCardIsUnusable } from '../core/cryptoCardRules';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';

const ConfirmModal = modalLazy(() =>
  import('./CryptoCardOrderConfirmModal').then((m) => m.CryptoCardOrderConfirmModal),
);

function CryptoCardDisposableReplaceModal({
  onReject,
  onResolve,
  payload: { onConfirm },
}: ModalProps<{ onConfirm: () => Promise<unknown> }>) {
  const { t } = useTranslation();
  return (
    <ModalConfirmResult
      confirmTestID="Order"
      confirmText={t('cryptoCard.disposableReplaceModal.order')}
      onClose={onReject}
      onConfirm={() => onConfirm().then(() => onResolve(), onReject)}
      testID="CryptoCardDisposableReplaceModal"
      text={t('cryptoCard.disposableReplaceModal.text')}
      title={t('cryptoCard.disposableReplaceModal.title')}
    />
  );
}

/**
 * Gives the function that buys a disposable card in the place of `card`. It tells failures itself,
 * and answers with the new card or with nothing.
 */
export function useCryptoCardDisposableOrder() {
  const accountId = useCryptoCardAccount().account?.accountId;
  return async (card: CryptoCardRecord): Promise<CryptoCardRecord | undefined> => {
    if (!accountId) return undefined;
    let issued: CryptoCardRecord | undefined;
    const onConfirm = async () => {
      issued = await modalPresent(ConfirmModal, { accountId, disposableId: card.id });
    };
    // Only a card that can still pay is lost by being replaced.
    await (cryptoCardIsUnusable(card)
      ? onConfirm()
      : modalPresent(CryptoCardDisposableReplaceModal, { onConfirm })
    ).catch(noop);
    return issued;
  };
}
