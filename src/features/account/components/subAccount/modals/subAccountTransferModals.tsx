/*
 * Holds two pickers for moving funds between accounts, one for the currency and one for the
 * sub-account. Each only resolves with what was picked, a ticker or a userId, and moves nothing
 * itself. The payload of the first decides whose balances stand beside the currencies, and that of
 * the second which row is marked.
 */
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { CurrencyModal } from '#/shared/currency/components/CurrencyModal';
import { Loader, LoadFailed, Modal, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { subAccountBalanceQuery } from '../../../core/api/subAccount/subAccountFunds';
import { subAccountTransferList } from '../../../core/subAccount/SubAccount';
import { useSubAccountFind } from '../../../core/subAccount/useSubAccount';
import { SubAccountField } from '../SubAccountField';

/**
 * Wraps each amount in an object: { BTC: '1.5' } becomes { BTC: { amount: '1.5' } }. Defined
 * outside the component, it stays the same function between renders, so the query needn't run it
 * again for unchanged data.
 */
function amountsSelect(balances: Record<string, string>) {
  return Object.fromEntries(
    Object.entries(balances).map(([ticker, amount]) => [ticker, { amount }]),
  );
}

/** Picks a ticker beside the balances of the sub-account with this `id`; null: the main account's. */
export function CurrencySelectModal({
  onReject,
  onResolve,
  payload: id,
}: ModalProps<string | null, string>) {
  // Hooks can't be called conditionally, so both queries are always set up, and this one is
  // enabled only for the main account.
  const main = useQueryRealtime(balanceMainQuery(), { enabled: id === null });
  const sub = useQuery(subAccountBalanceQuery({ id }), { select: amountsSelect });
  return (
    <CurrencyModal
      balance={id === null ? main : sub}
      onClose={onReject}
      onCurrencySelect={onResolve}
    />
  );
}

/** Picks the `userId` of a sub-account that funds can move to and from. */
export function SubAccountSelectModal({
  onReject,
  onResolve,
  payload: chosen,
}: ModalProps<string, string>) {
  // The accounts default to an empty list, so the modal can open at once, with the loader or the
  // failure standing where the rows would be.
  const { accounts = [], isError, isLoading, refetch } = useSubAccountFind();
  // The mark and the result go by userId, while the key is the id. The payload must be a userId
  // too, or no row would show as selected.
  return (
    <Modal onClose={onReject} testID="SubAccountSelectModal">
      <Modal.Content>
        <Modal.Title>{t('screen.subacc.transfer.choose')}</Modal.Title>
        <View role="radiogroup">
          {subAccountTransferList(accounts).map((account) => (
            <SubAccountField
              account={account}
              isSelected={account.userId === chosen}
              key={account.id}
              onPress={() => onResolve(account.userId)}
            />
          ))}
        </View>
        {isLoading && <Loader size={24} style={{ alignSelf: 'center' }} />}
        {isError && <LoadFailed onRetry={refetch} title={t('screen.subacc.list.failed')} />}
      </Modal.Content>
    </Modal>
  );
}
