import { eventBusEmit } from '#/shared/eventbus/eventBus';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import type { StackRoute } from '#/shared/navigation/core/useRoute';
import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

/** Never run: the type check fails as soon as one of these mistakes compiles. */
export function mistakes(
  navigation: StackNavigation,
  root: NavigationRef,
  route: StackRoute<'Chart'>,
  either: 'Chart' | 'Login',
) {
  // @ts-expect-error misspelt
  navigation.navigate('Whitelst');
  // @ts-expect-error misspelt
  root.navigate('Whitelst');
  // @ts-expect-error no market
  navigation.push('Chart');
  // @ts-expect-error no market, for one of the two
  navigation.navigate(either);
  // @ts-expect-error not a text
  navigation.replace('Chart', { market: 1 });
  // @ts-expect-error another tab's parameter
  navigation.popTo('Tabs', { screen: 'Balance', params: { market: 'BTC_USDT' } });
  // @ts-expect-error no market
  navigation.reset({ index: 0, routes: [{ name: 'Chart' }] });
  // @ts-expect-error no market
  eventBusEmit('navigate', 'Chart');
  // @ts-expect-error not declared
  stackScreen({ name: 'Whitelst', getComponent: () => () => null });
  // @ts-expect-error not declared
  const links: LinkPaths = { Whitelst: 'whitelist' };
  // @ts-expect-error another route's parameter
  return [links, route.params.ticker];
}
