import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { act, render } from '@testing-library/react';
import { authAttributionSave } from '#/features/auth/core/attribution/authAttributionSave';
import { linkingExpressWithdrawHandler } from '#/features/withdraw/utils/links/withdrawLinkHandlers';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { modalStore } from '#/shared/designSystem';
import { eventBusSubscribe } from '#/shared/eventbus/eventBus';
import { Stack } from '#/shared/navigation/components/stack/Stack';
import { linkingHandlersInstall } from '#/shared/navigation/links/linkingHandlers';
import { FeaturesContext } from '#/shared/other/features/FeaturesContext';
import { generalStore } from '#/shared/other/store/generalStore';
import { useProcessQrCode } from './useProcessQrCode';

// Mocked so that the tests can read which codes would be saved, without saving them.
jest.mock('#/features/auth/core/attribution/authAttributionSave');
jest.mock('#/shared/api/core/query/useIsLoggedIn');

const navigation = createNavigationContainerRef();
/**
 * Filled when `Scanner` renders, so it can be called only after `render`.
 */
let processQrCode: (text: string) => boolean;

function Scanner() {
  processQrCode = useProcessQrCode();
  return null;
}

const Plain = () => null;
const others = ['Home', 'Login', 'AuthLanding', 'AcceptAuthorizationByQr', 'CodeActivate'];

function scan(text: string, isLoggedIn: boolean) {
  // Has to come before `render`, since the hook reads the sign-in state while it renders.
  jest.mocked(useIsLoggedIn).mockReturnValue(isLoggedIn);
  render(
    <FeaturesContext>
      <NavigationContainer
        initialState={{ routes: [{ name: 'Home' }, { name: 'Scanner' }] }}
        ref={navigation}
      >
        <Stack.Navigator>
          <Stack.Screen component={Scanner} name="Scanner" />
          {others.map((name) => (
            <Stack.Screen component={Plain} key={name} name={name} />
          ))}
        </Stack.Navigator>
      </NavigationContainer>
    </FeaturesContext>,
  );
  let isBusy: boolean | undefined;
  // `act` lets the navigation settle, so that the route read below is the one after the scan.
  act(() => {
    isBusy = processQrCode(text);
  });
  const { name, params } = navigation.getCurrentRoute()!;
  // A route without parameters is given as its bare name, which keeps the tables short.
  return { isBusy, route: params ? { name, params } : name };
}

const KX_CODE = 'KX7-12ab-34cd-56ef-78fa';

// A signed-in user who scans an affiliate link ends at Home because the scanner goes back to the
// route under it. A guest with a promo or sign-in code has to log in first.
test.each([
  ['user', 'kx_login_7', { name: 'AcceptAuthorizationByQr', params: { code: 'kx_login_7' } }],
  ['user', KX_CODE, { name: 'CodeActivate', params: { initialCode: KX_CODE } }],
  ['user', 'https://korvex.com/a/XYZ', 'Home'],
  ['guest', KX_CODE, 'Login'],
  ['guest', 'kx_login_7', 'Login'],
  ['guest', 'https://korvex.com/a/XYZ', 'AuthLanding'],
])('a %s who scans %s comes to %j', (who, text, route) => {
  act(() => generalStore.setState({ features: { qrLogin: 'enabled' } }));
  expect(scan(text, who === 'user')).toEqual({ isBusy: true, route });
});

// The second link has an empty last segment, so its code can come only from the rule of links. The
// fourth can't be decoded and the fifth ends in a slash: neither gives a code to save.
test.each([
  ['https://korvex.com/referral/A%20B?x=1', 'A B'],
  ['https://korvex.com/?referral=ABC', 'ABC'],
  ['https://korvex.com/join/referral/ABC?utm=1', 'ABC'],
  ['https://korvex.com/referral/%E0%A4%A', undefined],
  ['https://korvex.com/referral/', undefined],
])('of %s the code %s is kept for a guest, and for nobody else', (text, code) => {
  const saved = () => jest.mocked(authAttributionSave).mock.calls.map(([it]) => it.code);
  // Calls recorded in an earlier row would otherwise be counted in this one.
  jest.mocked(authAttributionSave).mockClear();
  scan(text, true);
  expect(saved()).toEqual([]);
  scan(text, false);
  expect(saved()).toEqual(code ? [code] : []);
});

test('links with a payload are opened like any other link, if they lead anywhere', () => {
  linkingHandlersInstall({ web: [linkingExpressWithdrawHandler], external: [] });
  const opened: unknown[] = [];
  const stop = eventBusSubscribe('deeplink', (link) => opened.push(link));
  scan('https://korvex.com/quicksend/chat?nickname=ada', true);
  scan('https://korvex.com/express-withdraw?token=t', true);
  // The marker is in this text, but no installed handler knows the link, so nothing is emitted and
  // the scanner goes on.
  expect(scan('https://korvex.com/other?x=express-withdraw', true).isBusy).toBe(false);
  stop();
  expect(opened).toEqual([
    ['quicksend/chat', { nickname: 'ada' }],
    ['https://korvex.com/express-withdraw?token=t'],
  ]);
});

test('the scanner goes on after what it doesn’t know, and says when sign-in by code is off', () => {
  expect(scan('https://example.com', true)).toEqual({ isBusy: false, route: 'Scanner' });
  act(() => generalStore.setState({ features: { qrLogin: 'hidden' } }));
  expect(scan('kx_login_7', true)).toEqual({ isBusy: false, route: 'Scanner' });
  // Checked before the status becomes `disabled`, to show that `hidden` opens no modal.
  expect(modalStore.getState().modals).toHaveLength(0);
  act(() => generalStore.setState({ features: { qrLogin: 'disabled' } }));
  expect(scan('kx_login_7', true)).toEqual({ isBusy: true, route: 'Scanner' });
  expect(modalStore.getState().modals).toHaveLength(1);
});
