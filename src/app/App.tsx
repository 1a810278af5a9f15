import { type ComponentType, useEffect, useState } from 'react';
import { authPinLoad } from '#/features/auth/core/authPinLoad';
import { queryCacheRestoreOnce } from '#/shared/api/core/query/queryPersistence';
import { CodePushOptionsNextRestart } from '#/shared/other/codePush/codePushOptions';
import { useCodePush } from '#/shared/other/codePush/useCodePush';
import { noop } from '#/shared/other/core/noop';
import { generalStoreActions } from '#/shared/other/store/generalStore';
import { AppContext } from './context/AppContext';
import { useGlobalHooksBeforeInit } from './global/useGlobalHooksBeforeInit';
import { AppLoading } from './loading/AppLoading';
import { appStart } from './loading/appStart';
import { navigationRouterLoad } from './router/navigationRouterLoad';

// On their way before anything is drawn. A PIN that can't be read now is asked for again.
const isRead = Promise.all([queryCacheRestoreOnce(), authPinLoad().catch(noop)]);

/** The first screen comes once the router and all that it needs are there. */
export function App() {
  useGlobalHooksBeforeInit();
  useCodePush(CodePushOptionsNextRestart);
  const [isStarting, setIsStarting] = useState(false);
  const [Router, setRouter] = useState<ComponentType | null>(null);

  useEffect(() => {
    const start = async () => {
      await isRead;
      const started = appStart();
      // While the exchange answers, the router's code runs and what the screens stand on is drawn.
      setIsStarting(true);
      const [{ NavigationRouter }] = await Promise.all([navigationRouterLoad(), started]);
      setRouter(() => NavigationRouter);
    };
    void start();
  }, []);

  useEffect(() => {
    const { setIsAppMounted } = generalStoreActions();
    setIsAppMounted(true);
    return () => setIsAppMounted(false);
  }, []);

  return isStarting ? <AppContext>{Router ? <Router /> : <AppLoading />}</AppContext> : null;
}
