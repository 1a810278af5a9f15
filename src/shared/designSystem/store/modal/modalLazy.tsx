import {
  type ComponentType,
  type ReactNode,
  use,
  useEffect,
  useEffectEvent,
  useState,
} from 'react';
import { Pressable } from 'react-native';
import { appIsOutdated } from '#/platform/appOutdated';
import { t } from '#/shared/localization/t';
import { Loader } from '../../components/loader/Loader';
import { useModalBackHandler } from '../../components/modal/useModalBackHandler';
import { toastErrorShow } from '../../components/toast/toastShow';
import { Styles } from '../../core/style/Styles';
import { ModalProviderSingleContext } from './ModalProviderContext';
import type { ModalProps } from './modalTypes';

/** Most files come sooner, and so does the second tap of a double one. */
const LOADER_DELAY = 400;

/**
 * A modal whose code comes when it is first presented; `modalPresent` takes it as any other. It counts
 * as open from the press on, so nothing beneath can be pressed meanwhile. If the code doesn't come,
 * the user is told and the modal counts as closed. `preload` fetches it in a quiet moment.
 */
export function modalLazy<Payload, Result>(
  load: () => Promise<ComponentType<ModalProps<Payload, Result>>>,
): ((props: ModalProps<Payload, Result>) => ReactNode) & { preload: () => Promise<unknown> } {
  let loaded: ComponentType<ModalProps<Payload, Result>> | undefined;
  const loadAndKeep = async () => {
    loaded = await load();
    return loaded;
  };

  // biome-ignore lint/correctness/noComponentHookFactories: made once for each modal.
  function ModalLazy(props: ModalProps<Payload, Result>) {
    const [Loaded, setLoaded] = useState(() => loaded);
    const isSettled = use(ModalProviderSingleContext)?.isSettled;
    if (Loaded) return <Loaded {...props} />;
    return isSettled ? null : (
      <ModalAwaited
        load={loadAndKeep}
        onClose={() => props.onReject()}
        onLoad={(component) => setLoaded(() => component)}
      />
    );
  }
  return Object.assign(ModalLazy, { preload: loadAndKeep });
}

type ModalAwaitedProps<Code> = {
  load: () => Promise<Code>;
  onClose: () => void;
  onLoad: (code: Code) => void;
};

function ModalAwaited<Code>({ load, onClose, onLoad }: ModalAwaitedProps<Code>) {
  const [isSlow, setIsSlow] = useState(false);
  useModalBackHandler(onClose, true);

  const loadEnd = useEffectEvent(onLoad);
  const loadFail = useEffectEvent(() => {
    // Who runs an old release is asked to load the new one, and needs no other reason.
    if (!appIsOutdated()) {
      toastErrorShow(t('global.checkConnection'), { title: t('modal.notLoaded') });
    }
    onClose();
  });
  useEffect(() => {
    let isAwaited = true;
    const timer = setTimeout(() => setIsSlow(true), LOADER_DELAY);
    load().then(
      (code) => isAwaited && loadEnd(code),
      () => isAwaited && loadFail(),
    );
    return () => {
      isAwaited = false;
      clearTimeout(timer);
    };
  }, [load]);

  return isSlow ? (
    <Pressable
      aria-label={t('global.modal.close')}
      role="button"
      onPress={onClose}
      style={styles.cover}
    >
      <Loader />
    </Pressable>
  ) : null;
}

const styles = Styles.create({
  cover: { ...Styles.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
