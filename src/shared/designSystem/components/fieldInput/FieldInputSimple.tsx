/*
 * Lays out the plain labelled text field: an optional icon, the input, then whatever the caller
 * puts after it, with an error line below unless that is turned off.
 */
import type { ReactNode } from 'react';
import { FieldBody } from '../field/FieldBody';
import { FieldContainer } from '../field/FieldContainer';
import { FieldError } from '../field/FieldError';
import { FieldIcon } from '../field/FieldIcon';
import { FieldInput } from '../field/FieldInput';
import type { IconDrawing } from '../icon/Icon';
import { FieldHeading } from './FieldHeading';
import type { FieldTextInputProps } from './fieldProps';

export type FieldInputSimpleProps = FieldTextInputProps & {
  IconLeft?: IconDrawing;
  /** Stands after the input: a ticker, a button. */
  children?: ReactNode;
  /** Leaves out the error line. */
  willNeverError?: boolean;
};

export function FieldInputSimple({
  IconLeft,
  children,
  disabled,
  error,
  label,
  size,
  style,
  testID,
  willNeverError = false,
  ...input
}: FieldInputSimpleProps) {
  // The error line's test ID derives from the input's: `Cycles` gives `CyclesError`. Without a
  // `testID` both stay undefined, rather than the line being called `undefinedError`.
  return (
    <FieldContainer disabled={disabled} error={error} size={size} style={style}>
      <FieldHeading label={label} />
      <FieldBody>
        {IconLeft && <FieldIcon Icon={IconLeft} />}
        <FieldInput testID={testID} {...input} />
        {children}
      </FieldBody>
      {!willNeverError && <FieldError testID={testID && `${testID}Error`} />}
    </FieldContainer>
  );
}
