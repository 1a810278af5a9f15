/*
 * Provides the two inputs particular to bank cards, the number and the CVV, together with the
 * CVV's check. Both attach to a form that the caller owns, under a field name of its choosing, and
 * hold no value themselves.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { useScreenshotSecureScreen } from '#/features/security/utils/screenshot/useScreenshotSecureScreen';
import {
  FieldBody,
  FieldContainer,
  FieldError,
  FieldHeading,
  FieldInput,
  FormFieldInputSimple,
  type FormFieldProps,
  formErrorForField,
  useFormFieldAs,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { BuyCryptoMethod } from '../../core/buyCryptoSettings';
import { BuyCryptoMethodIcon } from '../method/methodIcons';

type CardFieldProps<Values> = FormFieldProps<Values> & {
  style?: StyleProp<ViewStyle>;
  /**
   * The number's error gets this ID with `Error` appended: `AddCard/cardNumber` gives
   * `AddCard/cardNumberError`. Without an ID the error has none either.
   */
  testID?: string;
};

/** The card's number, behind the mark of its scheme. */
export function SavedCardFieldInput<Values>({ form, name, style, testID }: CardFieldProps<Values>) {
  useScreenshotSecureScreen();
  // `Values` is generic, so the field is read as an optional string; it feeds the input and the
  // icon alike.
  const field = useFormFieldAs<string | undefined, Values>({ form, name });
  return (
    <FieldContainer error={formErrorForField(field.errors)} size="l" style={style}>
      <FieldHeading label={t('savedCards.add.cardNumber')} />
      <FieldBody>
        <BuyCryptoMethodIcon cardNumber={field.value} method={BuyCryptoMethod.Checkout} />
        <FieldInput
          autoComplete="off"
          filter="cardNumber"
          inputMode="numeric"
          maxLength={19}
          onBlur={field.handleBlur}
          onChangeText={field.handleChange}
          placeholder={t('savedCards.add.cardNumberPlaceholder')}
          testID={testID}
          value={field.value}
        />
      </FieldBody>
      <FieldError testID={testID && `${testID}Error`} />
    </FieldContainer>
  );
}

/**
 * Accepts exactly three or four digits: `123` and `1234` pass, while `12`, `12a` and undefined,
 * read as an empty string, don't.
 */
export function cvvIsValid(cvv: string | undefined): boolean {
  return /^\d{3,4}$/.test(cvv ?? '');
}

/**
 * The caller's props come last, so its `testID` replaces the default when given.
 */
export function CardCvvField<Values>(props: CardFieldProps<Values>) {
  return (
    <FormFieldInputSimple
      autoComplete="off"
      filter="digits"
      inputMode="numeric"
      label={t('buyCrypto.confirm.cvv')}
      maxLength={4}
      placeholder="CVV"
      secureTextEntry
      size="l"
      testID="CardCvv"
      {...props}
    />
  );
}
