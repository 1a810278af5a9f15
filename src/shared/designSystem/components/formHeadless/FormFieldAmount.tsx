import type { StyleProp, ViewStyle } from 'react-native';
import { t } from '#/shared/localization/t';
import type { Decimal } from '#/shared/other/decimal';
import { FieldMaxButton } from '../fieldInput/FieldMaxButton';
import { FormFieldInputSimple } from './FormFieldInputSimple';
import type { FormFieldName, FormFieldProps, FormFieldValue } from './formTypes';

type FormFieldAmountProps<Values> = FormFieldProps<Values> & {
  /** "Amount" when absent. */
  label?: string;
  /** All that there is; nothing while that isn't known. */
  max: Decimal | undefined;
  maxPrec?: number;
  style?: StyleProp<ViewStyle>;
  testID: string;
};

/** An amount to type, or to fill with all that there is. */
export function FormFieldAmount<Values>({ label, max, ...props }: FormFieldAmountProps<Values>) {
  const { form, name, testID } = props;
  const fill = (amount: string) =>
    form.setFieldValue(name, amount as FormFieldValue<Values, FormFieldName<Values>>);
  return (
    <FormFieldInputSimple
      {...props}
      filter="decimal"
      label={label ?? t('global.amount')}
      placeholder="0"
      size="l"
    >
      <FieldMaxButton
        disabled={!max?.gt(0)}
        onPress={() => max && fill(max.toFixed())}
        testID={`${testID}/max`}
      />
    </FormFieldInputSimple>
  );
}
