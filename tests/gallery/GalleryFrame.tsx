import type { ReactNode } from 'react';
import { View } from 'react-native';

/** Gives a sheet the providers that a screen of the app has. */
export function GalleryFrame({
  theme,
  children,
}: {
  theme: 'dark' | 'light';
  children: ReactNode;
}) {
  return (
    <View style={{ flex: 1, backgroundColor: theme === 'dark' ? '#000' : '#fff' }}>{children}</View>
  );
}
