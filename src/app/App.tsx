import { type ComponentType, useEffect, useState } from 'react';
import { queryCacheRestoreOnce } from '#/shared/api/core/query/queryPersistence';
import { CodePushOptionsNextRestart } from '#/shared/other/codePush/codePushOptions';
import { useCodePush } from '#/shared/other/codePush/useCodePush';
import { useCodePushReportDeploy } from '#/shared/other/codePush/useCodePushReportDeploy';
import { generalStoreActions } from '#/shared/other/store/generalStore';
import { AppContext } from './context/AppContext';
import { useGlobalHooksBeforeInit } from './global/useGlobalHooksBeforeInit';
import { AppLoading } from './loading/AppLoading';
import { navigationRouterLoad } from './router/navigationRouterLoad';

// On their way before anything is drawn.
void queryCacheRestoreOnce();
void navigationRouterLoad();

export function App() {
  useGlobalHooksBeforeInit();
  useCodePush(CodePushOptionsNextRestart);
  useCodePushReportDeploy();
  const [Router, setRouter] = useState<ComponentType | null>(null);

  useEffect(() => {
    const { setIsAppMounted } = generalStoreActions();
    setIsAppMounted(true);
    return () => setIsAppMounted(false);
  }, []);

  return (
    <AppContext>
      {Router ? <Router /> : <AppLoading onSuccess={(router) => setRouter(() => router)} />}
    </AppContext>
  );
}
