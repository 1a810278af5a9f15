/*
 * Renders the open orders or the positions of an account against a running server, chosen by the
 * page's query string. Capture and the parameters are set up when the module loads; the sheet then
 * enables the features, signs in and sets the session. The navigator stays unmounted until that
 * chain has finished, so the trading components start with a session in place. Without an email
 * the sign-in is skipped and the content shows at once.
 */
import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { globalNotifySessionChange } from '#/app/global/globalNotifySessionChange';
import { TradeOpenOrders } from '#/features/trade/components/openOrder/TradeOpenOrders';
import { TradePositions } from '#/features/trade/components/position/TradePositions';
import { useApiGlobalHookBeforeInit } from '#/shared/api/core/http/useApiGlobalHookBeforeInit';
import { queryClient } from '#/shared/api/core/query/queryClient';
import type { ApiSession } from '#/shared/api/core/session/apiSessionTypes';
import { apiStoreActions } from '#/shared/api/core/session/apiStore';
import { SessionProvider } from '#/shared/api/core/session/SessionProvider';
import { socketTradeAuthorizeAllow } from '#/shared/api/core/socketTrade/socketTradeAuthorize';
import { captureInit } from '#/shared/capture/core/captureRuntime';
import { ModalProvider, NestedScroll, ToastProvider } from '#/shared/designSystem';
import { Stack } from '#/shared/navigation/components/stack/Stack';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { noop } from '#/shared/other/core/noop';
import { FeaturesContext } from '#/shared/other/features/FeaturesContext';
import { FeatureStatus } from '#/shared/other/features/featureStatus';
import { generalStore } from '#/shared/other/store/generalStore';
import { madeUpRoute } from '../../madeUpRoute';

captureInit({ onEvent: noop, onException: () => '', onLog: noop });
/**
 * Read once at module load, so a changed query string needs a page reload.
 */
const params = new URLSearchParams(window.location.search);
const email = params.get('email');

/**
 * The order matters: the server learns of the account first, then the local session is set, and
 * only then is the trade socket allowed to authorize. If the request rejects, the later steps do
 * not run and the sheet stays without its navigator.
 */
async function signIn() {
  const headers = { 'content-type': 'application/json' };
  const body = JSON.stringify({ email });
  await fetch('/__control/sign-in', { method: 'POST', headers, body });
  // The cast lets a session through that carries nothing but `externalId`.
  apiStoreActions().setSession({ externalId: email } as ApiSession);
  socketTradeAuthorizeAllow();
}

/**
 * Anything other than `part=positions`, including a missing parameter, falls back to the open
 * orders.
 */
function Content() {
  return (
    <NestedScroll contentContainerStyle={{ padding: 16 }}>
      {params.get('part') === 'positions' ? <TradePositions /> : <TradeOpenOrders />}
    </NestedScroll>
  );
}

/** Live: `--server http://127.0.0.1:4000`, `email=` of an account, `part=orders|positions`. */
export default function Sheet() {
  // Called ahead of the sign-in effect, so the session change made by `signIn` comes after this
  // hook has run.
  useApiGlobalHookBeforeInit({
    onSessionChange: globalNotifySessionChange,
    onSessionResume: noop,
  });
  // Starts as true when there is no email to sign in with. An empty `email=` counts as none,
  // because an empty string is falsy.
  const [isReady, setIsReady] = useState(!email);
  // The empty dependency list makes this a step for the mount alone. The features are stored
  // before `signIn` starts, so with an email they are in place by the time `isReady` lets the
  // stack mount.
  useEffect(() => {
    const { Enabled } = FeatureStatus;
    generalStore.setState({ features: { futures: Enabled, margin: Enabled } });
    if (email) void signIn().then(() => setIsReady(true));
  }, []);
  return (
    <FeaturesContext>
      <SessionProvider>
        <QueryClientProvider client={queryClient}>
          <NavigationContainer>
            <ModalProvider>
              {isReady && (
                <Stack.Navigator>
                  {stackScreen({
                    name: madeUpRoute('Orders'),
                    // Returns the component itself without calling it, so `Content` is mounted as
                    // a component of its own.
                    getComponent: () => Content,
                    options: NO_TITLE,
                  })}
                </Stack.Navigator>
              )}
            </ModalProvider>
            <ToastProvider />
          </NavigationContainer>
        </QueryClientProvider>
      </SessionProvider>
    </FeaturesContext>
  );
}
