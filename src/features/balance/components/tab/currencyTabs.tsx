// The views whose rows are currencies.
import type { UseQueryResult } from '@tanstack/react-query';
import { type ReactNode, useState } from 'react';
import { ConvertDustEntry } from '#/features/convert/components/dust/ConvertDustEntry';
import { KycDisabledModal } from '#/features/kyc/components/KycDisabledModal';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceCollateralQuery } from '#/shared/currency/balance/balanceCollateralQuery';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { balanceStore } from '#/shared/currency/balance/balanceStore';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import { currencyCacheGetValues } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import { LoadFailed, modalPresent, ResultSimple, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { type BalanceAmounts, type BalanceRow, balanceRowsMake } from '../../core/balanceRows';
import { BalanceViewType } from '../../core/balanceView';
import {
  BalanceBorrowAction,
  BalanceConvertAction,
  BalanceDepositAction,
  BalanceP2pAction,
  BalanceTransferAction,
  BalanceWithdrawAction,
} from '../actions/currencyActions';
import {
  BalanceHistoryAction,
  BalanceInstitutionalLoanAction,
  BalanceTradeAction,
} from '../actions/viewActions';
import { AssetBalance } from '../asset/AssetBalance';
import { BalanceList, BalanceTotalSection, FiltersSection } from './BalanceList';

/**
 * What is left of the row after the currency and the type are the amounts, passed on under the
 * names they already have. The type goes along to the details screen, so that it opens for the
 * view the user came from.
 */
function BalanceCell({ currency, type, ...amounts }: BalanceRow & { type: BalanceViewType }) {
  const navigation = useNavigation();
  const { delistedAt, ticker } = currency;
  return (
    <AssetBalance
      {...amounts}
      delistedAt={delistedAt}
      onPress={() => navigation.navigate('BalanceDetails', { ticker, type })}
      shouldHide
      testID={`BalanceCell-${ticker}`}
      ticker={ticker}
    />
  );
}

/**
 * Entry is the shape of one currency's balance, which differs between the queries. Each tab
 * supplies the record by ticker together with the function that reads its amounts, and the shared
 * component needs to know nothing else about it.
 */
type CurrencyTabProps<Entry> = {
  type: BalanceViewType;
  balances: UseQueryResult<Record<string, Entry>>;
  amountsOf: (entry: Entry, ticker: string) => BalanceAmounts;
  isOffered?: (currency: CurrencyMeta) => boolean;
  /** The action buttons. */
  children: ReactNode;
};

/**
 * Joins balances, currencies and rates into the rows of one view. The four tabs below differ in
 * their query, in how they read an entry, in which currencies they offer and in their buttons;
 * search, loading, failure and the history button are handled here.
 */
function CurrencyTab<Entry>({
  amountsOf,
  balances,
  children,
  isOffered,
  type,
}: CurrencyTabProps<Entry>) {
  const [search, setSearch] = useState('');
  // Read from the store that the checkbox of the filters writes to, so a press there renders the
  // rows anew.
  const hideZero = useStore(balanceStore, (state) => state.hideZero);
  const currencies = useQuery(currencyListQuery());
  // While the rates are still loading the rows are held back, so the list doesn't reorder under
  // the user's finger. Once they have failed, the rows are made with undefined rates.
  const rates = useQuery(currencyRatesQuery());

  // The rates decide the order; the amounts are worth showing without them too.
  const rows =
    balances.data && currencies.data && (rates.data || rates.isError)
      ? balanceRowsMake(currencyCacheGetValues(currencies.data), {
          // Rows are made from the currency list, not from the balances, so a currency the user
          // has never held is asked for too. It has no entry and counts as '0', a string like the
          // other amounts.
          amountsOf: (ticker) => {
            const entry = balances.data[ticker];
            return entry ? amountsOf(entry, ticker) : { value: '0' };
          },
          hideZero,
          isOffered,
          rates: rates.data,
          search,
        })
      : undefined;
  // A failure of the rates is left out of both the failure and its retry, since the rows can do
  // without them; the total section tells of it. The failure only gets seen while there are no
  // rows, so balances that loaded once outlast a failed refresh.
  return (
    <BalanceList
      empty={
        <ResultSimple
          text={t(`balance.list.empty.${type}`)}
          title={t('balance.list.empty.title')}
        />
      }
      failure={
        (balances.isError || currencies.isError) && (
          <LoadFailed
            onRetry={() => Promise.all([balances.refetch(), currencies.refetch()])}
            title={t('balance.failed')}
          />
        )
      }
      keyExtractor={({ currency }) => currency.ticker}
      renderItem={({ item }) => <BalanceCell {...item} type={type} />}
      rows={rows}
      search={search}
    >
      <BalanceTotalSection type={type}>
        {children}
        <BalanceHistoryAction type={type} />
      </BalanceTotalSection>
      {type === BalanceViewType.Main && <ConvertDustEntry />}
      <FiltersSection onSearchChange={setSearch} search={search} withHideZero />
    </BalanceList>
  );
}

/**
 * The value is the total of an entry, with the locked part given beside it and not subtracted. No
 * isOffered is passed, so this view sets no condition of its own on the currencies.
 */
export function BalanceTotalTab() {
  return (
    <CurrencyTab
      amountsOf={({ locked, total }) => ({ value: total, lockedValue: locked })}
      balances={useQueryRealtime(balanceTotalQuery())}
      type={BalanceViewType.Total}
    >
      <BalanceDepositAction />
      <BalanceWithdrawAction />
      <BalanceTransferAction type={BalanceViewType.Total} />
      <BalanceConvertAction />
    </CurrencyTab>
  );
}

/**
 * Here the value is the entry's amount, not a total, with the locked part beside it. This is also
 * the one view for which the shared component adds the entry for converting dust.
 */
export function BalanceMainTab() {
  return (
    <CurrencyTab
      amountsOf={({ amount, locked }) => ({ value: amount, lockedValue: locked })}
      balances={useQueryRealtime(balanceMainQuery())}
      type={BalanceViewType.Main}
    >
      <BalanceDepositAction />
      <BalanceWithdrawAction />
      <BalanceTransferAction type={BalanceViewType.Main} />
      <BalanceP2pAction />
    </CurrencyTab>
  );
}

/**
 * The part in orders or otherwise frozen is passed as freezeValue, not as lockedValue like in the
 * two views above. Currencies that can't be traded are not offered.
 */
export function BalanceSpotTab() {
  return (
    <CurrencyTab
      amountsOf={({ freeze, total }) => ({ value: total, freezeValue: freeze })}
      balances={useQueryRealtime(balanceSpotQuery())}
      isOffered={({ tradingEnabled }) => tradingEnabled}
      type={BalanceViewType.Spot}
    >
      <BalanceTradeAction type={BalanceViewType.Spot} />
      <BalanceTransferAction type={BalanceViewType.Spot} />
      <BalanceConvertAction />
    </CurrencyTab>
  );
}

/**
 * Combines two sources: the margin amount is a field of the same total balances that the first tab
 * uses, and the borrowed amount comes from the collateral. Fiat currencies are not offered.
 */
export function BalanceMarginTab() {
  const { institutionalLoan } = useAppFeatures();
  // Only a socket tells what is borrowed. The amounts can be asked for, as those of the sum above are.
  const { data: collateral } = useQueryRealtime(balanceCollateralQuery());
  // The borrowed amount is optional at each step. Before the collateral arrives, or for a ticker
  // without an entry in it, borrowValue is undefined and the row still shows its margin amount.
  // Only the balances decide about loading and failure, so a collateral that never comes doesn't
  // hold up the list. The loan button explains itself through a modal while its feature is
  // disabled.
  return (
    <CurrencyTab
      amountsOf={({ margin }, ticker) => ({
        value: margin,
        borrowValue: collateral?.[ticker]?.borrow,
      })}
      balances={useQueryRealtime(balanceTotalQuery())}
      isOffered={({ isFiat }) => !isFiat}
      type={BalanceViewType.Margin}
    >
      <BalanceTradeAction type={BalanceViewType.Margin} />
      <BalanceTransferAction type={BalanceViewType.Margin} />
      <BalanceBorrowAction />
      <BalanceInstitutionalLoanAction
        disabled={featureIsDisabled(institutionalLoan)}
        onDisabledPress={() => modalPresent(KycDisabledModal, { feature: 'institutionalLoan' })}
      />
    </CurrencyTab>
  );
}
