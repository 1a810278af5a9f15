/*
 * Opens the scanner from a start screen inside a working navigator. `First` navigates to the route
 * named `Scanner`, which is expected from `scannerGroup`, and a bare `Login` screen is registered
 * next to it so that this route name resolves too.
 */
import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { scannerGroup } from '#/features/scanner/scannerGroup';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { ButtonPrimary, ButtonSimple, ModalProvider, Screen } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { Stack } from '#/shared/navigation/components/stack/Stack';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationDefaultOptions } from '#/shared/navigation/core/useNavigationDefaultOptions';
import { madeUpRoute } from '../../madeUpRoute';

/**
 * The route name is written directly, without `madeUpRoute`, so it must match the name registered
 * by the scanner group.
 */
function First() {
  const navigation = useNavigation();
  return (
    <Screen>
      <ButtonSimple
        Button={ButtonPrimary}
        onPress={() => navigation.navigate('Scanner')}
        testID="Open"
        text="Scan"
      />
    </Screen>
  );
}

/**
 * An empty screen whose test id is enough to tell that navigation has arrived here.
 */
function Login() {
  return <Screen testID="Login"></Screen>;
}

export default function Sheet() {
  // `First` is listed first and no initial route is given, so the stack opens there. The group is
  // built with `qrLogin` enabled; the flag is passed in directly and not read from a store.
  return (
    <QueryClientProvider client={queryClient}>
      <NavigationContainer>
        <ModalProvider>
          <Stack.Navigator screenOptions={useNavigationDefaultOptions()}>
            {stackScreen({ name: madeUpRoute('First'), getComponent: () => First })}
            {stackScreen({ name: 'Login', getComponent: () => Login })}
            {scannerGroup({ features: { qrLogin: 'enabled' }, t })}
          </Stack.Navigator>
        </ModalProvider>
      </NavigationContainer>
    </QueryClientProvider>
  );
}
