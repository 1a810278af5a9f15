/*
 * Runs the router's guard against late actions on one fixed stack, where Chart is in front and
 * holds a nested screen of its own. A case sends an action in the name of some screen, and the
 * route names that are left tell whether it was obeyed.
 */
import { CommonActions, StackActions } from '@react-navigation/native';
import { stackRouter } from './stackRouter';

const config = { routeNames: ['Home', 'Edit', 'Chart'], routeParamList: {}, routeGetIdList: {} };
const router = stackRouter({});
const state = router.getRehydratedState(
  {
    routes: [
      { key: 'home', name: 'Home' },
      { key: 'edit', name: 'Edit' },
      { key: 'chart', name: 'Chart', state: { routes: [{ key: 'inner', name: 'Inner' }] } },
    ],
  },
  config,
);

test.each([
  ['the screen in front goes back', 'chart', CommonActions.goBack(), 'Home Edit'],
  ['a screen within it goes back', 'inner', CommonActions.goBack(), 'Home Edit'],
  ['the phone’s button goes back', undefined, CommonActions.goBack(), 'Home Edit'],
  ['a covered screen can’t go back', 'edit', CommonActions.goBack(), 'Home Edit Chart'],
  ['a closed screen can’t go back', 'gone', CommonActions.goBack(), 'Home Edit Chart'],
  ['a closed screen can’t pop', 'gone', StackActions.pop(), 'Home Edit Chart'],
  ['a closed screen replaces no other', 'gone', StackActions.replace('Home'), 'Home Edit Chart'],
])('%s', (_, source, action, left) => {
  // The source replaces any that the action has. Undefined skips the guard, so the library's own
  // router decides.
  const next = router.getStateForAction(state, { ...action, source }, config);
  expect(next?.routes.map(({ name }) => name).join(' ')).toBe(left);
});
