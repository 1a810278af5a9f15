/*
 * Shows one card transaction in full: amount, status, merchant, money rows and ways to block the
 * merchant or get help. The lookup searches all of the user's card accounts, since the route
 * carries only the transaction's ID, and returns the owning account along with the record. It also
 * waits for that account's block list, because a blocked merchant changes the layout. From there
 * the record is passed down, and the rows derive their figures through the shared transaction
 * rules.
 */
import Info from 'lucide-react-native/icons/info';
import { View } from 'react-native';
import { SupportTransactionHelpButton } from '#/features/support/components/transactionHelp';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { CryptoCardTransactionStatus } from '#/shared/api/core/enums/cryptoCardEnums';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { queryIsAwaited } from '#/shared/api/core/query/queryIsAwaited';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  ButtonPlainPrimary,
  HistoryRowCopy,
  modalPresent,
  Row,
  RowSimple,
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import {
  type CryptoCardBlockedMerchant,
  cryptoCardMerchantBlockListQuery,
} from '../core/api/cryptoCardControls';
import {
  CRYPTO_CARD_TRANSACTION_NOT_FOUND,
  type CryptoCardTransactionRecord,
  cryptoCardTransactionQuery,
} from '../core/api/cryptoCardTransactions';
import {
  CryptoCardCaptureSupportClickLocation,
  cryptoCardCaptureSupportClick,
} from '../core/cryptoCardCapture';
import { cryptoCardLastDigits } from '../core/cryptoCardLastDigits';
import {
  cryptoCardMerchantIsOf,
  cryptoCardTransactionAmountCharged,
  cryptoCardTransactionAmountTotal,
  cryptoCardTransactionFee,
  cryptoCardTransactionIsCancelled,
  cryptoCardTransactionSupportDetails,
} from '../core/cryptoCardTransactionRules';
import { useCryptoCardAccounts } from '../core/useCryptoCardAccount';
import { CryptoCardSettingsGroup } from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardServiceGate } from '../dashboard/CryptoCardGate';
import {
  CryptoCardCashbackInfoModal,
  CryptoCardTransactionCategoryBadge,
  CryptoCardTransactionDetailsMerchant,
  CryptoCardTransactionNotFound,
  CryptoCardTransactionRefundAlert,
  CryptoCardTransactionStatusBadge,
} from './CryptoCardTransactionDetailsMerchant';
import { CryptoCardMerchantBlockButton, CryptoCardMerchantUnblockAlert } from './merchantBlocking';
import { useCryptoCardAmountText } from './transactionRows';

type OfTransaction = { transaction: CryptoCardTransactionRecord };

export function CryptoCardTransactionDetailsScreen() {
  const { params } = useRoute<'CryptoCardTransactionDetails'>();
  // The account ID may be undefined here and the lookup goes ahead all the same. The shown account
  // only helps to guess the owner and doesn't limit the search.
  return (
    <CryptoCardServiceGate>
      {({ accountId }) => <Lookup id={params.id} shownAccountId={accountId} />}
    </CryptoCardServiceGate>
  );
}

function Lookup({ id, shownAccountId }: { id: string; shownAccountId: string | undefined }) {
  // The empty array makes `flatMap` drop accounts without an ID: IDs of "a", undefined and "b"
  // give "a" and "b". While the accounts load, the list is empty.
  const accounts = useCryptoCardAccounts().data?.flatMap(({ accountId }) => accountId || []) ?? [];
  // The data is a pair: the ID of the account that owns the transaction, then the transaction
  // itself.
  const { data, error, refetch } = useQuery(cryptoCardTransactionQuery({ accounts, id: { id } }));
  // Whether its merchant is blocked decides where the rest stands. It is most likely of the shown account.
  const accountId = data?.[0] ?? shownAccountId;
  // Starts with the shown account, so both requests can run side by side. If the owner turns out
  // to be "b" while "a" is shown, the query changes to "b" and its list is awaited in turn. With
  // no account known there is nothing to ask for, but the hook still has to be called, hence the
  // skipping config.
  const blockList = useQuery(
    accountId ? cryptoCardMerchantBlockListQuery({ accountId }) : queryConfigSkip(),
  );
  // Once there is data, `accountId` above is the owner's, so this list belongs to the same account
  // as the transaction.
  if (data && !queryIsAwaited(blockList)) {
    return <Details accountId={data[0]} blockList={blockList.data} transaction={data[1]} />;
  }
  // Covers two waits: the transaction is there but the block list isn't, or the transaction has
  // neither arrived nor failed. Past this line there is an error and no data.
  if (data || !error) return <ScreenStateLoading />;
  // Told apart by the message, as asking again wouldn't find it; the other failures offer a retry.
  if (error.message === CRYPTO_CARD_TRANSACTION_NOT_FOUND) return <CryptoCardTransactionNotFound />;
  return <ScreenStateFailed onRetry={refetch} title={t('cryptoCard.transactionDetails.failed')} />;
}

