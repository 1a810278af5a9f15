/*
 * Drives the linking configuration through a real React Navigation container and compares the
 * screens that end up on the stack. A link gets in through the page address in `appStart`, through
 * the event bus in `linkOpen`, or through a tapped push in `pushTap`, and `stack` turns the root
 * state that results into a short string. All tests share one navigation ref, one configuration
 * and the global stores, so `beforeEach` puts most of that state back. A test has to start the app
 * before it opens links or taps pushes.
 */
import {
  createNavigationContainerRef,
  createNavigatorFactory,
  NavigationContainer,
  type NavigationState,
  type ParamListBase,
  StackRouter,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { act, render, waitFor } from '@testing-library/react';
import type { ComponentType, PropsWithChildren } from 'react';
import { accountStore, StartPage } from '#/features/account/core/accountStore';
import { pinLockStore } from '#/features/security/core/pin/pinLock';
import { cookiesClear, cookiesGetByName } from '#/shared/api/core/maintenance/cookies';
import { LiteAppMode, liteStoreActions } from '#/shared/appMode/liteStore';
import { navigationCaptureNotificationClick } from '#/shared/capture/core/navigationCaptureNotificationClick';
import { toastStore } from '#/shared/designSystem/components/toast/toastStore';
import { modalStore } from '#/shared/designSystem/store/modal/modalStore';
import { EnvRegionLiteMode } from '#/shared/env/core/EnvRegion';
import { envRegion } from '#/shared/env/utils/envRegion';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { useLinking } from '#/shared/navigation/links/useLinking';
import {
  notificationsGetInitial,
  notificationsSubscribe,
} from '#/shared/notifications/notificationsTaps';
import { sleep } from '#/shared/other/core/sleep';
import { FeaturesContext } from '#/shared/other/features/FeaturesContext';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { generalStore, generalStoreActions, WelcomeStep } from '#/shared/other/store/generalStore';
import { linkingConfigurationMake } from './linkingConfigurationMake';
import { linkRulesLoad } from './linkRulesLoad';

jest.mock('#/shared/notifications/notificationsPermission', () => ({
  notificationsPermissionIsAuthorized: async () => false,
}));
// There is no factory here: `beforeEach` and single tests decide what these functions return, and
// the recorded calls of `notificationsSubscribe` give `pushTap` its listener.
jest.mock('#/shared/notifications/notificationsTaps');
jest.mock('#/shared/capture/core/navigationCaptureNotificationClick');
// `linkStart` hands what it catches to `captureException`, which is a mock here.
jest.mock('#/shared/capture/core/captureRuntime');
// The navigator below has screens of its own.
jest.mock('../router/routerRestLoad', () => ({ routerRestLoad: async () => {} }));

/**
 * React Navigation drops the routes of an initial state that it has no screen for, so a test that
 * expects another screen needs its name here. `Home` and `Trade` belong to the nested tabs, and
 * `LaunchpadMain` depends on a feature.
 */
const SCREENS = [
  'Tabs',
  'WelcomeNotification',
  'NotFound',
  'AuthLanding',
  'Login',
  'Register',
  'DepositSelect',
  'Earn',
  'Otc',
  'LiteTabNotAvailable',
  'CryptoCardDashboard',
  'CryptoCardCashback',
  'SupportVipChatList',
  'SupportVipChatConversation',
];

type NavigatorProps = PropsWithChildren<{ router: unknown; initialRouteName?: string }>;

/** A navigator of the library's that draws no headers or bars. */
function BareNavigator({ router, ...props }: NavigatorProps) {
  // The casts only settle the types: `router` is `StackRouter` or `TabRouter`, and `props` still
  // holds the children and the `initialRouteName` that the builder reads.
  const { state, descriptors, NavigationContent } = useNavigationBuilder(
    router as typeof StackRouter,
    props as never,
  );
  // Draws all routes, not just the focused one, so that `Tabs` stays mounted beneath other screens
  // and `stack` can still tell which tab is chosen.
  return (
    <NavigationContent>
      {state.routes.map(({ key }) => descriptors[key]?.render())}
    </NavigationContent>
  );
}

const { Navigator, Screen } = createNavigatorFactory(BareNavigator)() as unknown as {
  Navigator: ComponentType<NavigatorProps>;
  Screen: ComponentType<{ name: string; component: ComponentType }>;
};

/**
 * With no `initialRouteName` the first tab is chosen, hence `Tabs/Home` wherever a link names no
 * tab.
 */
function Tabs() {
  return (
    <Navigator router={TabRouter}>
      {['Home', 'Trade'].map((name) => (
        <Screen key={name} name={name} component={Blank} />
      ))}
    </Navigator>
  );
}

function Blank() {
  return null;
}

const navigation = createNavigationContainerRef<ParamListBase>();
const linking = linkingConfigurationMake(navigation);

/**
 * Draws nothing until `useLinking` has a start, which is why `appStart` waits for the container.
 * `LaunchpadMain` joins the screens as soon as its feature is on, even while the navigator is
 * already mounted.
 */
function Router() {
  const { launchpad } = useAppFeatures();
  const start = useLinking(linking, navigation);
  if (!start) return null;
  return (
    <NavigationContainer initialState={start.initialState} ref={navigation}>
      <Navigator router={StackRouter} initialRouteName={accountStore.getState().initialRouteName}>
        {[...SCREENS, ...(launchpad ? ['LaunchpadMain'] : [])].map((name) => (
          <Screen key={name} name={name} component={name === 'Tabs' ? Tabs : Blank} />
        ))}
      </Navigator>
    </NavigationContainer>
  );
}

/** "Tabs/Trade Earn": the screens from the bottom to the top. */
function stack(): string {
  // There is no root state before the navigator is mounted, so `appStart` has to come first.
  const { routes } = navigation.getRootState()!;
  return routes
    .map(({ name, state }) => {
      // Only a route with a nested navigator has a state: `Tabs` at index 1 gives `Tabs/Trade`,
      // while `Earn` has none and stays `Earn`.
      const tabs = state as NavigationState | undefined;
      return tabs ? `${name}/${tabs.routes[tabs.index]?.name}` : name;
    })
    .join(' ');
}

/**
 * Polls, since the stack settles after several awaits. It passes at the first match, so it can't
 * show that nothing more will happen.
 */
function stackExpect(screens: string) {
  return waitFor(() => expect(stack()).toBe(screens), { timeout: 10_000 });
}

/**
 * The address is set before the render because the start reads it. The container may be ready
 * before a link has been followed, so callers go on with `stackExpect`.
 */
async function appStart(address = '/') {
  window.history.replaceState(null, '', address);
  render(<Router />, { wrapper: FeaturesContext });
  await waitFor(() => expect(navigation.isReady()).toBe(true));
}

async function linkOpen(link: string) {
  await act(async () => {
    eventBusEmit('deeplink', [link]);
    // A busy machine takes a while to fetch what a link needs.
    await sleep(50);
  });
}

/**
 * Calls the listener that was subscribed last. Before `appStart` there is none, and the tap would
 * do nothing. Without `route` the push carries empty data.
 */
function pushTap(route?: string) {
  const listener = jest.mocked(notificationsSubscribe).mock.lastCall?.[0];
  return act(async () => {
    listener?.({ data: route === undefined ? {} : { route } });
    // A busy machine takes a while to fetch what a link needs.
    await sleep(50);
  });
}

// `linkRulesLoaded` throws until this has finished.
beforeAll(linkRulesLoad);

beforeEach(async () => {
  // This forgets calls but keeps the answers given to mocks, so the next lines replace what an
  // earlier test set, such as a rejected promise.
  jest.clearAllMocks();
  jest.mocked(notificationsGetInitial).mockResolvedValue(null);
  jest.mocked(notificationsSubscribe).mockReturnValue(() => {});
  generalStoreActions().setWelcomeStep(WelcomeStep.Finished);
  // An empty object means that the features are known and none is on; `undefined` would make links
  // wait.
  generalStore.setState({ features: {} });
  liteStoreActions().setAppMode(LiteAppMode.Pro);
  await cookiesClear(['referralCode', 'affiliateCode']);
});

describe('at the start', () => {
  test('the page address is the link; its screen stands on the tabs, and its code is kept', async () => {
    await appStart('/en/earn/crypto-lending?referral=ABC');
    await stackExpect('Tabs/Home Earn');
    // The link has been taken out of the page address.
    expect(window.location.pathname + window.location.search).toBe('/');
    expect(await cookiesGetByName('referralCode')).toEqual({ value: 'ABC' });
  });

  // A page without a screen leaves the plain tabs. `%E0%A4%A` ends in an incomplete escape, which
  // `decodeURIComponent` would throw on, yet the referral page still opens.
  test.each([
    ['/', 'Tabs/Home'],
    ['/trade/BTC-USDT', 'Tabs/Trade'],
    ['/no-such-page', 'Tabs/Home'],
    ['/referral/%E0%A4%A', 'Tabs/Home AuthLanding'],
    // The user isn't offered this one.
    ['/vip-program', 'Tabs/Home NotFound'],
  ])('%s gives %s', async (address, expected) => {
    await appStart(address);
    await stackExpect(expected);
  });

  test('the card opens for who chose it', async () => {
    accountStore.getState().actions.setStartPage(StartPage.CryptoCard);
    generalStore.setState({ isLoggedIn: true, features: { cryptoCard: 'enabled' } });
    await appStart();
    await stackExpect('CryptoCardDashboard');
    // `beforeEach` doesn't touch `accountStore`, so the start page is put back here.
    accountStore.getState().actions.setStartPage(StartPage.Home);
  });

  test('a push that started the app is reported with what it opened', async () => {
    // `startFind` asks for a push only when there is no launch link, so the app starts at the
    // plain `/`.
    jest.mocked(notificationsGetInitial).mockResolvedValue({
      data: { route: '/deposit' },
    });
    await appStart();
    await stackExpect('Tabs/Home DepositSelect');
    expect(navigationCaptureNotificationClick).toHaveBeenCalledWith({
      deeplinkUrl: 'korvex://deposit',
      originalUrl: '/deposit',
    });
  });

  test('a source that fails does not keep the app from starting', async () => {
    // `linkStart` catches the rejection and goes on without an app link.
    jest.mocked(notificationsGetInitial).mockRejectedValue(new Error('No push service'));
    await appStart();
    await stackExpect('Tabs/Home');
  });

  test('the welcome comes first and keeps links for later', async () => {
    // jsdom has no `Notification`. This one stays for later tests, for which `beforeEach` marks
    // the welcome as finished.
    Object.assign(globalThis, { Notification: {} });
    generalStoreActions().setWelcomeStep(WelcomeStep.NotStarted);
    await appStart('/earn/crypto-lending');
    await stackExpect('Tabs/Home WelcomeNotification');
    expect(navigation.getCurrentRoute()?.params).toEqual({
      deeplink: 'http://localhost/earn/crypto-lending',
    });
    // The second link replaces the one that the welcome holds, and no second welcome is stacked.
    await linkOpen('korvex://deposit');
    await stackExpect('Tabs/Home WelcomeNotification');
    expect(navigation.getCurrentRoute()?.params).toEqual({ deeplink: 'korvex://deposit' });
  });
});

test.each([
  ['enabled', 'Tabs/Home LaunchpadMain'],
  [undefined, 'Tabs/Home NotFound'],
] as const)('links wait until it is known that a feature is %s', async (launchpad, expected) => {
  generalStore.setState({ features: undefined });
  await appStart('/launchpad');
  // While `features` is undefined the app shows its tabs and the link is pending.
  await stackExpect('Tabs/Home');
  act(() => generalStore.setState({ features: { launchpad } }));
  await stackExpect(expected);
});

test('a link that waited lapses once the user has gone elsewhere', async () => {
  generalStore.setState({ features: undefined });
  await appStart('/launchpad');
  await stackExpect('Tabs/Home');
  act(() => navigation.navigate('Tabs', { screen: 'Trade' }));
  act(() => generalStore.setState({ features: { launchpad: 'enabled' } }));
  // That nothing happens can't be polled for, so the test waits a fixed time and then looks once.
  await sleep(50);
  expect(stack()).toBe('Tabs/Trade');
});

describe('while the app runs', () => {
  test('a link without a query gives its screen no parameters, as at the start', async () => {
    await appStart();
    await linkOpen('korvex://otc');
    await stackExpect('Tabs/Home Otc');
    expect(navigation.getCurrentRoute()?.params).toBeUndefined();
  });

  // Stacks read from bottom to top. A tab link drops what lies on the tabs; a link to a screen
  // already on the stack goes back to it, so `Login` loses `Earn`. An app link without a screen
  // adds `NotFound`, whereas such a web page leaves the stack alone.
  test.each([
    ['Tabs Earn DepositSelect', 'korvex://trade', 'Tabs/Trade'],
    ['Tabs', 'korvex://lending', 'Tabs/Home Earn'],
    ['Tabs Earn', 'korvex://no/such/screen', 'Tabs/Home Earn NotFound'],
    ['Tabs Earn', 'korvex://vip-program', 'Tabs/Home Earn NotFound'],
    ['Tabs Earn', 'https://korvex.com/no-such-page', 'Tabs/Home Earn'],
    [
      'Tabs AuthLanding Login Earn',
      'korvex://auth/register',
      'Tabs/Home AuthLanding Login Register',
    ],
    ['Tabs AuthLanding Login Earn', 'korvex://auth/login', 'Tabs/Home AuthLanding Login'],
    ['Tabs CryptoCardDashboard', 'korvex://crypto-card/cashback', 'Tabs/Home CryptoCardCashback'],
    [
      'Tabs SupportVipChatList SupportVipChatConversation',
      'korvex://support/vip-chat/2',
      'Tabs/Home SupportVipChatList SupportVipChatConversation',
    ],
    [
      'Tabs Earn',
      'korvex://support/vip-chat/2',
      'Tabs/Home Earn SupportVipChatList SupportVipChatConversation',
    ],
  ])('on %s, %s gives %s', async (before, link, after) => {
    await appStart();
    const names = before.split(' ');
    const { routes } = navigation.getRootState()!;
    // `Tabs` reuses the live route with its nested state, without which `stack` could not name the
    // tab. The other routes are bare names.
    act(() =>
      navigation.resetRoot({
        index: names.length - 1,
        routes: names.map((name) => (name === 'Tabs' && routes[0]) || { name }) as never,
      }),
    );
    await linkOpen(link);
    await stackExpect(after);
  });

  test('a link closes modals, keeps its codes and switches the mode before it is resolved', async () => {
    // Puts the region in a setting with both modes, so that `appMode=lite` can take effect.
    // Resolved before the switch, the link would have led to `Tabs/Trade`.
    jest.replaceProperty(envRegion(), 'liteMode', EnvRegionLiteMode.Both);
    await appStart();
    const dismissAll = jest.spyOn(modalStore.getState().actions, 'dismissAll');
    await linkOpen('korvex://trade?appMode=lite&referral=R&affiliate=A');
    // Lite mode has no trade screen.
    await stackExpect('Tabs/Home LiteTabNotAvailable');
    expect(dismissAll).toHaveBeenCalled();
    expect(await cookiesGetByName('referralCode')).toEqual({ value: 'R' });
    expect(await cookiesGetByName('affiliateCode')).toEqual({ value: 'A' });
  });

  test('a page that the app has no screen for is never passed over in silence', async () => {
    await appStart('/no-such-page');
    expect(toastStore.getState().toast?.text).toMatch(/no page/);
    // Cleared so that the second match can't be met by the first toast.
    toastStore.setState({ toast: null });
    await linkOpen('https://korvex.com/no-such-page');
    expect(toastStore.getState().toast?.text).toMatch(/no page/);
  });

  test('a tapped push opens its screen, the browser, or nothing, and is always reported', async () => {
    await appStart();
    const open = jest.spyOn(window, 'open').mockReturnValue(null);
    const dismissAll = jest.spyOn(modalStore.getState().actions, 'dismissAll');
    await pushTap();
    await pushTap('https://korvex.com/no-such-page');
    await pushTap('https://blog.korvex.com/post?openInBrowser=1');
    // None of the three pushes so far leads to a screen, so modals stay open; only the one with
    // `openInBrowser=1` opens a window.
    expect(dismissAll).not.toHaveBeenCalled();
    expect(open).toHaveBeenCalledTimes(1);
    await pushTap('https://korvex.com/deposit');
    await stackExpect('Tabs/Home DepositSelect');
    // Each call has one argument, so `flat` gives the reports in the order of the taps.
    // `originalUrl` is null only for the push without a route.
    expect(jest.mocked(navigationCaptureNotificationClick).mock.calls.flat()).toEqual([
      { deeplinkUrl: null, originalUrl: null },
      { deeplinkUrl: null, originalUrl: 'https://korvex.com/no-such-page' },
      { deeplinkUrl: null, originalUrl: 'https://blog.korvex.com/post?openInBrowser=1' },
      { deeplinkUrl: 'korvex://deposit', originalUrl: 'https://korvex.com/deposit' },
    ]);
  });
});

test('a link that reaches the locked app opens once it is unlocked', async () => {
  await appStart();
  pinLockStore.setState({ isLocked: true });
  await linkOpen('auth/login');
  // `toContain` looks for a substring, and no other name in `SCREENS` contains `Login`.
  expect(stack()).not.toContain('Login');
  pinLockStore.setState({ isLocked: false });
  await waitFor(() => expect(stack()).toContain('Login'));
});
