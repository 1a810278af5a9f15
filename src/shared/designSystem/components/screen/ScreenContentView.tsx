/*
 * Fills a screen with a body that brings its own scrolling, placed below an overlaid header by
 * padding. `ScreenBelowHeader` then clears the flag for the subtree, so that nested parts don't
 * leave the header's height free a second time.
 */
import { use } from 'react';
import { View, type ViewStyle } from 'react-native';
import { RemoveInsets, type RemoveInsetsProps } from '../insets/RemoveInsets';
import { ScreenBelowHeader } from './ScreenBelowHeader';
import { ScreenContext } from './ScreenContext';
import { useHeaderOverlayHeight } from './useHeaderOverlayHeight';

const transparentForLayout: ViewStyle = { display: 'contents' };

/** The body of a screen that doesn't scroll as a whole. */
export function ScreenContentView({ style, ...props }: RemoveInsetsProps) {
  const isHeaderOverlay = use(ScreenContext)?.isHeaderOverlay;
  const headerHeight = useHeaderOverlayHeight();
  // The outer view stays in both cases, since removing it would remount the body and lose its
  // state.
  return (
    <View style={isHeaderOverlay ? { flex: 1, paddingTop: headerHeight } : transparentForLayout}>
      <ScreenBelowHeader>
        <RemoveInsets
          noBottom
          noHorizontal
          replaceWithPadding
          {...props}
          style={[{ flex: 1 }, style]}
        />
      </ScreenBelowHeader>
    </View>
  );
}
