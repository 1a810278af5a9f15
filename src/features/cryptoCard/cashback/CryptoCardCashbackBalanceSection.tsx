/*
 * Shows the cashback an account has yet to claim, as an amount, a loader or a failure with a
 * retry. Once the balance is there, pressing its title hides or shows the amounts, and an
 * approximate payout stands below if there is one. Beneath that comes either the claim button or a
 * note on how much is still missing, depending on the amount left to reach. A claim runs as an
 * action, and its outcome is captured together with the balance shown.
 */
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { balanceStore } from '#/shared/currency/balance/balanceStore';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  ButtonPrimaryWhite,
  ButtonSimple,
  CurrencyIcon,
  Icon,
  Loader,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import {
  type CryptoCardCashbackBalance,
  cryptoCardCashbackBalanceQuery,
  cryptoCardCashbackClaimMutation,
} from '../core/api/cryptoCardCashback';
import {
  cryptoCardCaptureCashbackClaim,
  cryptoCardCaptureOutcome,
} from '../core/cryptoCardCapture';
import { CRYPTO_CARD_CASHBACK_CLAIM_MIN_EUR } from '../core/cryptoCardConstants';
import { cryptoCardTransactionAmountFormat } from '../core/cryptoCardTransactionRules';
import { useCryptoCardBalanceHidden } from '../core/useCryptoCardAmounts';
import { TOP_COLOR } from '../dashboard/dashboardLayout';

type OfAccount = { accountId: string };

/** What waits to be claimed, on the card's design. */
export function CryptoCardCashbackBalanceSection({ accountId }: OfAccount) {
  // Data goes before an error: if both are present, the amount stays and no failure is shown. The
  // loader is left for the case with neither.
  const {
    data: balance,
    isError,
    refetch,
  } = useQuery(cryptoCardCashbackBalanceQuery({ accountId }));
  return (
    <View style={styles.section}>
      {balance && <Balance accountId={accountId} balance={balance} />}
      {!balance && !isError && <Loader color="accentWhite" size={32} />}
      {!balance && isError && (
        <>
          <Text color="accentWhite">{t('cryptoCard.cashback.failed')}</Text>
          <ButtonSimple
            Button={ButtonPrimaryWhite}
            onPress={() => refetch()}
            style={styles.action}
            testID="Retry"
            text={t('cryptoCard.cashback.retry')}
          />
        </>
      )}
    </View>
  );
}

function Balance({ accountId, balance }: OfAccount & { balance: CryptoCardCashbackBalance }) {
  // Each amount drawn below has to pass through maybeHide, the one left to claim included, or it
  // would stay readable while the balance is hidden. The payout's currency and the claim minimum
  // are shown in any case.
  const { Icon: Eye, isBalanceHidden, maybeHide } = useCryptoCardBalanceHidden();
  // The amount left decides what stands at the bottom: "0" gives the claim button, "2.5" gives the
  // note that names 2.5 and the minimum. It is text, so it goes through Decimal for the
  // comparison.
  const { currency, leftToClaim, payout } = balance;
  // Needed only for the payout's icon. Hooks have to run on every render, so this one is called
  // without a currency too when there is no payout.
  const { data: paidIn } = useCurrencyMeta(payout?.currency);
  const title = t('cryptoCard.cashback.v2.balance.title');
  // Names what a press will do, not the present state: while the balance is hidden, the label says
  // show.
  const change = t(`cryptoCard.dashboard.balance.${isBalanceHidden ? 'show' : 'hide'}`);
  return (
    <>
      <Pressable
        accessibilityLabel={`${title}. ${change}`}
        accessibilityRole="button"
        onPress={() => balanceStore.getState().actions.toggleBalanceHidden()}
        style={styles.line}
        testID="BalanceHide"
      >
        <Text color={TOP_COLOR.quiet}>{title}</Text>
        <Icon color={TOP_COLOR.quiet} Icon={Eye} size={16} />
      </Pressable>
      <Text color="accentWhite" numberOfLines={1} testID="CashbackAmount" variant="accent-xl">
        {maybeHide(cryptoCardTransactionAmountFormat(balance))}
      </Text>
      {payout && (
        <View style={styles.line}>
          <CurrencyIcon size={16} url={paidIn?.image} />
          <Text color={TOP_COLOR.quiet}>
            {maybeHide(`≈ ${formatAmount(payout.amount, { currency: payout.currency, prec: 8 })}`)}{' '}
            {payout.currency}
          </Text>
        </View>
      )}
      {!new Decimal(leftToClaim).gt(0) ? (
        <CryptoCardCashbackClaimButton
          accountId={accountId}
          analyticsBalance={balance.amount}
          analyticsCurrency={payout?.currency ?? currency}
        />
      ) : (
        <View style={[styles.action, styles.leftToClaim]} testID="CashbackLeftToClaim">
          <Text color="accentWhite">
            {t('cryptoCard.cashback.v2.balance.left', {
              amount: maybeHide(
                cryptoCardTransactionAmountFormat({ amount: leftToClaim, currency }),
              ),
              min: CRYPTO_CARD_CASHBACK_CLAIM_MIN_EUR,
            })}
          </Text>
        </View>
      )}
    </>
  );
}

/**
 * The currency is that of the payout if there is one, otherwise that of the balance, which may be
 * null.
 */
type ClaimProps = OfAccount & { analyticsBalance: string; analyticsCurrency: string | null };

/**
 * The claim itself sends the account id alone. The other two props reach nothing but the capture,
 * so changing them doesn't change what is claimed.
 */
function CryptoCardCashbackClaimButton({
  accountId,
  analyticsBalance,
  analyticsCurrency,
}: ClaimProps) {
  // The capture wraps the mutation inside the action, so it gets the outcome of each run. The
  // balance and currency are written after the outcome's own fields and win if names clash.
  const claim = useAction(
    () =>
      cryptoCardCaptureOutcome(
        mutationExecute(cryptoCardCashbackClaimMutation(), accountId),
        (outcome) =>
          cryptoCardCaptureCashbackClaim({
            ...outcome,
            cashbackBalance: analyticsBalance,
            selectedCurrency: analyticsCurrency,
          }),
      ),
    { whereToLook: t('cryptoCard.cashback.v2.balance.whereToLook') },
  );
  // Follows the action's pending state, so the button shows that a claim is under way.
  return (
    <ButtonSimple
      Button={ButtonPrimaryWhite}
      loading={claim.isPending}
      onPress={() => claim.run()}
      style={styles.action}
      testID="CashbackBalanceClaim"
      text={t('cryptoCard.cashback.v2.balance.claim')}
    />
  );
}

/**
 * The section's minimum height holds for loader, failure and amount alike, which keeps the content
 * beneath from jumping much when one replaces another.
 */
const styles = Styles.create({
  section: { alignItems: 'center', minHeight: 212, justifyContent: 'center' },
  line: { alignItems: 'center', flexDirection: 'row', gap: 6, minHeight: 28 },
  action: { borderRadius: RADIUS.pill, minHeight: 44, marginTop: SPACE.l, paddingHorizontal: 24 },
  leftToClaim: { backgroundColor: TOP_COLOR.glass, justifyContent: 'center' },
});
