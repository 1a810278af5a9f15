/*
 * Shows one affiliate payment: a header with the total, then a card for each transaction in it.
 * The payment arrives whole in the route's params and is passed down as props, so nothing here
 * fetches it. What is looked up separately is the currency's picture and whether balances are
 * hidden. Each card also leads to support, with the ids of both the transaction and its payment.
 */
import { View } from 'react-native';
import { SupportTransactionHelpButton } from '#/features/support/components/transactionHelp';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  BadgeSimple,
  BadgeSuccess,
  ButtonInfo,
  Card,
  CurrencyIcon,
  HistoryRowCopy,
  modalPresent,
  RowSimple,
  Screen,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { AffiliateGate } from '../components/affiliateStates';
import { AffiliateInfoModal } from '../components/GridRowItem';
import { Line } from '../components/Line';
import type { AffiliatePaymentRecord, AffiliateTransaction } from '../core/api/affiliatePayments';
import { useWorthFormat } from '../utils/affiliateFormat';

/**
 * The success badge is fixed and belongs to the payment as a whole. A status that can differ is
 * shown with each transaction.
 */
function AffiliatePaymentsDetailsHeader({ payment }: { payment: AffiliatePaymentRecord }) {
  const worthFormat = useWorthFormat();
  // Called on a press, so the modal's texts are translated at that moment rather than on each
  // render.
  const explain = () =>
    modalPresent(AffiliateInfoModal, {
      title: t('affiliate.payments.infoModal.header'),
      description: t('affiliate.payments.infoModal.description'),
    });
  // The total stays on one line and shrinks to fit, so a long amount does not push the info button
  // onto another row.
  return (
    <View style={{ alignItems: 'center', gap: SPACE.xs, paddingBottom: SPACE.m }}>
      <Text.Heading variant="body">
        {`${t('affiliate.payments.bonusTitle')}${payment.id}`}
      </Text.Heading>
      <Line gap={SPACE.s} style={{ maxWidth: '100%' }}>
        <Text adjustsFontSizeToFit numberOfLines={1} variant="h2">
          {worthFormat(payment.total)}
        </Text>
        <ButtonInfo onPress={explain} testID="Info" />
      </Line>
      <Line>
        <BadgeSimple Badge={BadgeSuccess} text={t('history.status.success')} />
      </Line>
    </View>
  );
}

/**
 * The status becomes part of a translation key, so a status of 'success' is looked up as
 * history.status.success. A new status needs an entry there before it can be shown in words.
 */
function AffiliateTransactionDetailsTable({ transaction }: { transaction: AffiliateTransaction }) {
  const { maybeHide } = useBalanceHidden();
  const { amount, currency, externalId, status } = transaction;
  // The amount is formatted first, with a precision of 8, and then goes through maybeHide, so the
  // hidden balance setting applies to this row too.
  return (
    <View>
      <RowSimple
        testID="TransactionAmount"
        text={maybeHide(formatMoney(amount, currency, { prec: 8 }))}
        title={t('affiliate.payments.amount')}
      />
      <RowSimple text={t(`history.status.${status}`)} title={t('affiliate.status')} />
      <HistoryRowCopy text={externalId} title={t('affiliate.payments.transactionId')} />
    </View>
  );
}

type DetailsItemProps = { paymentId: string; transaction: AffiliateTransaction };

/**
 * The payment's id comes along as a prop because the support request names it as the parent of the
 * transaction.
 */
function AffiliatePaymentsDetailsItem({ paymentId, transaction }: DetailsItemProps) {
  const { createdAt, currency, externalId } = transaction;
  // Undefined until the currency's details are loaded. The card does not wait for them: the icon
  // goes without a url, and the currency is written out beside it in any case.
  const meta = useCurrencyMeta(currency).data;
  // The id given to support is the same externalId that the table offers for copying, so the user
  // and support speak of the same transaction.
  return (
    <Card style={{ gap: SPACE.s }}>
      <Line gap={SPACE.s}>
        <CurrencyIcon size={24} url={meta?.image} />
        <Text color="textHead" style={{ flex: 1 }} variant="body-l">
          {currency}
        </Text>
        <Text color="textHead" variant="body-l">
          {dateFormatSeconds(createdAt)}
        </Text>
      </Line>
      <AffiliateTransactionDetailsTable transaction={transaction} />
      <SupportTransactionHelpButton
        style={{ alignSelf: 'center' }}
        transaction={{
          id: externalId,
          parentId: String(paymentId),
          type: SupportTransactionType.AffiliatePayment,
        }}
      />
    </Card>
  );
}

/** One day's payment, currency by currency. */
export function AffiliatePaymentDetailsScreen() {
  // The route's name doubles as the test id, so renaming the route changes what tests have to look
  // for.
  const { name, params } = useRoute<'AffiliatePaymentDetails'>();
  // This is the payment as it was when the screen was opened. It does not follow later changes,
  // and the content offers no refresh.
  const { payment } = params;
  // Without a list of transactions the header stands alone. The externalId is the key of each
  // card, so it must be unique within a payment.
  return (
    <AffiliateGate>
      <Screen testID={name}>
        <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
          <AffiliatePaymentsDetailsHeader payment={payment} />
          {payment.transactions?.map((transaction) => (
            <AffiliatePaymentsDetailsItem
              key={transaction.externalId}
              paymentId={payment.id}
              transaction={transaction}
            />
          ))}
        </Screen.Content>
      </Screen>
    </AffiliateGate>
  );
}
