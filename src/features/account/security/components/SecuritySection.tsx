/*
 * Puts an upper-case caption above its children, with a small gap between them and a larger
 * padding on top.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { SPACE, Text } from '#/shared/designSystem';

/** Cards under a caption. */
export function SecuritySection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={{ gap: SPACE.s, paddingTop: SPACE.l }}>
      <Text variant="body-s">{title.toUpperCase()}</Text>
      {children}
    </View>
  );
}
