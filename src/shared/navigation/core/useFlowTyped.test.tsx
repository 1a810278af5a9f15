/*
 * Drives a real stack to show how long typed text lives. `Amount` starts a flow, `Destination` is
 * the later step, and the module variable `step` lets the tests read and type from outside the
 * component. What is typed is kept for each flow and currency, and is gone once the flow's first
 * screen is.
 */
import {
  createNavigationContainerRef,
  NavigationContainer,
  StackActions,
} from '@react-navigation/native';
import { act, render } from '@testing-library/react';
import { Stack } from '../components/stack/Stack';
import { useFlowStart, useFlowTyped } from './useFlowTyped';
import { useRoute } from './useRoute';

const navigation = createNavigationContainerRef();
let step: ReturnType<typeof useFlowTyped<string>>;

const Home = () => null;

function Amount() {
  useFlowStart();
  return null;
}

function Destination() {
  const params = useRoute().params as { currency?: string };
  step = useFlowTyped('', params.currency);
  return null;
}

const open = (name: string, params?: object) =>
  act(() => navigation.dispatch(StackActions.push(name, params)));
const back = () => act(() => navigation.goBack());
const type = (text: string) => act(() => step[1](text));

/**
 * `step` is set anew on drawing, so after the push it holds the pair of the screen just opened.
 */
function stepOpen(currency?: string): string {
  open('Destination', { currency });
  return step[0];
}

beforeEach(() => {
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen component={Home} name="Home" />
        <Stack.Screen component={Amount} name="Amount" />
        <Stack.Screen component={Destination} name="Destination" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
});

test('a later step opens as it was left, for what it was typed for, until the flow ends', () => {
  open('Amount');
  expect(stepOpen('EUR')).toBe('');
  type('my account');
  back();
  expect(stepOpen('USD')).toBe('');
  back();
  expect(stepOpen('EUR')).toBe('my account');

  // The same flow once more, over this one.
  open('Amount');
  expect(stepOpen('EUR')).toBe('');
  type('another account');
  // The three returns close the second `Destination`, the second `Amount` and the first
  // `Destination`. The first `Amount` is on top again, and its own text for EUR is found.
  back();
  back();
  back();
  expect(stepOpen('EUR')).toBe('my account');

  // Takes `Amount` off the stack, and its map goes with it; the next `Amount` has a new key and
  // starts empty.
  act(() => navigation.dispatch(StackActions.popToTop()));
  open('Amount');
  expect(stepOpen('EUR')).toBe('');
});

test('a step without the first screen beneath it keeps nothing', () => {
  expect(stepOpen()).toBe('');
  type('my account');
  back();
  expect(stepOpen()).toBe('');
});
