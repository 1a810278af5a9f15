import { useEffect, useState } from 'react';
import { AppContext } from '../context/AppContext';
import { useGlobalHooksBeforeInit } from '../global/useGlobalHooksBeforeInit';
import { RouterErrorBoundary } from '../router/RouterErrorBoundary';
import { WidgetAppLoading } from './WidgetAppLoading';
import { WidgetRouter } from './WidgetRouter';
import { widgetStoreActions } from './widgetStore';

const NO_MARKETS: string[] = [];

/** The second way into the app: chooses what the home-screen widget shows. */
export function AndroidWidgetScreen({ existingMarkets = NO_MARKETS }) {
  useGlobalHooksBeforeInit();
  const [isLoaded, setIsLoaded] = useState(false);

  useEffect(() => widgetStoreActions().setWidgetMarkets(existingMarkets), [existingMarkets]);

  return (
    <AppContext>
      {isLoaded ? (
        <RouterErrorBoundary>
          <WidgetRouter />
        </RouterErrorBoundary>
      ) : (
        <WidgetAppLoading onFinish={() => setIsLoaded(true)} />
      )}
    </AppContext>
  );
}
