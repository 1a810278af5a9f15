/*
 * Presets the paste field for a six-digit one-time code, with a `digits` filter that the e-mail
 * code's field doesn't set. Callers can override each default.
 */
import { useCodeAwaited } from '#/shared/action/codeAwaited';
import { FieldInputPaste, type FieldInputPasteProps } from './FieldInputPaste';

/** The code of the user's authenticator app. */
export function FieldInputTotp(props: FieldInputPasteProps) {
  useCodeAwaited();
  return (
    <FieldInputPaste
      autoComplete="one-time-code"
      filter="digits"
      keyboardType="number-pad"
      maxLength={6}
      size="l"
      testID="FieldInputTotp"
      {...props}
    />
  );
}
