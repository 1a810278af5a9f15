import { createStaticNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useState } from 'react';
import { View } from 'react-native';
import {
  INSETS_ZERO,
  ModalProvider,
  NestedFlashList,
  NestedScroll,
  Screen,
  ScreenContext,
  ScreenStateHiddenLite,
  ScreenStateNotAuthorized,
  ScreenStateNotAvailable,
  ScreenStateNotFound,
  StyleScopeProvider,
  Text,
} from '#/shared/designSystem';
import { liveMake } from '#/shared/other/core/live';

const state = new URLSearchParams(window.location.search).get('state') ?? 'notFound';
const INSETS = { ...INSETS_ZERO, right: 16, bottom: 16, left: 16 };

const ORDERS = Array.from({ length: 200 }, (_, index) => `Order ${index + 1}`);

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

function State() {
  const [context] = useState({ isHeaderOverlay: false, keyboardOffset: liveMake(0) });
  return (
    <ModalProvider>
      <StyleScopeProvider insets={INSETS}>
        <ScreenContext value={context}>{states[state]?.()}</ScreenContext>
      </StyleScopeProvider>
    </ModalProvider>
  );
}

const Navigation = createStaticNavigation(createNativeStackNavigator({ screens: { State } }));

export default function Sheet() {
  return <Navigation />;
}
