import { use } from 'react';
import { Text, type TextProps } from '../text/Text';
import { ModalTitleIdContext } from './ModalTitleIdContext';

/** The heading of a sheet; screen readers call the sheet by it. */
export function ModalTitle({ style, ...props }: TextProps) {
  const id = use(ModalTitleIdContext);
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
