/*
 * Mounts the developer screens in a real navigation stack, behind a start page with the dev server
 * button and a button that opens the update modal. Importing the module sets up capture and fills
 * the shared query client with update info, so both are ready before anything renders. The sheet
 * then runs the api and dev hooks and wraps the stack in the query, navigation and modal providers
 * that its screens rely on.
 */
import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { DevServerSelectButton } from '#/features/dev/components/DevServerSelectButton';
import { useDevGlobalHookBeforeInit } from '#/features/dev/core/useDevGlobalHookBeforeInit';
import { devGroup } from '#/features/dev/devGroup';
import { useApiGlobalHookBeforeInit } from '#/shared/api/core/http/useApiGlobalHookBeforeInit';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { captureInit } from '#/shared/capture/core/captureRuntime';
import {
  ButtonPrimary,
  ButtonSimple,
  ModalProvider,
  modalPresent,
  Screen,
  ToastProvider,
} from '#/shared/designSystem';
import { Stack } from '#/shared/navigation/components/stack/Stack';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { useNavigationDefaultOptions } from '#/shared/navigation/core/useNavigationDefaultOptions';
import { accountUpdateInfoQuery } from '#/shared/other/appUpdate/accountUpdateInfoQuery';
import { UpdateAppModal } from '#/shared/other/appUpdate/UpdateAppModal';
import { noop } from '#/shared/other/core/noop';
import { madeUpRoute } from '../../madeUpRoute';

// Events and logs are dropped. The exception handler has to return an id, so it returns a fixed
// one and pictures stay the same between runs.
captureInit({ onEvent: noop, onException: () => '7f3a91c2', onLog: noop });

/**
 * Kept outside the component so that the hook gets the same object on every render.
 */
const sessionHandlers = { onSessionChange: noop, onSessionResume: noop };

// A static query is never stale, so mounting the modal doesn't refetch and replace the entry
// written below. Both calls must use the same key.
queryClient.setQueryDefaults(accountUpdateInfoQuery().queryKey, { staleTime: 'static' });
queryClient.setQueryData(accountUpdateInfoQuery().queryKey, {
  hasUpdate: true,
  storeVersionInfo: {
    version: '3.91.0',
    storeUrl: '/',
    releaseNotes: 'Faster start and clearer balances.\nFixes to order history.',
  },
});

/**
 * The `catch` swallows a rejection from the modal, which would otherwise surface as an unhandled
 * one.
 */
function Start() {
  return (
    <Screen>
      <Screen.Content>
        <DevServerSelectButton />
        <ButtonSimple
          Button={ButtonPrimary}
          onPress={() => modalPresent(UpdateAppModal).catch(noop)}
          testID="Update"
          text="Update"
        />
      </Screen.Content>
    </Screen>
  );
}

export default function Sheet() {
  useApiGlobalHookBeforeInit(sessionHandlers);
  useDevGlobalHookBeforeInit();
  // `useNavigationDefaultOptions` is a hook although it's called inside the JSX: it runs on each
  // render of this component, above the NavigationContainer, and mustn't become conditional. The
  // `t` given to `devGroup` returns its key, so titles made with it show as raw keys.
  return (
    <QueryClientProvider client={queryClient}>
      <NavigationContainer>
        <ModalProvider>
          <Stack.Navigator screenOptions={useNavigationDefaultOptions()}>
            {stackScreen({ name: madeUpRoute('Start'), getComponent: () => Start })}
            {devGroup({ features: {}, t: (key) => key })}
          </Stack.Navigator>
        </ModalProvider>
        <ToastProvider />
      </NavigationContainer>
    </QueryClientProvider>
  );
}
