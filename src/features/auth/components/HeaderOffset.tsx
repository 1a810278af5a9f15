/*
 * Fills its parent and pads the top by the navigation header's height, or by zero without one; the
 * caller's style comes last and wins.
 */
import { use } from 'react';
import { View, type ViewProps } from 'react-native';
import { HeaderHeightContext } from '#/shared/navigation/core/headerContexts';

/** The free space below the navigation header. */
export function HeaderOffset({ style, ...props }: ViewProps) {
  const paddingTop = use(HeaderHeightContext) ?? 0;
  return <View {...props} style={[{ flex: 1, paddingTop }, style]} />;
}
