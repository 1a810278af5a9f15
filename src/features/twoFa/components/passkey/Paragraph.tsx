/*
 * Stacks an icon, a title and a description; the TOTP introduction in `TotpEnable` shows its steps
 * with it.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { SPACE, Text } from '#/shared/designSystem';

type ParagraphProps = {
  /**
   * A finished element, so the caller picks its size and colour.
   */
  Icon: ReactNode;
  title: string;
  description: string;
  style?: StyleProp<ViewStyle>;
};

/** One reason for having a passkey. */
export function Paragraph({ Icon, description, style, title }: ParagraphProps) {
  return (
    <View style={[{ gap: SPACE.s }, style]}>
      {Icon}
      <Text variant="h4-marketing">{title}</Text>
      <Text variant="body">{description}</Text>
    </View>
  );
}