type DetailsProps = OfTransaction & {
  /**
   * The transaction's owner, which may differ from the account shown elsewhere. Blocking and the
   * refund notice have to act on this one.
   */
  accountId: string;
  /**
   * May be undefined even after the wait, and the merchant then counts as not blocked.
   */
  blockList: CryptoCardBlockedMerchant[] | undefined;
};

function Details({ accountId, blockList, transaction }: DetailsProps) {
  const { account, categoryLabel, createdAt, declineReason, id, refund, status } = transaction;
  const amountText = useCryptoCardAmountText(account.currency);
  // Decides between two places: a blocked merchant brings the alert with unblocking near the top,
  // any other the block button below the rows. Both test this one value, so they can't appear
  // together.
  const blocked = blockList?.find((merchant) => cryptoCardMerchantIsOf(merchant, transaction));
  return (
    <Screen testID="CryptoCardTransactionDetails">
      <Screen.Content contentContainerStyle={styles.content} withRefresh>
        <View style={styles.summary}>
          <Text
            color="textHead"
            style={cryptoCardTransactionIsCancelled(transaction) && styles.struck}
            testID="TransactionAmount"
            variant="h1"
          >
            {amountText(cryptoCardTransactionAmountTotal(transaction).amount)}
          </Text>
          <Text>
            {dateFormatWithMask(dateFromSeconds(createdAt), { mask: 'D MMM YYYY, HH:mm' })}
          </Text>
          <View>
            <CryptoCardTransactionStatusBadge status={status} />
          </View>
          {declineReason && (
            <Text color="textHead">
              {t(`cryptoCard.transactionDetails.reason.${declineReason}`)}
            </Text>
          )}
        </View>
        {blocked && <CryptoCardMerchantUnblockAlert accountId={accountId} merchant={blocked} />}
        {refund && <CryptoCardTransactionRefundAlert accountId={accountId} />}
        <CryptoCardSettingsGroup style={styles.merchant}>
          <CryptoCardTransactionDetailsMerchant
            category={categoryLabel}
            label={transaction.merchantName}
            style={styles.fill}
          />
          <View>
            <CryptoCardTransactionCategoryBadge category={categoryLabel} />
          </View>
        </CryptoCardSettingsGroup>
        <CryptoCardSettingsGroup>
          <MoneyRows transaction={transaction} />
          {transaction.maskedCardNumber && (
            <RowSimple
              text={`•••• ${cryptoCardLastDigits(transaction.maskedCardNumber)}`}
              title={t('cryptoCard.transactionDetails.card')}
            />
          )}
          {transaction.type && (
            <RowSimple
              text={t(`cryptoCard.transactionDetails.type.${transaction.type}`)}
              title={t('cryptoCard.transactionDetails.kind')}
            />
          )}
          <HistoryRowCopy text={id} title={t('cryptoCard.transactionDetails.id')} />
        </CryptoCardSettingsGroup>
        {!blocked && (
          <CryptoCardMerchantBlockButton accountId={accountId} transaction={transaction} />
        )}
        <SupportTransactionHelpButton
          onPress={() =>
            cryptoCardCaptureSupportClick({
              location: CryptoCardCaptureSupportClickLocation.TransactionDetails,
            })
          }
          style={styles.help}
          transaction={{
            details: cryptoCardTransactionSupportDetails(transaction),
            id,
            type: SupportTransactionType.ZephraCard,
          }}
        />
      </Screen.Content>
    </Screen>
  );
}

