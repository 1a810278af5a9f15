import type { NavigationState, PartialState } from '@react-navigation/native';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import type { LinkingConfiguration } from './LinkingConfiguration';
import { linkingSplitPrefix } from './linkingSplitPrefix';

export type LinkState = PartialState<NavigationState>;

/** The screens that an app link leads to. */
export function linkingStateGet(
  linking: LinkingConfiguration,
  appLink: string,
): LinkState | undefined {
  return linking.getStateFromPath(linkingSplitPrefix(appLink).path);
}

/** Leads the running navigator to the screens of a link. */
export function linkingOpen(
  linking: LinkingConfiguration,
  navigation: NavigationRef,
  state: LinkState,
): void {
  const action = linking.getActionFromState(state);
  if (action) navigation.dispatch({ target: navigation.getRootState()?.key, ...action });
  else navigation.resetRoot(state);
}
