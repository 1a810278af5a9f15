/*
 * Puts the app's content, the presented modals and the PIN lock in one fixed order: content,
 * modals beneath the lock, the lock, modals over the lock. The modals come from `modalStore`, and
 * the store's list is split by `showOverPin`. From that split and the presence of `lock` follows
 * what each layer may do: covered layers become inert, and while locked everything beneath the
 * lock is unseen too.
 */
import { type ReactNode, useRef } from 'react';
import { View } from 'react-native';
import { useStore } from 'zustand';
import { inertProps, unseenStyle } from '#/platform/focus';
import { LazyProvider } from '#/shared/navigation/core/LazyProvider';
import { FreezeContext } from '../../core/modal/FreezeContext';
import { PinActiveContext } from '../../core/PinActiveContext';
import { Styles } from '../../core/style/Styles';
import { ModalProviderContext } from '../../store/modal/ModalProviderContext';
import { modalFreeze } from '../../store/modal/modalFreeze';
import { modalStore, modalStoreCovers } from '../../store/modal/modalStore';
import { TouchPause, useTouchPause } from '../pressable/useTouchPause';
import { ModalLayers } from './ModalLayers';
import { useFocusPlace } from './useFocusPlace';

type ModalProviderProps = {
  children: ReactNode;
  /** The PIN lock screen while it is shown: over the app and its modals, beneath `showOverPin`. */
  lock?: ReactNode;
};

type LockLayerProps = { children: ReactNode; isCovered: boolean };

function LockLayer({ children, isCovered }: LockLayerProps) {
  const layer = useRef<View>(null);
  // The layer is mounted only while locked, so the focus moves in when the lock appears and back
  // when it goes.
  useFocusPlace(layer);
  return (
    <View ref={layer} {...inertProps(isCovered)} style={Styles.absoluteFill}>
      {children}
    </View>
  );
}

/** Draws the presented modals above the app's content; mounted once. */
export function ModalProvider({ children, lock }: ModalProviderProps) {
  const modals = useStore(modalStore, (state) => state.modals);
  const isLazy = useStore(modalStore, (state) => modalStoreCovers(state, 'disableLazy'));
  // Filtering keeps the store's order within each group. A modal with no options goes beneath the
  // lock.
  const beneathLock = modals.filter(({ options }) => !options?.showOverPin);
  const overLock = modals.filter(({ options }) => options?.showOverPin);
  const isLocked = Boolean(lock);
  // Modals set aside don't count: if the only one presented is aside, the content can be used
  // again. A modal from either group that isn't aside covers it.
  const isCovered = isLocked || modals.some(({ context }) => !context.isAside);
  const content = useRef<View>(null);
  useTouchPause(content, isCovered, TouchPause.Standing);

  return (
    <ModalProviderContext value={true}>
      <PinActiveContext value={isLocked}>
        <View ref={content} {...inertProps(isCovered)} style={[{ flex: 1 }, unseenStyle(isLocked)]}>
          <FreezeContext value={modalFreeze}>
            <LazyProvider isBeneathSheets value={isLazy}>
              {children}
            </LazyProvider>
          </FreezeContext>
        </View>
        <ModalLayers
          isCovered={isLocked || overLock.length > 0}
          isUnseen={isLocked}
          modals={beneathLock}
        />
      </PinActiveContext>
      {isLocked && <LockLayer isCovered={overLock.length > 0}>{lock}</LockLayer>}
      <ModalLayers isCovered={false} modals={overLock} />
    </ModalProviderContext>
  );
}
