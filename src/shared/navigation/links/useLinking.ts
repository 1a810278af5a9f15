import type { NavigationState, PartialState } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import type { LinkingConfiguration } from './LinkingConfiguration';
import { linkingIsMissing, linkingOpen, linkingStateGet } from './linkingOpen';

/** What the navigation container takes as its `initialState`, if a link started the app. */
export type LinkingStart = { initialState?: PartialState<NavigationState> };

/**
 * Lets links open screens; the navigation library does so on phones only. Gives nothing until it is
 * known what the app starts with: the container must not be drawn before.
 */
export function useLinking(
  linking: LinkingConfiguration,
  navigation: NavigationRef,
): LinkingStart | undefined {
  const [start, setStart] = useState<LinkingStart>();

  useEffect(() => {
    void linking.getInitialURL().then((appLink) => {
      setStart({ initialState: appLink ? linkingStateGet(linking, appLink) : undefined });
    });
  }, [linking]);

  useEffect(() => {
    if (!start) return undefined;
    if (start.initialState) linkingIsMissing(navigation, start.initialState);
    return linking.subscribe((appLink) => linkingOpen(linking, navigation, appLink));
  }, [start, linking, navigation]);

  return start;
}
