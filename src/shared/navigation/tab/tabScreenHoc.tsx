import { Suspense } from 'react';
import { ScreenTab } from '#/shared/designSystem/components/screen/ScreenTab';
import { NavigationErrorBoundary } from '../components/NavigationErrorBoundary';
import { ScreenPlaceholder } from '../components/ScreenPlaceholder';
import { ScreenRootElementProvider } from '../core/ScreenRootElementProvider';
import type { ScreenLoader, StackScreenComponent } from '../core/screenLoaderMake';
import { ScreenContent } from '../core/stackScreenHoc';
import { useTabRoute } from './useTabRoute';

/** Tells a tab screen whether it is in front and laid out; out of sight, it rests. */
const ScreenTabRootElementProvider = ScreenRootElementProvider;

/** Puts a component that is loaded on first use into the shell of a tab screen. */
export function tabScreenHoc(loader: ScreenLoader): StackScreenComponent {
  // biome-ignore lint/correctness/noComponentHookFactories: made once for each screen.
  return function TabScreenInShell(props: object) {
    const { name } = useTabRoute();
    return (
      <ScreenTabRootElementProvider>
        <NavigationErrorBoundary Screen={ScreenTab} onReset={loader.reset} routeName={name}>
          <Suspense fallback={<ScreenPlaceholder />}>
            <ScreenContent {...props} loader={loader} />
          </Suspense>
        </NavigationErrorBoundary>
      </ScreenTabRootElementProvider>
    );
  };
}
