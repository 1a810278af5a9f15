/*
 * Lets four pages, A to D, be walked through in a native stack linked to addresses, to try the way
 * back with and without a modal in between. A page leads to the next at once or after its modal
 * resolves, or straight back to A. The modal provider encloses the navigation container, so it
 * stays mounted whichever page is in front.
 */
import { NavigationContainer, useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { View } from 'react-native';
import { ButtonPrimary, ButtonSimple, ModalProvider, modalPresent, Text } from '#/shared/designSystem';
import { CustomInfoModal } from '#/shared/other/components/modal/CustomInfoModal';

/**
 * Must be called outside rendering: a Page made anew in each render would be another component
 * type, and React would drop the old page with its state. If the modal's promise rejects, the
 * empty handler leaves the user on this page.
 */
function make(name: string, next: string) {
  return function Page() {
    const navigation = useNavigation<any>();
    return (
      <View style={{ flex: 1, backgroundColor: '#333', paddingTop: 100 }}>
        <Text testID={`page${name}`}>{name}</Text>
        <ButtonSimple Button={ButtonPrimary} testID={`next${name}`} text="next" onPress={() => navigation.navigate(next)} />
        <ButtonSimple Button={ButtonPrimary} testID={`ask${name}`} text="ask" onPress={() => modalPresent(CustomInfoModal, { title: `Go from ${name}?`, showRejectButton: true }).then(() => navigation.navigate(next), () => {})} />
        <ButtonSimple Button={ButtonPrimary} testID={`top${name}`} text="top" onPress={() => navigation.popTo('A')} />
      </View>
    );
  };
}
const Stack = createNativeStackNavigator();
const pages = { A: make('A', 'B'), B: make('B', 'C'), C: make('C', 'D'), D: make('D', 'A') };
export default function Sheet() {
  return (
    <ModalProvider>
      <NavigationContainer linking={{ enabled: true, prefixes: [], config: { screens: { A: '__gallery', B: 'b', C: 'c', D: 'd' } } } as never}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          {Object.entries(pages).map(([name, component]) => <Stack.Screen key={name} name={name as never} component={component} />)}
        </Stack.Navigator>
      </NavigationContainer>
    </ModalProvider>
  );
}