/**
 * Lists what was paid, with which coins and what came back. The amount, fee, refund and charged
 * rows come only with a fee or a refund; without either they would just repeat the headline
 * amount.
 */
function MoneyRows({ transaction }: OfTransaction) {
  const { maybeHide } = useBalanceHidden();
  const { account, refund } = transaction;
  const amountText = useCryptoCardAmountText(account.currency);
  const fee = cryptoCardTransactionFee(transaction);
  // A cancelled transaction shows zero as charged and nothing else, whatever amounts its record
  // still carries. The return has to stay below the hooks, so that their order holds if the status
  // changes.
  if (cryptoCardTransactionIsCancelled(transaction))
    return <RowSimple text={amountText('0')} title={t('cryptoCard.transactionDetails.charged')} />;

  // Up to eight decimals, since a small share of a coin would vanish at the usual two. A record
  // without `paidWith` gives no coins and so no row.
  const coins = (transaction.paidWith ?? []).map(({ amount, asset }) =>
    formatMoney(amount, asset, { prec: 8 }),
  );
  // The coins are joined into one text with a line each and hidden as a whole. The cashback row
  // tests for undefined only: a null cashback still gets its row, which then says why there is no
  // amount.
  return (
    <>
      {(fee || refund) && (
        <>
          <RowSimple
            text={amountText(account.amount)}
            title={t('cryptoCard.transactionDetails.amount')}
          />
          {fee && (
            <RowSimple
              text={amountText(fee.amount)}
              title={t('cryptoCard.transactionDetails.fee')}
            />
          )}
          {refund && (
            <RowSimple
              text={amountText(refund.amount)}
              title={t('cryptoCard.transactionDetails.refund')}
            />
          )}
          <RowSimple
            text={amountText(cryptoCardTransactionAmountCharged(transaction).amount)}
            title={t('cryptoCard.transactionDetails.charged')}
          />
        </>
      )}
      {coins.length > 0 && (
        <RowSimple
          testID="PaidWith"
          text={maybeHide(coins.join('\n'))}
          title={t('cryptoCard.transactionDetails.paidWith')}
        />
      )}
      {transaction.cashback !== undefined && <CashbackRow transaction={transaction} />}
    </>
  );
}

function CashbackRow({ transaction: { account, cashback, status } }: OfTransaction) {
  const { currency } = account;
  const amountText = useCryptoCardAmountText(currency);
  // Used only when there is no cashback: a pending transaction may still earn some, and for any
  // other status the text is that of none. Both words are the ends of translation keys.
  const unearned = status === CryptoCardTransactionStatus.Pending ? 'pending' : 'none';
  // The value is itself the button that opens the explanation, with or without an amount. The
  // modal gets the currency because it uses it to find the account's cashback screen.
  return (
    <Row>
      <Row.Item position="start">
        <Row.Title>{t('cryptoCard.transactionDetails.cashback.title')}</Row.Title>
      </Row.Item>
      <Row.Item position="end">
        <ButtonPlainPrimary
          onPress={() => void modalPresent(CryptoCardCashbackInfoModal, { currency })}
          testID="CashbackInfo"
        >
          <ButtonPlainPrimary.Text>
            {cashback
              ? `${amountText(cashback.amount)} · ${formatPercent(cashback.percent)}`
              : t(`cryptoCard.transactionDetails.cashback.${unearned}`)}
          </ButtonPlainPrimary.Text>
          <ButtonPlainPrimary.Icon Icon={Info} size={16} />
        </ButtonPlainPrimary>
      </Row.Item>
    </Row>
  );
}

/**
 * `fill` gives the merchant the width that the category badge beside it leaves over. `struck` is
 * for cancelled transactions, whose headline keeps the amount but crosses it out.
 */
const styles = Styles.create({
  content: { gap: SPACE.m },
  summary: { alignItems: 'center', gap: SPACE.s, paddingVertical: SPACE.m },
  struck: { textDecorationLine: 'line-through' },
  merchant: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, paddingVertical: SPACE.m },
  fill: { flex: 1 },
  help: { alignSelf: 'center' },
});
