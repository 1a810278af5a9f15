// All that it takes to read a link. It grows with every feature, and most starts have no link, so it
// is reached through `linkRulesLoad`.
import type { NavigationState, PartialState } from '@react-navigation/native';
import { isLiteMode } from '#/shared/appMode/isLiteMode';
import { linkingExternalCompat } from '#/shared/navigation/links/linkingExternalCompat';
import { linkingHandlersInstall } from '#/shared/navigation/links/linkingHandlers';
import { linkTextsKeep } from '#/shared/navigation/links/linkTexts';
import { getActionFromState } from './getActionFromState';
import { getStateFromPath } from './getStateFromPath';
import { linkingExternalHandlers, linkingWebHandlers } from './linkHandlers';
import { linkParamsAllow, linkScreens } from './linkParams';
import { LINK_PATHS } from './linkPaths';

export { rfqAttributionCaptureFromAppsFlyer } from '#/features/rfq/core/rfqAttributionCaptureFromAppsFlyer';
export { updateAuthAttribution } from './updateAuthAttribution';

linkingHandlersInstall({ web: linkingWebHandlers, external: linkingExternalHandlers });

/** A screen that a link opens at the start stands on the tabs. */
const options = { initialRouteName: 'Tabs', screens: linkScreens(LINK_PATHS) };

/** The app link for any link; nothing when the app has no screen for it. */
export function linkResolve(link: string): string | undefined {
  return linkingExternalCompat(link, { isLiteMode: isLiteMode() });
}

/** The door for all that comes from outside: whatever opens a link asks here for its screens. */
export function linkStateGet(path: string) {
  const state = getStateFromPath(path, options);
  if (!state) return undefined;
  const texts: Record<string, string> = {};
  const allowed = linkParamsAllow(state, LINK_PATHS, texts);
  linkTextsKeep(texts);
  return allowed;
}

export function linkActionGet(state: PartialState<NavigationState>, current?: NavigationState) {
  return getActionFromState(state, options, current);
}
