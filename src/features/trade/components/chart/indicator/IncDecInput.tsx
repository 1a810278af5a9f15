/*
 * Joins a decimal text field with a minus and a plus button. Typing goes through the form input
 * and presses through handleChange, both bound to the same control and name, so either way of
 * editing shows in the other. The field holds text; a Decimal is made from it on each render and
 * written back as text after a step.
 */
import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import type { FieldValues } from 'react-hook-form';
import type { StyleProp, ViewStyle } from 'react-native';
import {
  ButtonIcon,
  ButtonPlain,
  Field,
  type FieldFormInputProps,
  useSchemaField,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';

/**
 * The style goes to the whole field; what is left over goes to the input, where a passed filter
 * replaces "decimal".
 */
type IncDecInputProps<Values extends FieldValues> = Omit<FieldFormInputProps<Values>, 'style'> & {
  label?: string;
  /** The minus button stops here. */
  min?: number;
  style?: StyleProp<ViewStyle>;
};

/** A number to type, or to change in steps of one. */
export function IncDecInput<Values extends FieldValues>({
  control,
  label,
  min = Number.NEGATIVE_INFINITY,
  name,
  style,
  testID,
  ...props
}: IncDecInputProps<Values>) {
  const { error, handleChange, value } = useSchemaField<string, Values>({ control, name });
  // Text that gives no number counts as 0, so plus then leads to 1.
  const number = convertDecimal(value) ?? new Decimal(0);
  const step = (change: number) => {
    // A step that would land below min is dropped. With min 1, 2.5 goes to 1.5 and stops there.
    // Typed text is not held to min here.
    const next = number.plus(change);
    if (next.greaterThanOrEqualTo(min)) handleChange(next.toFixed());
  };
  return (
    <Field error={error?.message} size="l" style={style} testID={testID}>
      {label && <Field.Label>{label}</Field.Label>}
      <Field.Body>
        <Field.FormInput control={control} filter="decimal" name={name} {...props} />
        <ButtonIcon
          accessibilityLabel={t('indicatorSettings.less')}
          Button={ButtonPlain}
          disabled={number.minus(1).lessThan(min)}
          Icon={Minus}
          onPress={() => step(-1)}
          testID="Decrement"
        />
        <ButtonIcon
          accessibilityLabel={t('indicatorSettings.more')}
          Button={ButtonPlain}
          Icon={Plus}
          onPress={() => step(1)}
          testID="Increment"
        />
      </Field.Body>
      {error && <Field.Error />}
    </Field>
  );
}
