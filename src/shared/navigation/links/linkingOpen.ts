import type { NavigationState, PartialState } from '@react-navigation/native';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import type { LinkingConfiguration } from './LinkingConfiguration';
import { linkingSplitPrefix } from './linkingSplitPrefix';

type LinkState = PartialState<NavigationState>;

/** The screens that an app link leads to. */
export function linkingStateGet(
  linking: LinkingConfiguration,
  appLink: string,
): LinkState | undefined {
  return linking.getStateFromPath(linkingSplitPrefix(appLink).path);
}

/** Says so when the navigator lacks a link's screen, because the user isn't offered the feature. */
export function linkingIsMissing(navigation: NavigationRef, { routes }: LinkState): boolean {
  const known = navigation.getRootState()?.routeNames;
  if (!known || routes.every(({ name }) => known.includes(name))) return false;
  navigation.navigate('NotFound');
  return true;
}

/** Leads the running navigator to the screens of an app link. */
export function linkingOpen(
  linking: LinkingConfiguration,
  navigation: NavigationRef,
  appLink: string,
): void {
  const state = linkingStateGet(linking, appLink);
  if (!state || linkingIsMissing(navigation, state)) return;
  const action = linking.getActionFromState(state);
  if (action) navigation.dispatch({ target: navigation.getRootState()?.key, ...action });
  else navigation.resetRoot(state);
}
