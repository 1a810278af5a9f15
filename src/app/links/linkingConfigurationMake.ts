import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import type { LinkingConfiguration } from '#/shared/navigation/links/LinkingConfiguration';
import { linkingHandlersInstall } from '#/shared/navigation/links/linkingHandlers';
import { getActionFromState } from './getActionFromState';
import { getStateFromPath } from './getStateFromPath';
import { linkingExternalHandlers, linkingWebHandlers } from './linkHandlers';
import { LINK_PATHS } from './linkPaths';
import { linkStart } from './linkStart';
import { linksSubscribe } from './linksSubscribe';

/** A screen that a link opens at the start stands on the tabs. */
const options = { initialRouteName: 'Tabs', screens: LINK_PATHS };

/** The links of the whole app, for the navigator behind `navigation`. */
export function linkingConfigurationMake(navigation: NavigationRef): LinkingConfiguration {
  linkingHandlersInstall({ web: linkingWebHandlers, external: linkingExternalHandlers });
  const rootStateGet = () => (navigation.isReady() ? navigation.getRootState() : undefined);
  return {
    getInitialURL: linkStart,
    subscribe: (listener) => linksSubscribe(listener, rootStateGet),
    getStateFromPath: (path) => getStateFromPath(path, options),
    getActionFromState: (state) => getActionFromState(state, options, rootStateGet()),
  };
}
