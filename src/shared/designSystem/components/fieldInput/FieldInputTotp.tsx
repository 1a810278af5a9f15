import { useCodeAwaited } from '#/shared/action/codeAwaited';
import { FieldInputPaste, type FieldInputPasteProps } from './FieldInputPaste';

/** The code of the user's authenticator app. */
export function FieldInputTotp(props: FieldInputPasteProps) {
  useCodeAwaited();
  return (
    <FieldInputPaste
      autoCapitalize="none"
      autoComplete="one-time-code"
      autoCorrect={false}
      filter="digits"
      keyboardType="number-pad"
      maxLength={6}
      size="l"
      testID="FieldInputTotp"
      {...props}
    />
  );
}
