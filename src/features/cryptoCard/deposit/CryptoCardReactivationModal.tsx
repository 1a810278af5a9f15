import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { type ModalProps, toastSuccessShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  type CryptoCardAccount,
  cryptoCardReactivateMutation,
} from '../core/api/cryptoCardAccounts';
import { cryptoCardFeesQuery } from '../core/api/cryptoCardService';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import { type CryptoCardCharge, CryptoCardFeeModal } from './CryptoCardFeeModal';

/** Reopens the current account for its fee. Success and failure are told here. */
export function CryptoCardReactivationModal({
  onReject,
  onResolve,
}: ModalProps<undefined, CryptoCardAccount>) {
  const { account, currency: accountCurrency, provider } = useCryptoCardAccount();
  const { data: fees, isError, refetch } = useQuery(cryptoCardFeesQuery({ provider }));

  const charge = async ({ currency }: CryptoCardCharge) => {
    const request = { accountId: account?.accountId, currency };
    const reopened = await mutationExecute(cryptoCardReactivateMutation(), request);
    toastSuccessShow(t('cryptoCard.reactivationModal.toast.success'));
    return reopened;
  };

  return (
    <CryptoCardFeeModal
      charge={charge}
      cost={fees && { cost: fees.reactivation, costCurrency: fees.currency }}
      onCostRetry={isError ? refetch : undefined}
      onReject={onReject}
      onResolve={onResolve}
      processingText={t('cryptoCard.reactivationModal.toast.processing')}
      testID="CryptoCardReactivationModal"
      text={t('cryptoCard.reactivationModal.text', { currency: accountCurrency })}
      title={t('cryptoCard.reactivationModal.title')}
      whereToLook={t('cryptoCard.reactivationModal.whereToLook')}
    />
  );
}
