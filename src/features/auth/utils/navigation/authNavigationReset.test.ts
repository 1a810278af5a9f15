/*
 * Checks which routes remain once the PIN screen has taken the place of a sign-in. Each row lists
 * route names from the bottom of the stack up to the focused one, before and after.
 */
import type { ParamListBase, StackNavigationState } from '@react-navigation/native';
import { authNavigationToPinCreate } from './authNavigationToPinCreate';

type Action = (state: StackNavigationState<ParamListBase>) => { payload: { routes: object[] } };

// In the third row Support interrupts the run of sign-in screens, so the AuthLanding beneath it
// stays. The last row shows that the focused route goes even if it is no sign-in screen.
test.each([
  ['Tabs AuthLanding DeviceVerifyAuth', 'Tabs PinCode'],
  ['AuthLanding TwoFactorAuth', 'PinCode'],
  ['Tabs AuthLanding Support DeviceVerifyAuth', 'Tabs AuthLanding Support PinCode'],
  ['Tabs Markets', 'Tabs PinCode'],
])('%s becomes %s', (before, after) => {
  const routes = before.split(' ').map((name) => ({ name, key: name }));
  const dispatch = jest.fn();

  authNavigationToPinCreate({ dispatch });
  // What is dispatched is a function of the state, so the test calls it with a stack of its own.
  const action: Action = dispatch.mock.calls[0][0];
  const { payload } = action({ index: routes.length - 1, routes } as never);

  const names = after.split(' ');
  expect(payload).toMatchObject({
    index: names.length - 1,
    routes: names.map((name) =>
      name === 'PinCode' ? { name, params: { mode: 'create' } } : { name },
    ),
  });
});
