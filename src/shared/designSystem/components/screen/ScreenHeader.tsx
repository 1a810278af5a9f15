/*
 * Draws an area above the body and registers it with the screen, which then stops telling the
 * content that it is overlaid. The area takes over the header's height as its own padding.
 */
import { type ReactNode, use } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { RemoveInsets } from '../insets/RemoveInsets';
import { ScreenHeaderContext } from './ScreenContext';
import { useHeaderOverlayHeight } from './useHeaderOverlayHeight';
import { useScreenRegister } from './useScreenRegister';

type ScreenHeaderProps = { children?: ReactNode; style?: StyleProp<ViewStyle> };

/** An area above the body of a screen; with one, the navigation header overlays nothing. */
export function ScreenHeader({ children, style }: ScreenHeaderProps) {
  // Its presence, not `isHeaderOverlay`, selects the padding below: registering turns that flag
  // off, while the navigation header still lies over this area. Null means there is nothing to
  // register or clear.
  const setHeaderCount = use(ScreenHeaderContext);
  const headerHeight = useHeaderOverlayHeight();
  useScreenRegister(setHeaderCount);
  return (
    <RemoveInsets noHorizontal replaceWithPadding style={[{ alignSelf: 'stretch' }, style]}>
      <View
        style={setHeaderCount ? { flex: 0, paddingTop: headerHeight } : { display: 'contents' }}
      >
        {children}
      </View>
    </RemoveInsets>
  );
}
