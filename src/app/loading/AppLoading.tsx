import { type ComponentType, useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { authPinLoad } from '#/features/auth/core/authPinLoad';
import { queryCacheRestoreOnce } from '#/shared/api/core/query/queryPersistence';
import { Loader } from '#/shared/designSystem/components/loader/Loader';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import { noop } from '#/shared/other/core/noop';
import { navigationRouterLoad } from '../router/navigationRouterLoad';
import { appStart } from './appStart';

/** A start that is over sooner shows no loader, which would only flicker. */
const LOADER_DELAY = 1_000;

type AppLoadingProps = { onSuccess: (router: ComponentType) => void };

/** Lasts until the router and all that its first screen needs are there. */
export function AppLoading({ onSuccess }: AppLoadingProps) {
  const [isSlow, setIsSlow] = useState(false);
  const onLoaded = useEffectEvent(onSuccess);

  useEffect(() => {
    // The PIN is read along with the cache; a failure shows when it is needed.
    const isRead = Promise.all([queryCacheRestoreOnce(), authPinLoad().catch(noop)]);
    const started = isRead.then(appStart);
    void Promise.all([navigationRouterLoad(), started]).then(([{ NavigationRouter }]) =>
      onLoaded(NavigationRouter),
    );
  }, []);

  useEffect(() => {
    const timer = setTimeout(() => setIsSlow(true), LOADER_DELAY);
    return () => clearTimeout(timer);
  }, []);

  return <View style={styles.screen}>{isSlow && <Loader size={32} />}</View>;
}

const styles = Styles.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
