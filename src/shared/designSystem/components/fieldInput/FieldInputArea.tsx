import type { ReactNode } from 'react';
import { Styles } from '../../core/style/Styles';
import { FieldBody } from '../field/FieldBody';
import { FieldContainer } from '../field/FieldContainer';
import { FieldError } from '../field/FieldError';
import { FieldInput } from '../field/FieldInput';
import { FieldHeading } from './FieldHeading';
import type { FieldTextInputProps } from './fieldProps';

export type FieldInputAreaProps = FieldTextInputProps & {
  /** Stands under the error line, such as a character counter. */
  children?: ReactNode;
};

/** A field of several lines, which grows with its text. */
export function FieldInputArea({
  children,
  disabled,
  error,
  label,
  size,
  style,
  ...input
}: FieldInputAreaProps) {
  return (
    <FieldContainer disabled={disabled} error={error} size={size} style={style}>
      <FieldHeading label={label} />
      <FieldBody style={fieldAreaStyles.body}>
        <FieldInput multiline {...input} style={fieldAreaStyles.input} />
      </FieldBody>
      <FieldError />
      {children}
    </FieldContainer>
  );
}

export const fieldAreaStyles = Styles.create({
  body: { paddingVertical: 12 },
  // Text areas of browsers keep their height unless they are told to follow their content.
  input: { height: 'auto', textAlignVertical: 'top', fieldSizing: 'content' } as object,
});
