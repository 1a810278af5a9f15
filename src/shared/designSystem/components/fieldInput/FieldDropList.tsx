/*
 * Shows the owner's current choice, or a placeholder, in a row that ends in a chevron. It keeps no
 * state: onPress goes to the body, and a new choice appears once the owner passes another value.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import type { ReactNode } from 'react';
import { FieldBody } from '../field/FieldBody';
import { FieldContainer, type FieldContainerProps } from '../field/FieldContainer';
import { FieldError } from '../field/FieldError';
import { FieldIcon } from '../field/FieldIcon';
import { FieldText } from '../field/FieldText';
import { FieldHeading } from './FieldHeading';

export type FieldDropListProps = FieldContainerProps & {
  /** Stands before the value: an icon, a flag, a picture. */
  children?: ReactNode;
  label?: ReactNode;
  /** Opens the picker. */
  onPress?: () => void;
  placeholder?: string;
  value?: string;
  willNeverError?: boolean;
};

/** A field that shows a choice and opens its picker. */
export function FieldDropList({
  children,
  label,
  onPress,
  placeholder,
  value,
  willNeverError = false,
  ...props
}: FieldDropListProps) {
  // An empty string counts as a value, so it hides the placeholder. Without a value the hint
  // colour overrides the one FieldText picks for `primary`; with one, no colour is passed at all,
  // which leaves FieldText free to grey a disabled field.
  const hasValue = value !== undefined && value !== null;
  return (
    <FieldContainer {...props}>
      <FieldHeading label={label} />
      <FieldBody onPress={onPress}>
        {children}
        <FieldText
          adjustsFontSizeToFit
          minimumFontScale={0.8}
          primary
          {...(!hasValue && { color: 'textHint' })}
          testID="FieldDropListValue"
        >
          {value ?? placeholder ?? ' '}
        </FieldText>
        <FieldIcon Icon={ChevronDown} />
      </FieldBody>
      {!willNeverError && <FieldError />}
    </FieldContainer>
  );
}
