import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

export const generalGroup: NavigationGroup = () => (
  <>
    {stackScreen({
      name: 'NotFound',
      getComponent: () =>
        import('#/shared/navigation/screens/NavigationNotFoundScreen').then(
          (module) => module.NavigationNotFoundScreen,
        ),
      options: NO_HEADER,
    })}
  </>
);
