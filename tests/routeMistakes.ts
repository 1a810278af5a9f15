import { eventBusEmit } from '#/shared/eventbus/eventBus';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import type { StackRoute } from '#/shared/navigation/core/useRoute';
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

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
  linkPathsMake({ Whitelist: 'whitelist', Whitelst: 'whitelst' });
  // @ts-expect-error no market
  linkPathsMake({ Chart: 'chart' });
  // @ts-expect-error misspelt, though it may be left out
  linkPathsMake({ P2P: { path: 'p2p', alias: ['p2p/:typ'] } });
  // @ts-expect-error takes no parameters
  linkPathsMake({ Whitelist: 'whitelist/:id' });
  // @ts-expect-error another route's parameter
  linkPathsMake({ Chart: { path: 'chart/:market', query: ['ticker'] } });
  // @ts-expect-error misspelt
  linkPathsMake({ Chart: { path: 'chart/:market', qury: ['mode'] } });
  // @ts-expect-error another route's parameter
  return route.params.ticker;
}
