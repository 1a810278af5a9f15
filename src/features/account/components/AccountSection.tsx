/*
 * Groups setting rows on one card, under a heading if a title is given. Without a title, as in the
 * tools section, the card stands alone and no gap is added above it.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Row, SPACE, Text } from '#/shared/designSystem';

/** Settings that belong together, on a card. */
export function AccountSection({ title, children }: { title?: string; children: ReactNode }) {
  return (
    <View style={{ gap: SPACE.s }}>
      {title && (
        <Text.Heading variant="body" style={{ paddingHorizontal: SPACE.l }}>
          {title}
        </Text.Heading>
      )}
      <Row.Container>{children}</Row.Container>
    </View>
  );
}
