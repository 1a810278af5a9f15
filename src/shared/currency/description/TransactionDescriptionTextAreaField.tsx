/*
 * Draws a form's multi-line field for the description of a transfer, with a hint and a character
 * count below it. The input gets transactionDescriptionSanitize as its reader of text and reports
 * changes to the form field. The value and errors of that field come back to set the count and to
 * replace the hint.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  FieldBody,
  FieldContainer,
  FieldHeading,
  FieldInput,
  type FormFieldProps,
  formErrorForField,
  SPACE,
  Styles,
  Text,
  useFormFieldAs,
} from '#/shared/designSystem';
import { fieldAreaStyles } from '#/shared/designSystem/components/fieldInput/FieldInputArea';
import { t } from '#/shared/localization/t';
import {
  TRANSACTION_DESCRIPTION_MIN_CHARS,
  transactionDescriptionSanitize,
} from './transactionDescription';

type TransactionDescriptionHintProps = { charCount: number; error?: string; maxLength: number };

/**
 * The error takes the place of the hint about the minimum, so the row holds one message beside the
 * count.
 */
function TransactionDescriptionHint({
  charCount,
  error,
  maxLength,
}: TransactionDescriptionHintProps) {
  // The same constant that transactionDescriptionIssue checks against, so the hint and the rule
  // name one number.
  const count = TRANSACTION_DESCRIPTION_MIN_CHARS;
  return (
    <View style={styles.hint}>
      <Text color={error ? 'conditionError' : 'textHint'} style={styles.message} variant="body-xs">
        {error ?? t('transactionDescription.field.minSymbols', { count })}
      </Text>
      <Text color="textHint" variant="body-xs">
        {`${charCount}/${maxLength}`}
      </Text>
    </View>
  );
}

type TransactionDescriptionTextAreaFieldProps<Values> = FormFieldProps<Values> & {
  label: string;
  placeholder?: string;
  /**
   * Used twice: passed to the input with the other props, and shown as the second number of the
   * count.
   */
  maxLength: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/**
 * Props not named here go on to FieldInput, which is how placeholder, maxLength and testID get
 * there; style goes to the outer container instead.
 */
export function TransactionDescriptionTextAreaField<Values>({
  form,
  label,
  name,
  style,
  ...input
}: TransactionDescriptionTextAreaFieldProps<Values>) {
  // The value may be undefined before anything is typed; the count is then 0.
  const field = useFormFieldAs<string | undefined, Values>({ form, name });
  const error = formErrorForField(field.errors);
  return (
    <FieldContainer error={error} size="l" style={style}>
      <FieldHeading label={label} />
      <FieldBody style={[fieldAreaStyles.body, styles.body]}>
        <FieldInput
          {...input}
          multiline
          onBlur={field.handleBlur}
          onChangeText={field.handleChange}
          style={fieldAreaStyles.input}
          textRead={transactionDescriptionSanitize}
          value={field.value}
        />
      </FieldBody>
      <TransactionDescriptionHint
        charCount={field.value?.length ?? 0}
        error={error}
        maxLength={input.maxLength}
      />
    </FieldContainer>
  );
}

/**
 * The message takes the width that the count leaves, so a long error wraps instead of pushing the
 * count out of the row.
 */
const styles = Styles.create({
  body: { alignItems: 'flex-start', flexGrow: 1, flexShrink: 1, minHeight: 100 },
  hint: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.s,
    justifyContent: 'space-between',
    marginTop: SPACE.xs,
  },
  message: { flex: 1 },
});
