/*
 * Puts a `Form` that intercepts going back on top of `Home` and checks which ways out reach
 * `onBack`. The outcome is read from the route names of the root state, and `leave` is lifted out
 * of the component for the tests to call. Back actions are held up; `leave()`, a replacement and a
 * reset go through.
 */
import {
  CommonActions,
  createNavigationContainerRef,
  NavigationContainer,
  StackActions,
} from '@react-navigation/native';
import { act, render } from '@testing-library/react';
import { Stack } from '../components/stack/Stack';
import { useNavigationBackIntercept } from './useNavigationBackIntercept';

const navigation = createNavigationContainerRef();
const onBack = jest.fn();
let leave: () => void;

function Form() {
  leave = useNavigationBackIntercept(true, onBack);
  return null;
}

const Plain = () => null;

const routes = () => navigation.getRootState()!.routes.map(({ name }) => name);

beforeEach(() => {
  // Drops the calls and also the implementation that an earlier test gave, so `onBack` does
  // nothing unless a test says otherwise.
  onBack.mockReset();
  render(
    <NavigationContainer
      initialState={{ routes: [{ name: 'Home' }, { name: 'Form' }] }}
      ref={navigation}
    >
      <Stack.Navigator>
        <Stack.Screen component={Plain} name="Home" />
        <Stack.Screen component={Form} name="Form" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
});

test.each([
  ['going back', () => navigation.goBack()],
  ['a pop', () => navigation.dispatch(StackActions.pop())],
])('%s asks the screen instead of closing it', (_, back) => {
  act(back);
  expect(onBack).toHaveBeenCalledTimes(1);
  expect(routes()).toEqual(['Home', 'Form']);
});

test.each([
  ['leave()', () => leave(), ['Home']],
  [
    'a screen in its place',
    () => navigation.dispatch(StackActions.replace('Home')),
    ['Home', 'Home'],
  ],
  [
    'a reset',
    () => navigation.dispatch(CommonActions.reset({ routes: [{ name: 'Home' }] })),
    ['Home'],
  ],
])('%s closes the screen without asking', (_, close, left) => {
  act(close);
  expect(onBack).not.toHaveBeenCalled();
  expect(routes()).toEqual(left);
});

test('the screen can go back from within its answer, or after thinking about it', async () => {
  // The hook's passing flag is set while `onBack` runs, so this inner return closes the form and
  // doesn't ask again.
  onBack.mockImplementation(() => navigation.goBack());
  act(() => navigation.goBack());
  expect(routes()).toEqual(['Home']);

  act(() => navigation.dispatch(StackActions.push('Form')));
  // After the `await` the flag has been cleared, and a plain `goBack` would ask once more. `leave`
  // sets it afresh for its own call.
  onBack.mockImplementation(async () => {
    await Promise.resolve();
    leave();
  });
  await act(async () => navigation.goBack());
  expect(routes()).toEqual(['Home']);
  // One call for each return from outside; those made by the answers themselves add none.
  expect(onBack).toHaveBeenCalledTimes(2);
});
