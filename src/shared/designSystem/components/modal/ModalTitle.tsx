import { useContext } from 'react';
import { Text, type TextProps } from '../text/Text';
import { ModalTitleIdContext } from './ModalTitleIdContext';

/** The heading of a sheet; screen readers call the sheet by it. */
export function ModalTitle({ style, ...props }: TextProps) {
  const id = useContext(ModalTitleIdContext);
  return (
    <Text
      accessibilityRole="header"
      id={id}
      variant="h2"
      {...props}
      style={[{ marginBottom: 8 }, style]}
    />
  );
}
