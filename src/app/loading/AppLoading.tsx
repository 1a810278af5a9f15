import { useIsRestoring } from '@tanstack/react-query';
import { type ComponentType, useEffect, useEffectEvent } from 'react';
import { navigationRouterLoad } from '../router/navigationRouterLoad';
import { appStart } from './appStart';

/** Shows the plain background, until the router and all that its first screen needs are there. */
type AppLoadingProps = { onSuccess: (router: ComponentType) => void };

export function AppLoading({ onSuccess }: AppLoadingProps) {
  const isRestoring = useIsRestoring();
  const onLoaded = useEffectEvent(onSuccess);

  useEffect(() => {
    if (isRestoring) return;
    void Promise.all([navigationRouterLoad(), appStart()]).then(([{ NavigationRouter }]) =>
      onLoaded(NavigationRouter),
    );
  }, [isRestoring]);

  return null;
}
