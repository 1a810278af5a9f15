import { HeaderHeightContext, HeaderShownContext } from '@react-navigation/elements';
import { type ReactNode, useContext, useMemo, useState } from 'react';
import { useDerivedValue } from 'react-native-reanimated';
import { keyboardHeightAnimated } from '#/shared/designSystem/components/screen/keyboardHeightAnimated';
import { Screen } from '#/shared/designSystem/components/screen/Screen';
import {
  ScreenContext,
  ScreenOwnHeaderContext,
} from '#/shared/designSystem/components/screen/ScreenContext';
import { SCREEN_INSET_MIN } from '#/shared/designSystem/core/style/insets';
import { StyleScopeProvider } from '#/shared/designSystem/core/style/StyleScope';
import { NAVIGATION_LIQUID_GLASS } from '../core/navigationHeaderGlass';
import { ScreenRootElementProvider } from '../core/ScreenRootElementProvider';
import { useNavigationIsTransitioned } from '../core/useNavigationIsTransitioned';
import { useRoute } from '../core/useRoute';
import { useScreenInsets } from '../core/useScreenInsets';
import { NavigationErrorBoundary } from './NavigationErrorBoundary';

type StackScreenProps = {
  children: ReactNode;
  /** Called before a failed screen is tried again. */
  onReset?: () => void;
};

/** The shell that every screen of the app stands in. */
export function StackScreen({ children, onReset }: StackScreenProps) {
  const { name } = useRoute();
  const headerHeight = useContext(HeaderHeightContext);
  const isHeaderShown = useContext(HeaderShownContext);
  const [ownHeaderCount, setOwnHeaderCount] = useState(0);
  const hasOwnHeader = ownHeaderCount > 0;
  const isHeaderOverlay = NAVIGATION_LIQUID_GLASS && isHeaderShown && !hasOwnHeader;

  const insets = useScreenInsets(Boolean(headerHeight) && !hasOwnHeader);
  const { bottom } = insets;
  const isTransitioned = useNavigationIsTransitioned();
  const keyboardOffset = useDerivedValue(() =>
    isTransitioned.get()
      ? Math.max(keyboardHeightAnimated.get() + SCREEN_INSET_MIN - bottom, 0)
      : 0,
  );
  const screen = useMemo(
    () => ({ isHeaderOverlay, keyboardOffset }),
    [isHeaderOverlay, keyboardOffset],
  );

  return (
    <StyleScopeProvider insets={insets}>
      <ScreenContext value={screen}>
        <ScreenOwnHeaderContext value={setOwnHeaderCount}>
          <ScreenRootElementProvider>
            <NavigationErrorBoundary Screen={Screen} onReset={onReset} routeName={name}>
              {children}
            </NavigationErrorBoundary>
          </ScreenRootElementProvider>
        </ScreenOwnHeaderContext>
      </ScreenContext>
    </StyleScopeProvider>
  );
}
