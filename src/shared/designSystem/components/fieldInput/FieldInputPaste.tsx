/*
 * Builds a labelled field with a paste button beside its input. The caller's `testID` marks the
 * container, while the inner input has a fixed one that the spread can't replace.
 */
import { copiedCodeRead } from '#/shared/other/core/copiedCodeRead';
import { FieldBody } from '../field/FieldBody';
import { FieldButtonPaste } from '../field/FieldButtonPaste';
import { FieldContainer } from '../field/FieldContainer';
import { FieldError } from '../field/FieldError';
import { FieldInput } from '../field/FieldInput';
import { FieldHeading } from './FieldHeading';
import type { FieldTextInputProps } from './fieldProps';

export type FieldInputPasteProps = FieldTextInputProps & {
  /** Told after a pasted text is in the field. */
  onPaste?: () => void;
};

export function FieldInputPaste({
  disabled,
  error,
  label,
  onPaste,
  size,
  style,
  testID,
  ...input
}: FieldInputPasteProps) {
  // `textRead` stands before the spread, so `copiedCodeRead` is a default that a caller may
  // replace.
  return (
    <FieldContainer disabled={disabled} error={error} size={size} style={style} testID={testID}>
      <FieldHeading label={label} />
      <FieldBody>
        <FieldInput
          autoCapitalize="none"
          textRead={copiedCodeRead}
          {...input}
          testID="FieldInput"
        />
        <FieldButtonPaste onPress={onPaste} />
      </FieldBody>
      <FieldError />
    </FieldContainer>
  );
}
