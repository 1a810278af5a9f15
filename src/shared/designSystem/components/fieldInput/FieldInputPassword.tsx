/*
 * Frames the hidden input as a labelled field. The frame's properties go to the container, and
 * what is left, `testID` included, goes to the input.
 */
import type { ReactNode } from 'react';
import { FieldBody } from '../field/FieldBody';
import { FieldContainer } from '../field/FieldContainer';
import { FieldError } from '../field/FieldError';
import { FieldIcon } from '../field/FieldIcon';
import type { IconDrawing } from '../icon/Icon';
import { FieldHeading } from './FieldHeading';
import { FieldInputHidden } from './FieldInputHidden';
import type { FieldTextInputProps } from './fieldProps';

export type FieldInputPasswordProps = FieldTextInputProps & {
  IconLeft?: IconDrawing;
  /** What the password still needs; takes the place of the error line. */
  validation?: ReactNode;
};

export function FieldInputPassword({
  IconLeft,
  disabled,
  error,
  label,
  size,
  style,
  validation,
  ...input
}: FieldInputPasswordProps) {
  // Only a null or undefined `validation` brings the error line back; `false` leaves the place
  // under the input empty.
  return (
    <FieldContainer disabled={disabled} error={error} size={size} style={style}>
      <FieldHeading label={label} />
      <FieldBody>
        {IconLeft && <FieldIcon Icon={IconLeft} />}
        <FieldInputHidden {...input} />
      </FieldBody>
      {validation ?? <FieldError />}
    </FieldContainer>
  );
}
