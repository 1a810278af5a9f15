/*
 * Lets the user pick a currency to borrow, with collateral balances shown in the picker. A choice
 * is looked up in the currency list and checked before the modal resolves, so the caller gets a
 * ticker that has passed the borrowing check. Closing the picker rejects instead.
 */
import { BorrowRestrictedModal } from '#/features/balance/components/restricted/unavailableOperations';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceCollateralQuery } from '#/shared/currency/balance/balanceCollateralQuery';
import { balancesMap } from '#/shared/currency/balance/balancesMap';
import { CurrencyModal } from '#/shared/currency/components/CurrencyModal';
import { currencyCacheGetValues } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { type ModalProps, modalPresent } from '#/shared/designSystem';
import { currencyIsBorrowable } from '../../core/borrowFigures';

/** Resolves with a currency that can be borrowed; any other is explained, and the sheet stays. */
export function BorrowCurrencySelectModal({ onReject, onResolve }: ModalProps<undefined, string>) {
  // Undefined until the balances arrive; the guard below passes that on, so the picker opens
  // without waiting for them.
  const collateral = useQueryRealtime(balanceCollateralQuery()).data;
  const currencies = useQuery(currencyListQuery(), { select: currencyCacheGetValues }).data;
  // The lookup can come back empty, for one while the list is loading, so the check is made with
  // the ticker and a possibly undefined meta.
  const choose = (ticker: string) => {
    const meta = currencies?.find((each) => each.ticker === ticker);
    if (currencyIsBorrowable(ticker, meta)) onResolve(ticker);
    else void modalPresent(BorrowRestrictedModal, { ticker });
  };
  // The picker wants an object with an amount for each currency, so each collateral entry is
  // reduced to its balance.
  return (
    <CurrencyModal
      balance={{
        data: collateral && balancesMap(collateral, ({ balance }) => ({ amount: balance })),
      }}
      onClose={onReject}
      onCurrencySelect={choose}
    />
  );
}
