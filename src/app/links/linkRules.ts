// All that it takes to read a link. It grows with every feature, and most starts have no link, so it
// is reached through `linkRulesLoad`.
import type { NavigationState, PartialState } from '@react-navigation/native';
import { isLiteMode } from '#/features/lite/utils/appMode/isLiteMode';
import { linkingExternalCompat } from '#/shared/navigation/links/linkingExternalCompat';
import { linkingHandlersInstall } from '#/shared/navigation/links/linkingHandlers';
import { getActionFromState } from './getActionFromState';
import { getStateFromPath } from './getStateFromPath';
import { linkingExternalHandlers, linkingWebHandlers } from './linkHandlers';
import { LINK_PATHS } from './linkPaths';

export { rfqAttributionCaptureFromAppsFlyer } from '#/features/rfq/core/rfqAttributionCaptureFromAppsFlyer';
export { updateAuthAttribution } from './updateAuthAttribution';

linkingHandlersInstall({ web: linkingWebHandlers, external: linkingExternalHandlers });

/** A screen that a link opens at the start stands on the tabs. */
const options = { initialRouteName: 'Tabs', screens: LINK_PATHS };

/** The app link for any link; nothing when the app has no screen for it. */
export function linkResolve(link: string): string | undefined {
  return linkingExternalCompat(link, { isLiteMode: isLiteMode() });
}

export function linkStateGet(path: string) {
  return getStateFromPath(path, options);
}

export function linkActionGet(state: PartialState<NavigationState>, current?: NavigationState) {
  return getActionFromState(state, options, current);
}
