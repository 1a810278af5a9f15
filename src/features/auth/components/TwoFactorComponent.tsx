/*
 * Shows the heading and the code field, and watches the field so that a complete code is reported
 * without a button press. The effect also runs for a new onSuccess, and the ref then tells it that
 * the code is an old one.
 */
import { useEffect, useRef } from 'react';
import { type FieldValues, useWatch } from 'react-hook-form';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { FieldFormInputTotp, type SchemaFieldProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AuthHeading } from './AuthHeading';

const CODE_LENGTH = 6;

type TwoFactorComponentProps<Values extends FieldValues> = SchemaFieldProps<Values> & {
  autoFocus?: boolean;
  /** Called with each complete code. */
  onSuccess?: () => unknown;
  style?: StyleProp<ViewStyle>;
};

/** Asks for the code of the authenticator app. */
export function TwoFactorComponent<Values extends FieldValues>({
  autoFocus = true,
  control,
  name,
  onSuccess,
  style,
}: TwoFactorComponentProps<Values>) {
  const code: string | undefined = useWatch({ control, name });
  const codeSeen = useRef<string>(undefined);

  useEffect(() => {
    // Without this a complete code would be reported again with each new onSuccess. "123456"
    // counts once; deleting the last digit and typing it again counts twice, since "12345" was
    // seen in between.
    if (code === codeSeen.current) return;
    codeSeen.current = code;
    if (code?.length === CODE_LENGTH) onSuccess?.();
  }, [code, onSuccess]);

  return (
    <View style={[{ gap: 16 }, style]}>
      <AuthHeading subTitle="twoFactor.description" title="twoFactor.title" />
      <FieldFormInputTotp
        autoFocus={autoFocus}
        control={control}
        label={t('twoFactor.enterCode')}
        name={name}
      />
    </View>
  );
}
