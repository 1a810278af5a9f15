/*
 * Exercises the stack navigator with different headers, a slide-up animation, a screen that throws
 * and one that loads late. `First` lists a button per route, and several routes reuse `Title` as
 * their body so that the header and the transition are what differ. Capture is initialized at
 * module load, ahead of the first render and so before the failing screen can be opened.
 */
import { NavigationContainer } from '@react-navigation/native';
import Bell from 'lucide-react-native/icons/bell';
import Search from 'lucide-react-native/icons/search';
import { View } from 'react-native';
import { captureInit } from '#/shared/capture/core/captureRuntime';
import { ButtonIcon, Screen, Text } from '#/shared/designSystem';
import { ButtonSimple } from '#/shared/designSystem/components/button/ButtonSimple';
import { ButtonPrimary, ButtonSecondary } from '#/shared/designSystem/components/button/buttons';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { Stack } from '#/shared/navigation/components/stack/Stack';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { systemHeaderPart } from '#/shared/navigation/core/systemHeaderPart';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationDefaultOptions } from '#/shared/navigation/core/useNavigationDefaultOptions';
import { noop } from '#/shared/other/core/noop';
import { madeUpRoute } from '../../madeUpRoute';

captureInit({ onEvent: noop, onException: () => '7f3a91c2', onLog: noop });

/**
 * Returns an array of 40 rows, enough to make a screen scroll. The number in each text makes it
 * unique, which lets the text serve as key.
 */
function Rows({ name }: { name: string }) {
  const names = Array.from({ length: 40 }, (_, index) => `${name} ${index + 1}`);
  return names.map((text) => (
    <View key={text} style={{ paddingVertical: 12 }}>
      <Text variant="body-l">{text}</Text>
    </View>
  ));
}

/**
 * Shown without the stack's header. The names in the list must match the routes registered in
 * `Sheet`, because each string is passed on as a route name.
 */
function First() {
  const navigation = useNavigation();
  const open = (name: string) => (
    <ButtonSimple
      Button={ButtonSecondary}
      key={name}
      onPress={() => navigation.navigate(madeUpRoute(name))}
      testID={name}
      text={name}
    />
  );
  return (
    <Screen testID="First">
      <Screen.Content contentContainerStyle={{ gap: 12 }}>
        {['Title', 'Long', 'Over', 'Below', 'Broken', 'Slow'].map(open)}
        <Rows name="Row" />
      </Screen.Content>
    </Screen>
  );
}

/**
 * Its test id is `TitleScreen` because the button on `First` already uses `Title`, and a test has
 * to tell the two apart.
 */
function Title() {
  // `push` adds another copy of the route on each press, so the stack can grow to any depth;
  // `navigate` would not reliably do so when the target is the current route. Opened from `Long`
  // or `Below`, the next screen still has the plain "Order details" header.
  const navigation = useNavigation();
  return (
    <Screen testID="TitleScreen">
      <Screen.Content>
        <Rows name="Order" />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          Button={ButtonPrimary}
          onPress={() => navigation.push(madeUpRoute('Title'))}
          testID="Next"
          text="Next"
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * Renders its own header from inside the screen, with `overlaysContent` set and a colored block
 * for it to lie over. The negative margin widens the block by 16 on each side, so it reaches past
 * the content padding.
 */
function Over() {
  return (
    <Screen>
      <NavigationHeader color="accentWhite" overlaysContent title="Card" />
      <View style={{ backgroundColor: '#5533cc', height: 300, margin: -16 }} />
    </Screen>
  );
}

/**
 * Throws while rendering, not while loading: `getComponent` returns it normally and the error
 * surfaces when React calls it. The `never` type records that it has no result.
 */
function Broken(): never {
  throw new Error('This screen is broken on purpose');
}

/**
 * Stands for a component that is still loading: the promise resolves to `Title` after the given
 * delay and never rejects.
 */
const later = (milliseconds: number) =>
  new Promise<typeof Title>((resolve) => {
    setTimeout(() => resolve(Title), milliseconds);
  });

/**
 * Created once at module load and shared by `Long` and `Below`, so both routes receive the same
 * header value on each render.
 */
const actions = systemHeaderPart(
  <>
    <ButtonIcon accessibilityLabel="Search" Icon={Search} />
    <ButtonIcon accessibilityLabel="Alerts" Icon={Bell} />
  </>,
);

export default function Sheet() {
  // `Long` pairs a lengthy title with two header buttons so that they compete for width. `Slow`
  // returns a promise from `getComponent` where the other routes return a component, and its
  // screen is available 2000 ms after that call.
  return (
    <NavigationContainer>
      <Stack.Navigator screenOptions={useNavigationDefaultOptions()}>
        {stackScreen({ name: madeUpRoute('First'), getComponent: () => First, options: NO_HEADER })}
        {stackScreen({
          name: madeUpRoute('Title'),
          getComponent: () => Title,
          options: { headerTitle: 'Order details' },
        })}
        {stackScreen({
          name: madeUpRoute('Long'),
          getComponent: () => Title,
          options: {
            headerRight: actions,
            headerTitle: 'Withdrawal of Bitcoin to the saved address',
          },
        })}
        {stackScreen({ name: madeUpRoute('Over'), getComponent: () => Over })}
        {stackScreen({
          name: madeUpRoute('Below'),
          getComponent: () => Title,
          options: { animation: 'slide_from_bottom', headerRight: actions, headerTitle: 'Filter' },
        })}
        {stackScreen({ name: madeUpRoute('Broken'), getComponent: () => Broken })}
        {stackScreen({ name: madeUpRoute('Slow'), getComponent: () => later(2000) })}
      </Stack.Navigator>
    </NavigationContainer>
  );
}
