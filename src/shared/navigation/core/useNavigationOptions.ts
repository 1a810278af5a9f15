/*
 * Passes a screen's options to its navigator together with the header scope, and again whenever
 * one of them changes.
 */
import { use, useLayoutEffect } from 'react';
import { ScreenContext } from '#/shared/designSystem/components/screen/ScreenContext';
import { useHeaderScope } from './HeaderScope';
import { type NavigationWithOptions, navigationSetOptions } from './navigationSetOptions';
import type { StackScreenOptions } from './StackScreenOptions';

const TRANSPARENT = { backgroundColor: 'transparent' };

/** Keeps the options of a screen as given, from before the first frame that shows it. */
export function useNavigationOptions(
  navigation: NavigationWithOptions,
  options: StackScreenOptions,
): void {
  const isHeaderOverlay = use(ScreenContext)?.isHeaderOverlay ?? false;
  const headerScope = useHeaderScope();

  // `options` is compared by identity, so a caller that builds a new object on each draw sets the
  // options each time.
  useLayoutEffect(() => {
    const { headerStyle } = options;
    // In a list of styles the later one wins: under an overlay the header keeps its other styles
    // and loses only its background. Without a `headerStyle` nothing is added.
    navigationSetOptions(navigation, {
      ...options,
      ...(isHeaderOverlay && headerStyle && { headerStyle: [headerStyle, TRANSPARENT] }),
      headerScope,
    });
  }, [navigation, options, isHeaderOverlay, headerScope]);
}
