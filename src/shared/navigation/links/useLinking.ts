import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import { FEATURES_NONE } from '#/shared/other/features/FeatureCacheContext';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import type { LinkingConfiguration } from './LinkingConfiguration';
import { type LinkState, linkingOpen, linkingStateGet } from './linkingOpen';
import { userPlaceKeep } from './userPlaceKeep';

/** What the navigation container takes as its `initialState`, if a link started the app. */
export type LinkingStart = { initialState?: LinkState };

/**
 * Lets links open screens; the navigation library does so on phones only. Gives nothing until it is
 * known what the app starts with: the container must not be drawn before.
 */
export function useLinking(
  linking: LinkingConfiguration,
  navigation: NavigationRef,
): LinkingStart | undefined {
  const [start, setStart] = useState<LinkingStart>();
  const features = useAppFeatures();
  /** A link whose screens haven't come yet. A newer one takes its place, and so does what the user does. */
  const early = useRef<{ state: LinkState; isAwaited: () => boolean }>(undefined);

  /** The code of most screens comes after the first one, and a feature's once it is known to be offered. */
  const open = useEffectEvent(
    (state: LinkState, isAwaited = userPlaceKeep(navigation), isShown = false) => {
      const names = navigation.getRootState()?.routeNames ?? [];
      const isThere = state.routes.every(({ name }) => names.includes(name));
      const isComplete = names.includes('NotFound') && features !== FEATURES_NONE;
      early.current = isThere || isComplete ? undefined : { state, isAwaited };
      if (isThere && !isShown) linkingOpen(linking, navigation, state);
      if (!isThere && isComplete) navigation.navigate('NotFound');
    },
  );
  const earlyOpen = useEffectEvent(() => {
    const { isAwaited, state } = early.current ?? {};
    early.current = undefined;
    if (state && isAwaited?.()) open(state, isAwaited);
  });

  useEffect(() => {
    void linking.getInitialURL().then((appLink) => {
      setStart({ initialState: appLink ? linkingStateGet(linking, appLink) : undefined });
    });
  }, [linking]);

  useEffect(() => {
    if (!start) return undefined;
    if (start.initialState) open(start.initialState, undefined, true);
    const listeningEnd = navigation.addListener('state', earlyOpen);
    const linksEnd = linking.subscribe((appLink) => {
      const state = linkingStateGet(linking, appLink);
      if (state) open(state);
    });
    return () => {
      listeningEnd();
      linksEnd();
    };
  }, [start, linking, navigation]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: with them it is known what isn't offered.
  useEffect(earlyOpen, [features]);

  return start;
}
