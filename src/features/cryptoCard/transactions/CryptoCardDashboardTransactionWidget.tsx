/*
 * Shows the latest card transactions of the current account in a dashboard widget, with pending
 * 3DS approvals above them. The outer component finds the account and frames the content, and the
 * inner one loads the list and draws its rows or the empty, failed or loading state. A preview
 * passes `disabled`, which takes away the press, the approvals and the rows' own reactions, yet
 * the transactions are still loaded.
 */
import { View } from 'react-native';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { Loader, LoadFailed } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { CryptoCard3DSPendingRows } from '../approvals/CryptoCard3DSPendingRows';
import { cryptoCardTransactionListQuery } from '../core/api/cryptoCardTransactions';
import {
  CRYPTO_CARD_DASHBOARD_TRANSACTION_LIMIT,
  CryptoCardDashboardWidgetType,
} from '../core/cryptoCardConstants';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import { CryptoCardWidgetFrame, type CryptoCardWidgetProps } from '../widgets/widgetFrame';
import {
  CRYPTO_CARD_TRANSACTION_CELL_HEIGHT,
  CryptoCardTransactionCell,
  CryptoCardTransactionEmpty,
} from './transactionRows';

type WidgetProps = CryptoCardWidgetProps & {
  /** Where the widget is only previewed. */
  disabled?: boolean;
  transactionsToShow?: number;
};

/** The current account's latest transactions. */
export function CryptoCardDashboardTransactionWidget({
  disabled,
  transactionsToShow = CRYPTO_CARD_DASHBOARD_TRANSACTION_LIMIT,
  ...frame
}: WidgetProps) {
  const navigation = useNavigation();
  const accountId = useCryptoCardAccount().account?.accountId;
  // Without an account not even the frame is drawn. The list query sits in a component of its own,
  // so it runs only with an account ID.
  if (!accountId) return null;
  return (
    <CryptoCardWidgetFrame
      {...frame}
      onPress={disabled ? undefined : () => navigation.navigate('CryptoCardTransaction', {})}
      title={t('cryptoCard.dashboard.transaction.title')}
      type={CryptoCardDashboardWidgetType.Transactions}
    >
      {!disabled && <CryptoCard3DSPendingRows />}
      <Latest accountId={accountId} count={transactionsToShow} disabled={disabled} />
    </CryptoCardWidgetFrame>
  );
}

type LatestProps = { accountId: string; count: number; disabled?: boolean };

function Latest({ accountId, count, disabled }: LatestProps) {
  const { data, isError, refetch } = useQueryInfinite(
    cryptoCardTransactionListQuery({ accountId }),
    {
      select: pagesFlat,
    },
  );
  // Has to come before the check below, since an empty array is truthy and would draw no rows and
  // no message.
  if (data?.length === 0) return <CryptoCardTransactionEmpty />;
  // Data goes before the error, so rows already loaded stay visible when a later request fails.
  if (data) {
    return data
      .slice(0, count)
      .map((each) => (
        <CryptoCardTransactionCell key={each.id} data={each} disabled={disabled} withDate />
      ));
  }
  if (isError) return <LoadFailed onRetry={refetch} title={t('cryptoCard.transaction.failed')} />;
  // Holds the place of a full list, so the widget doesn't grow when it arrives: a count of 3
  // reserves three cell heights.
  const height = count * CRYPTO_CARD_TRANSACTION_CELL_HEIGHT;
  return (
    <View style={{ alignItems: 'center', height, justifyContent: 'center' }}>
      <Loader size={32} />
    </View>
  );
}
