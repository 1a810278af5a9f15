import { useEffect, useEffectEvent, useState } from 'react';
import { tradeFavoriteListQuery } from '#/features/markets/core/favorite/tradeFavoriteListQuery';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { localizationInit } from '#/shared/localization/localizationInit';
import { sleep } from '#/shared/other/core/sleep';
import { AppContext } from '../context/AppContext';
import { useGlobalHooksBeforeInit } from '../global/useGlobalHooksBeforeInit';
import { RouterErrorBoundary } from '../router/RouterErrorBoundary';
import { WidgetRouter } from './WidgetRouter';
import { widgetStoreActions } from './widgetStore';

/** The longest that a slow exchange holds up the screen. */
const FAVORITES_WAIT = 5_000;

/** Fetches what the list of markets begins with. */
function WidgetAppLoading({ onFinish }: { onFinish: () => void }) {
  const { refetch } = useQuery(tradeFavoriteListQuery(), { enabled: false, staleTime: 0 });

  const load = useEffectEvent(async () => {
    await localizationInit().catch(captureException);
    // Nobody has favourites while signed out.
    await Promise.race([refetch(), sleep(FAVORITES_WAIT)]);
    onFinish();
  });
  useEffect(() => {
    void load();
  }, []);

  return null;
}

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
