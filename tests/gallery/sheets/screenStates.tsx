/*
 * Displays one screen state at a time, picked by the `state` query parameter. The name is read at
 * module load, looked up in a table of small components and mounted as the sole route of a
 * navigator without a header. One entry is a nested scrolling list that grows as its end is
 * reached.
 */
import { NavigationContainer } from '@react-navigation/native';
import { useState } from 'react';
import { View } from 'react-native';
import {
  ModalProvider,
  NestedFlashList,
  NestedScroll,
  Screen,
  ScreenStateHiddenLite,
  ScreenStateNotAuthorized,
  ScreenStateNotAvailable,
  ScreenStateNotFound,
  Text,
} from '#/shared/designSystem';
import { Stack } from '#/shared/navigation/components/stack/Stack';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { madeUpRoute } from '../../madeUpRoute';

const ORDERS = Array.from({ length: 200 }, (_, index) => `Order ${index + 1}`);

/**
 * Starts with 20 orders and adds 20 each time the end is reached, so the heading goes from 20 to
 * 40 to 60. `slice` past the end returns what there is, so the list stops growing at 200. The
 * updater form keeps two calls in quick succession from losing a step.
 */
function Nested() {
  const [count, setCount] = useState(20);
  return (
    <Screen>
      <NestedScroll>
        <Text variant="h2">{`Details (${count})`}</Text>
        <View style={{ height: 300 }} />
        <NestedFlashList
          data={ORDERS.slice(0, count)}
          onEndReached={() => setCount((value) => value + 20)}
          renderItem={({ item }) => <Text style={{ paddingVertical: 16 }}>{item}</Text>}
        />
      </NestedScroll>
    </Screen>
  );
}

/**
 * The entries are used as component types, not called for their result. Defining them at module
 * level keeps their identity stable, since a new function on each render would make React remount
 * the screen.
 */
const states: Record<string, () => React.ReactNode> = {
  nested: () => <Nested />,
  notFound: () => (
    <ScreenStateNotFound
      Screen={Screen}
      text="It may have been closed or deleted."
      title="Order not found"
    />
  ),
  notAuthorized: () => <ScreenStateNotAuthorized Screen={Screen} />,
  notAvailable: () => <ScreenStateNotAvailable Screen={Screen} feature="earn" />,
  hiddenLite: () => <ScreenStateHiddenLite Screen={Screen} onSwitch={async () => {}} />,
};

/**
 * Must be a key of `states`: the lookup below asserts that an entry exists. A missing parameter
 * selects `notFound`.
 */
const name = new URLSearchParams(window.location.search).get('state') ?? 'notFound';

export default function Sheet() {
  return (
    <NavigationContainer>
      <ModalProvider>
        <Stack.Navigator>
          {stackScreen({
            name: madeUpRoute(name),
            // Hands over the function from the table without calling it, so hooks inside an
            // entry's tree run under React as usual.
            getComponent: () => states[name]!,
            options: NO_HEADER,
          })}
        </Stack.Navigator>
      </ModalProvider>
    </NavigationContainer>
  );
}
