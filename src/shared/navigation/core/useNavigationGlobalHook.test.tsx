/*
 * Mounts the hook beside a real stack, acts through the event bus or `navigationWithReset`, and
 * compares the resulting stack as one line of text. Each case names its starting routes from
 * bottom to top, separated by spaces. A last test counts returns to the foreground through the
 * document's visibility.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { act, render } from '@testing-library/react';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { Stack } from '../components/stack/Stack';
import { navigationWithReset } from '../utils/navigationWithReset';
import { navigationForegroundStore } from './navigationForegroundStore';
import { useNavigationGlobalHook } from './useNavigationGlobalHook';

const navigation = createNavigationContainerRef();
const Plain = () => null;

function Router({ names }: { names: string[] }) {
  useNavigationGlobalHook(navigation);
  return (
    <NavigationContainer
      initialState={{ routes: names.map((name) => ({ name })) }}
      ref={navigation}
    >
      <Stack.Navigator>
        {['Tabs', 'Earn', 'Scanner', 'Chart', 'AccountDeleted', 'Maintenance'].map((name) => (
          <Stack.Screen component={Plain} key={name} name={name} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
}

/**
 * Parameters are written as JSON behind the name and left out when there are none, as in `Tabs,
 * Earn {"type":"active"}`.
 */
const stack = () =>
  navigation
    .getRootState()!
    .routes.map(({ name, params }) => (params ? `${name} ${JSON.stringify(params)}` : name))
    .join(', ');

const replace = (from: 'Scanner') =>
  navigationWithReset(navigation, { from, to: 'Chart', params: { market: 'M' } });

// With `AccountDeleted` on top, `navReplace` changes nothing, while `navReset` takes no parameters
// and leaves a single route. For `replace`, the last `Scanner` counts: it and the `Earn` above it
// give way to `Chart`, and the earlier pair stays. With no `Scanner` in the stack, `Chart` takes
// the place of `Earn`.
test.each([
  [
    'Tabs',
    () => eventBusEmit('navigate', { name: 'Earn', params: { type: 'active' } }),
    'Tabs, Earn {"type":"active"}',
  ],
  ['Tabs Earn', () => eventBusEmit('navReplace', 'Tabs'), 'Tabs {"screen":"Home"}'],
  ['Tabs AccountDeleted', () => eventBusEmit('navReplace', 'Tabs'), 'Tabs, AccountDeleted'],
  ['Tabs Earn', () => eventBusEmit('navReset', 'Maintenance'), 'Maintenance'],
  [
    'Tabs Scanner Earn Scanner Earn',
    () => replace('Scanner'),
    'Tabs, Scanner, Earn, Chart {"market":"M"}',
  ],
  ['Tabs Earn', () => replace('Scanner'), 'Tabs, Chart {"market":"M"}'],
])('from %s %p leads to %s', (names, action, expected) => {
  render(<Router names={names.split(' ')} />);
  act(action);
  expect(stack()).toBe(expected);
});

test('counts returns from the background', () => {
  render(<Router names={['Tabs']} />);
  const state = jest.spyOn(document, 'visibilityState', 'get');
  // The first `visible` follows no `hidden` and isn't counted. The one after `hidden` is, and the
  // repeated one finds the flag cleared, which makes one.
  for (const next of ['visible', 'hidden', 'visible', 'visible'] as const) {
    state.mockReturnValue(next);
    document.dispatchEvent(new Event('visibilitychange'));
  }
  expect(navigationForegroundStore.getState().generation).toBe(1);
});
