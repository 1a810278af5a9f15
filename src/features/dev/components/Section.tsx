/*
 * Puts a heading above one shared container, so that the rows passed as children read as a single
 * block.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Row, Text } from '#/shared/designSystem';

/** A titled group of rows. */
export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={{ gap: 8 }}>
      <Text.Heading>{title}</Text.Heading>
      <Row.Container backgroundColor="bg">{children}</Row.Container>
    </View>
  );
}
