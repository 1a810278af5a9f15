import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import { highlightsOpeningOrigin } from './core/highlightsOpeningOrigin';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /** The story grows out of the point that was tapped. */
    Highlights: { originX?: number; originY?: number } | undefined;
  }
}

/** The screen beneath stays in sight until the story has covered it. */
const OVER_THE_SCREEN = {
  animation: 'none',
  contentStyle: { backgroundColor: 'transparent' },
  presentation: 'transparentModal',
} as const;

export const highlightsGroup: NavigationGroup = () =>
  routeScreen(
    'Highlights',
    () => import('./screens/HighlightsScreen'),
    ({ route: { params } }) => ({
      ...NO_HEADER,
      gestureEnabled: false,
      ...(highlightsOpeningOrigin(params?.originX, params?.originY) && OVER_THE_SCREEN),
    }),
  );
