/*
 * Offers to reopen the current account, relying on the fee sheet for the price, the choice of
 * currency and the telling of failures. Its own part is to send the request and to choose the
 * closing toast from the account's status.
 */
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { type ModalProps, toastInfoShow, toastSuccessShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  type CryptoCardAccount,
  cryptoCardAccountsQuery,
  cryptoCardReactivateMutation,
} from '../core/api/cryptoCardAccounts';
import { cryptoCardFeesQuery } from '../core/api/cryptoCardService';
import { cryptoCardAccountStatusIsFinished } from '../core/cryptoCardAccountRules';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import { type CryptoCardCharge, CryptoCardFeeModal } from './CryptoCardFeeModal';

/** Reopens the current account for its fee. Success and failure are told here. */
export function CryptoCardReactivationModal({
  onReject,
  onResolve,
}: ModalProps<undefined, Partial<CryptoCardAccount>>) {
  const { account, currency: accountCurrency, provider } = useCryptoCardAccount();
  const { data: fees, isError, refetch } = useQuery(cryptoCardFeesQuery({ provider }));

  // Runs after the user confirms. A rejected request skips the toasts below and is told by
  // `CryptoCardFeeModal`.
  const charge = async ({ currency }: CryptoCardCharge) => {
    const accountId = account?.accountId;
    const answer = await mutationExecute(cryptoCardReactivateMutation(), { accountId, currency });
    const listed = queryGet(cryptoCardAccountsQuery())?.find(
      (each) => each.accountId === accountId,
    );
    // The answer's own status wins, and the cached account list fills in when it has none. An
    // unfinished or unknown status gets the neutral 'sent' toast, because success can't be claimed
    // yet.
    const status = answer.status ?? listed?.status;
    if (status && cryptoCardAccountStatusIsFinished(status)) {
      toastSuccessShow(t('cryptoCard.reactivationModal.toast.success'));
    } else toastInfoShow(t('cryptoCard.reactivationModal.toast.sent'));
    return answer;
  };

  // The error is dropped in `onReject`, as the fee sheet has already told it. Until `fees` arrive
  // the cost is undefined, which keeps that sheet on its loader, or on a retry after an error.
  return (
    <CryptoCardFeeModal
      charge={charge}
      cost={fees && { cost: fees.reactivation, costCurrency: fees.currency }}
      onCostRetry={isError ? refetch : undefined}
      onReject={() => onReject()}
      onResolve={onResolve}
      processingText={t('cryptoCard.reactivationModal.toast.processing')}
      testID="CryptoCardReactivationModal"
      text={t('cryptoCard.reactivationModal.text', { currency: accountCurrency })}
      title={t('cryptoCard.reactivationModal.title')}
      whereToLook={t('cryptoCard.reactivationModal.whereToLook')}
    />
  );
}
