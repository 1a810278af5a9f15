import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { ModalProvider } from '#/shared/designSystem/components/modal/ModalProvider';
import { ToastProvider } from '#/shared/designSystem/components/toast/ToastProvider';
import { useTheme } from '#/shared/designSystem/core/style/StyleScope';
import { useGlobalHooks } from '../global/useGlobalHooks';
import { BackButton } from '../navigation/BackButton';
import { navigationTheme } from '../navigation/navigationTheme';
import { RootStack } from '../navigation/RootStack';

const navigation = createNavigationContainerRef();

export function NavigationRouter() {
  const theme = useTheme();
  useGlobalHooks(navigation);
  return (
    <NavigationContainer
      documentTitle={{ enabled: false }}
      ref={navigation}
      theme={navigationTheme(theme)}
    >
      <BackButton navigation={navigation} />
      <ModalProvider>
        <RootStack initialRouteName="Tabs" />
      </ModalProvider>
      <ToastProvider />
    </NavigationContainer>
  );
}
