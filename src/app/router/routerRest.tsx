/*
 * Gathers the feature groups and the app-wide hooks behind one module, so that a single dynamic
 * import brings both after the first paint; RouterHooks then runs them inside the navigation
 * container.
 */
import { useEffect } from 'react';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import { FeatureHooks } from '../global/featureHooksLoad';
import { useGlobalHooks } from '../global/useGlobalHooks';
import { linkRulesLoad } from '../links/linkRulesLoad';

export { NAVIGATION_GROUPS } from '../navigation/navigationGroups';

export function RouterHooks({ navigation }: { navigation: NavigationRef }) {
  useGlobalHooks(navigation);
  // Screens read links too, such as those in scanned codes.
  useEffect(() => void linkRulesLoad(), []);
  return <FeatureHooks navigation={navigation} />;
}
