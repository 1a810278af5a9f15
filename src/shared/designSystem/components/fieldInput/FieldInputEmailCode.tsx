/*
 * Presets the paste field for a six-character one-time code. The spread comes last, so a caller's
 * property replaces any of these defaults.
 */
import { useCodeAwaited } from '#/shared/action/codeAwaited';
import { FieldInputPaste, type FieldInputPasteProps } from './FieldInputPaste';

/** The code that the exchange sent by e-mail. */
export function FieldInputEmailCode(props: FieldInputPasteProps) {
  useCodeAwaited();
  return (
    <FieldInputPaste
      autoComplete="one-time-code"
      keyboardType="number-pad"
      maxLength={6}
      size="l"
      testID="FieldInputEmailCode"
      {...props}
    />
  );
}
