/*
 * Provides the amount field for token forms together with the validators that go with it. The form
 * keeps the amount as text, and the validators read it into a decimal before they compare. A form
 * should give the same maximum to both, so that the limit shown under the field is the one
 * enforced.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { InfoView } from '#/features/balance/components/transfer/transferControls';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { FormFieldAmount, type FormHandle, SPACE, Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { Decimal } from '#/shared/other/decimal';
import { KXT_DECIMALS, kxtAmountRead } from '../../core/holdRules';
import { kxtFormat } from '../../utils/kxtFormat';

type KxtAmountForm = { amount: string };

/** Too much is said at once; a missing amount only when the user submits. */
export function kxtAmountValidators(max: Decimal) {
  // The error is keyed by the field's name, which is how it ends up at the amount field; undefined
  // means that the value passes.
  const errorIf = (isWrong: boolean, message: string) =>
    isWrong ? { fields: { amount: message } } : undefined;
  // The limit itself is allowed: with a maximum of 10, entering 10 passes and 10.1 fails while
  // typing.
  return {
    onChange: ({ value }: { value: KxtAmountForm }) =>
      errorIf(kxtAmountRead(value.amount).gt(max), t('kxt.boost.form.tooMuch')),
    onSubmit: ({ value }: { value: KxtAmountForm }) =>
      errorIf(kxtAmountRead(value.amount).isZero(), t('kxt.boost.form.missing')),
  };
}

type KxtAmountFieldProps = {
  /** Stands beside the field. */
  children?: ReactNode;
  form: FormHandle<KxtAmountForm>;
  max: Decimal;
  maxLabel: string;
};

/**
 * Hiding balances affects only the line with the maximum below the field. The field still gets the
 * real figure as its limit.
 */
export function KxtAmountField({ children, form, max, maxLabel }: KxtAmountFieldProps) {
  const { maybeHide } = useBalanceHidden();
  return (
    <View>
      <View style={styles.line}>
        <FormFieldAmount
          form={form}
          label={t('kxt.boost.form.amount')}
          max={max}
          maxPrec={KXT_DECIMALS}
          name="amount"
          style={styles.field}
          testID="KxtAmount"
        />
        {children}
      </View>
      <InfoView name={maxLabel} value={maybeHide(kxtFormat(max))} />
    </View>
  );
}

const styles = Styles.create({
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  field: { flex: 1, minWidth: 0 },
});
