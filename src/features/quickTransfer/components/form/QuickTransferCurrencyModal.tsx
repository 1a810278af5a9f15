/*
 * Collects pieces used around the transfer form: the currency picker, an alert that leads to a
 * deposit, a warning about the limit and the send button. They keep no state of their own; the
 * picker reads its balances and currencies from queries, and the others work from their props.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { CurrencyModal } from '#/shared/currency/components/CurrencyModal';
import { currencyCacheGetValues } from '#/shared/currency/core/currencyCache';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import {
  AlertError,
  AlertSimple,
  AlertWarning,
  ButtonSimple,
  type ModalProps,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { getDepositLimitStatus } from '../../core/quickTransferForm';
import type { QuickTransferSettings } from '../../core/quickTransferRecords';
import { quickTransferCaptureTopupClick } from '../../utils/quickTransferCapture';

/**
 * Resolves with the ticker that was picked, which is what the currency field expects of its modal.
 */
export function QuickTransferCurrencyModal({ onReject, onResolve }: ModalProps<unknown, string>) {
  const balance = useQueryRealtime(balanceMainQuery());
  // flatMap filters and maps in one pass: a fiat entry gives an empty array and disappears, any
  // other gives its ticker. The picker therefore offers no fiat currency.
  const currencies = useQuery(currencyListQuery(), {
    select: (cache) =>
      currencyCacheGetValues(cache).flatMap(({ isFiat, ticker }) => (isFiat ? [] : [ticker])),
  });
  return (
    <CurrencyModal
      balance={balance}
      currencies={currencies}
      onClose={onReject}
      onCurrencySelect={onResolve}
      payer={BALANCE_PAYERS.quick_transfer}
    />
  );
}

export function QuickTransferDepositAlert({ onPress }: { onPress: () => void }) {
  return (
    <AlertSimple
      text={t('quickTransfer.depositAlert.text')}
      title={t('quickTransfer.depositAlert.title')}
    >
      <ButtonSimple
        Button={AlertWarning.Button}
        onPress={() => {
          // Captured before the handler runs, as that may lead away from this screen.
          quickTransferCaptureTopupClick({ button: 'topup' });
          onPress();
        }}
        testID="Balance"
        text={t('quickTransfer.depositAlert.topUpBalance')}
      />
    </AlertSimple>
  );
}

/** Shows only when the day's limit is near or reached. */
export function QuickTransferLimitAlert({ settings }: { settings: QuickTransferSettings }) {
  const status = getDepositLimitStatus(settings);
  if (status === 'none') return null;
  const format = (amount: Decimal.Value) => formatMoney(amount, CURRENCY_STABLE, { prec: 2 });
  // With a limit of 1000 and 900 reached, 100 is left. Decimal keeps the subtraction exact, and
  // rounding is left to the formatter. Both texts get the same two values, whichever of them the
  // translation uses.
  const left = new Decimal(settings.limit).minus(settings.reached);
  return (
    <AlertSimple
      Alert={status === 'exceeded' ? AlertError : AlertWarning}
      testID="QuickTransferLimit"
      text={t(`quickTransfer.limit.${status}.text`, {
        left: format(left),
        limit: format(settings.limit),
      })}
      title={t(`quickTransfer.limit.${status}.title`)}
    />
  );
}

type SendButtonProps = {
  disabled?: boolean;
  loading?: boolean;
  /**
   * The result is ignored, so a handler that returns a promise fits too.
   */
  onPress: () => unknown;
  style?: StyleProp<ViewStyle>;
};

/**
 * The caller's props are spread first, so they can't replace the test id or the label.
 */
export function QuickTransferSendButton({ onPress, ...props }: SendButtonProps) {
  return (
    <ButtonSimple
      {...props}
      onPress={() => void onPress()}
      testID="QuickTransferFormSend"
      text={t('quickTransfer.form.send')}
    />
  );
}
