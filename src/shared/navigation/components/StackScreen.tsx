/*
 * Wraps a screen's content in the contexts it relies on: insets, header overlay, keyboard offset,
 * root element and error boundary. Header height and visibility come from the navigator through
 * context, while the content can report a header of its own through ScreenOwnHeaderContext. That
 * report flows back up into the insets and the overlay flag. The error boundary stands innermost,
 * so what replaces a failed screen still has all these contexts.
 */
import { type ReactNode, use, useMemo, useState } from 'react';
import { keyboardHeight } from '#/shared/designSystem/components/screen/keyboardHeight';
import { Screen } from '#/shared/designSystem/components/screen/Screen';
import {
  ScreenContext,
  ScreenOwnHeaderContext,
} from '#/shared/designSystem/components/screen/ScreenContext';
import { SCREEN_INSET_MIN } from '#/shared/designSystem/core/style/insets';
import { StyleScopeProvider } from '#/shared/designSystem/core/style/StyleScope';
import { liveFrom } from '#/shared/other/core/live';
import { HeaderHeightContext, HeaderShownContext } from '../core/headerContexts';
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
  const headerHeight = use(HeaderHeightContext);
  const isHeaderShown = use(HeaderShownContext);
  // Content changes this through the setter in ScreenOwnHeaderContext; any number above zero means
  // the navigator's header no longer counts for the insets or the overlay.
  const [ownHeaderCount, setOwnHeaderCount] = useState(0);
  const hasOwnHeader = ownHeaderCount > 0;
  const isHeaderOverlay = NAVIGATION_LIQUID_GLASS && isHeaderShown && !hasOwnHeader;

  // A header height of 0 or none counts as no header.
  const insets = useScreenInsets(Boolean(headerHeight) && !hasOwnHeader);
  const { bottom } = insets;
  const isTransitioned = useNavigationIsTransitioned();
  // Memoized so that readers of ScreenContext get a new object only when one of the listed values
  // changes.
  const screen = useMemo(() => {
    // Stays 0 until the transition is over. The bottom inset is taken off because the screen
    // already keeps that space: a keyboard of 300 over an inset of 34 gives 266 plus
    // SCREEN_INSET_MIN. A closed keyboard can't make it negative.
    const keyboardOffset = liveFrom([isTransitioned, keyboardHeight], () =>
      isTransitioned.get() ? Math.max(keyboardHeight.get() + SCREEN_INSET_MIN - bottom, 0) : 0,
    );
    return { isHeaderOverlay, keyboardOffset };
  }, [isHeaderOverlay, isTransitioned, bottom]);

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
