/*
 * Charges a card fee in a currency the user picks from the main balance, or in euros brought in
 * from the phone's wallet. The outer sheet waits for both the cost and the balances, then mounts
 * `Payment`, which holds the choice and the two actions. A direct payment goes straight to the
 * caller's `charge`; a top-up first waits for the euros and then runs the same payment. The result
 * of `charge` resolves the sheet, and its failure is reported before the sheet rejects.
 */
import { type ReactNode, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { PlatformPayButton } from '#/features/payment/components/PlatformPayButton';
import { actionErrorMarkShown, actionErrorReport } from '#/shared/action/actionErrorReport';
import { useAction } from '#/shared/action/useAction';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useUser } from '#/shared/api/core/session/useUser';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { isZeroBalance } from '#/shared/currency/balance/balanceAmount';
import { balanceMainSpendable } from '#/shared/currency/balance/balanceMain';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  CURRENCY_EUR,
  CURRENCY_STABLE,
  CURRENCY_USDC,
} from '#/shared/currency/core/currencyConstants';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  ButtonSimple,
  CurrencyIcon,
  Loader,
  LoadFailed,
  Modal,
  SPACE,
  Styles,
  TabRadio,
  Text,
  useRemoveInsetsScrollView,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useFormatEquivalent } from '#/shared/localization/useFormatEquivalent';
import { Decimal } from '#/shared/other/decimal';
import { CryptoCardFeeRow } from './CryptoCardFeeRow';
import {
  type CryptoCardCost,
  cryptoCardOrderCurrencyList,
  cryptoCardOrderShouldShowPlatformPay,
  cryptoCardPriceFormat,
} from './feeRules';
import { useCryptoCardTopUp } from './useCryptoCardTopUp';

type TabProps = Pick<ViewProps, 'style'> & { currency: string; disabled?: boolean };

/**
 * A selectable currency with its live spendable balance, which passes through `maybeHide` so that
 * hidden balances stay hidden.
 */
function CryptoCardOrderCurrencyTab({ currency, disabled, style }: TabProps) {
  const { maybeHide } = useBalanceHidden();
  const image = useCurrencyMeta(currency).data?.image;
  const amount = balanceMainSpendable(useQueryRealtime(balanceMainQuery()).data?.[currency]);
  return (
    <TabRadio
      disabled={disabled}
      style={[styles.tab, style]}
      testID={`PayWith/${currency}`}
      value={currency}
    >
      <CurrencyIcon style={styles.coin} url={image} />
      <TabRadio.TextBlock
        subTitle={maybeHide(formatAmount(amount, { currency }))}
        title={currency}
      />
    </TabRadio>
  );
}

/**
 * `isPlatformPay` is true only for the charge that follows a top-up, and the currency is then
 * euros.
 */
export type CryptoCardCharge = { currency: string; isPlatformPay: boolean };

type FeeModalProps<Result> = {
  /** Rows above the total. */
  children?: ReactNode;
  charge: (charge: CryptoCardCharge) => Promise<Result>;
  /**
   * Receives the error of a failed charge, and nothing when a top-up lacks its billing details.
   */
  onReject: (error?: unknown) => void;
  onResolve: (result: Result) => void;
  /**
   * Shown as a toast once a top-up's deposit is sent, while the euros are still awaited.
   */
  processingText: string;
  testID: string;
  text?: string;
  title: string;
  whereToLook: string;
};

type CostProps = {
  /** None while it loads. */
  cost: CryptoCardCost | undefined;
  /** Given when the cost couldn't be loaded. */
  onCostRetry?: () => unknown;
};

/** Takes a card fee from the main balance. It tells a failed charge, then rejects with it. */
export function CryptoCardFeeModal<Result>(props: FeeModalProps<Result> & CostProps) {
  const { cost, onCostRetry, onReject, testID, title } = props;
  const balance = useQueryRealtime(balanceMainQuery());
  // A failed cost comes before failed balances, and a balance error counts only while there is no
  // cached data. With no retry to offer, the loader stays.
  const retry = onCostRetry ?? (balance.isError && !balance.data ? balance.refetch : undefined);
  // One sheet for every state, so that it doesn't open anew when the price has come.
  // It can be left while a top-up is on its way, which may take minutes.
  const [isCharging, setIsCharging] = useState(false);
  // Closing is barred once a charge starts. `isCharging` is never reset, since a charge ends by
  // resolving or rejecting the sheet.
  return (
    <Modal allowToClose={!isCharging} isConfirmation onClose={onReject} testID={testID}>
      {cost && balance.data ? (
        <Payment {...props} cost={cost} onChargeStart={() => setIsCharging(true)} />
      ) : (
        <Modal.Content contentContainerStyle={styles.content}>
          <Modal.Title>{title}</Modal.Title>
          {retry ? (
            <LoadFailed onRetry={retry} title={t('cryptoCard.fee.failed')} />
          ) : (
            <Loader size={24} style={styles.loader} />
          )}
        </Modal.Content>
      )}
    </Modal>
  );
}

type PaymentProps<Result> = FeeModalProps<Result> & {
  cost: CryptoCardCost;
  onChargeStart: () => void;
};

/**
 * Mounted only when cost and balances exist, so the first `currencies[0]` is picked from loaded
 * holdings and not from an empty balance.
 */
