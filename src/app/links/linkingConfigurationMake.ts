/*
 * Joins the start link, later links and the link rules into one configuration; both state
 * functions throw until `linkRulesLoad` has finished.
 */
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import type { LinkingConfiguration } from '#/shared/navigation/links/LinkingConfiguration';
import { linkRulesLoaded } from './linkRulesLoad';
import { linkStart } from './linkStart';
import { linksSubscribe } from './linksSubscribe';

/** The links of the whole app, for the navigator behind `navigation`. */
export function linkingConfigurationMake(navigation: NavigationRef): LinkingConfiguration {
  // Before the container is ready there is no root state, and `linkActionGet` gets undefined as
  // its current one.
  const rootStateGet = () => (navigation.isReady() ? navigation.getRootState() : undefined);
  return {
    getInitialURL: linkStart,
    subscribe: (listener) => linksSubscribe(listener, navigation),
    getStateFromPath: (path) => linkRulesLoaded().linkStateGet(path),
    getActionFromState: (state) => linkRulesLoaded().linkActionGet(state, rootStateGet()),
  };
}