function Payment<Result>(props: PaymentProps<Result>) {
  const { charge, children, cost, onReject, onResolve, text, title, whereToLook } = props;
  const user = useUser().data;
  const balance = useQueryRealtime(balanceMainQuery()).data;
  const reach = useRemoveInsetsScrollView({
    horizontal: true,
    noHorizontal: true,
    replaceWithPadding: true,
  });
  const currencies = cryptoCardOrderCurrencyList(user, balance, cost);
  // The first choice stays while balances move: nobody pays with a coin that changed under the finger.
  const [chosen, setChosen] = useState(currencies[0]);
  // A chosen currency that leaves the list becomes undefined instead of being replaced. With a
  // cost of 10 EUR, euros falling from 10 to 9 leave no tab selected, and the pay button does
  // nothing until there is a selection again.
  const currency = currencies.find((each) => each === chosen);
  const { equivalentGetRate, equivalentShouldShow, formatAsEquivalent } =
    useFormatEquivalent(currency);
  const rate = equivalentGetRate(cost.costCurrency ?? '');
  // The cost in the chosen currency: 10 at a rate of 1.1 gives 11. Without a positive rate it
  // stays undefined, not zero.
  const needed = rate > 0 ? new Decimal(cost.cost).mul(rate).toFixed() : undefined;
  // An empty balance blocks payment only for a fee above zero, so a free one passes. A balance
  // that is merely too small doesn't disable the button; it is left to `BalanceGapAlert`.
  const hasNone =
    new Decimal(cost.cost).gt(0) &&
    isZeroBalance(currency && balanceMainSpendable(balance?.[currency]));

  // Locks the sheet first, then charges. The failure handler is the second argument of `then`, so
  // it answers for `charge` alone and not for `onResolve`. The error is marked as shown before it
  // is handed on, so the mark is there when `onReject` gets it.
  const payment = useAction((paid: CryptoCardCharge) => {
    props.onChargeStart();
    return charge(paid).then(onResolve, (error) => {
      actionErrorReport(error, { whereToLook });
      actionErrorMarkShown(error);
      onReject(error);
    });
  });
  // `onCovered` passes euros explicitly, because `setChosen` takes effect only on the next render.
  // It returns the payment's promise, which keeps the top-up pending until the charge ends.
  const topUp = useCryptoCardTopUp({
    cost,
    onBillingMissing: () => onReject(),
    onCovered: () => {
      setChosen(CURRENCY_EUR);
      return payment.run({ currency: CURRENCY_EUR, isPlatformPay: true });
    },
    processingText: props.processingText,
  });

  // Both are pending during a top-up's charge; the spinner then belongs to the wallet button.
  const isBusy = payment.isPending || topUp.isPending;
  const price = cryptoCardPriceFormat(cost.cost, cost.costCurrency);
  const isTold = price !== FORMAT_MISSING;
  // A running top-up keeps its button: once the euros arrive nothing is missing, and the rule
  // alone would remove it in the middle of the charge.
  const hasTopUp =
    topUp.isPending || cryptoCardOrderShouldShowPlatformPay(user, balance, cost, CURRENCY_EUR);
  // Two decimals suit these two; other coins get eight, since a small amount such as 0.0001 would
  // read as zero with two.
  const prec = currency === CURRENCY_STABLE || currency === CURRENCY_USDC ? 2 : 8;
  const worth = formatAsEquivalent(cost.cost, {
    currency: cost.costCurrency,
    currencyIsShown: true,
    exact: false,
    prec,
  });

  return (
    <>
      <Modal.Content contentContainerStyle={styles.content}>
        <Modal.Title>{title}</Modal.Title>
        {text && <Text>{text}</Text>}
        <View style={styles.bill}>
          {children}
          <CryptoCardFeeRow
            isTotal
            testID="FeeTotal"
            title={t('cryptoCard.fee.total')}
            value={price}
          />
        </View>
        <Text variant="h5">{t('cryptoCard.fee.payWith')}</Text>
        <TabRadio.Container
          {...reach}
          onValueChange={setChosen}
          selectedValue={currency ?? ''}
          size="xl"
        >
          {currencies.map((each) => (
            <CryptoCardOrderCurrencyTab currency={each} disabled={isBusy} key={each} />
          ))}
        </TabRadio.Container>
        <Text testID="FeeWorth" variant="body-s">
          {isTold && currency && cost.costCurrency && equivalentShouldShow(cost.costCurrency)
            ? t('cryptoCard.fee.worth', { worth })
            : t(`cryptoCard.fee.${isTold ? 'source' : 'untold'}`)}
        </Text>
        {currency && (
          <BalanceGapAlert
            amount={needed}
            balance={BALANCE_PAYERS.card}
            isEstimate
            isPending={isBusy}
            ticker={currency}
          />
        )}
      </Modal.Content>
      <Modal.ButtonContainer question={price}>
        <ButtonSimple
          disabled={hasNone || topUp.isPending}
          loading={payment.isPending && !topUp.isPending}
          onPress={() => currency && payment.run({ currency, isPlatformPay: false })}
          testID="FeePay"
          text={isTold ? t('cryptoCard.fee.pay', { price }) : t('cryptoCard.fee.payUntold')}
        />
        {hasTopUp && topUp.amount && (
          <>
            <PlatformPayButton loading={topUp.isPending} onPress={() => !isBusy && topUp.run()} />
            <Text style={styles.note} variant="body-s">
              {t('cryptoCard.fee.topUp', {
                amount: cryptoCardPriceFormat(topUp.amount, CURRENCY_EUR),
              })}
            </Text>
          </>
        )}
      </Modal.ButtonContainer>
    </>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.s, paddingBottom: SPACE.s },
  bill: { gap: SPACE.s, marginBottom: SPACE.l, marginTop: SPACE.xs },
  tab: { flexBasis: 'auto', flexGrow: 0 },
  coin: { height: 24, width: 24 },
  note: { textAlign: 'center' },
  loader: { alignSelf: 'center', marginVertical: 96 },
});
