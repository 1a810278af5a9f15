/*
 * Stacks a list of modals as full-size layers, the last entry on top, and gives them all the same
 * insets. Each layer derives from its place in the list and from its own context whether it may be
 * used and seen, then wraps the modal's element in the contexts, queries and error boundary it
 * needs. A covered layer stays mounted, so its state is still there when it comes back on top.
 */
import { useMemo, useRef } from 'react';
import { View } from 'react-native';
import { inertProps, unseenStyle } from '#/platform/focus';
import { QueryProvider } from '#/shared/api/core/query/QueryProvider';
import { LazyProvider } from '#/shared/navigation/core/LazyProvider';
import {
  MODAL_PADDING_BOTTOM,
  MODAL_PADDING_LEFT,
  MODAL_PADDING_RIGHT,
  MODAL_PADDING_TOP,
} from '../../core/modal/modalConstants';
import { type Insets, screenInsetFromSafeArea } from '../../core/style/insets';
import {
  StyleBreakpoint,
  StyleScopeProvider,
  useStyleBreakpoint,
} from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import {
  ModalOpenerContext,
  ModalProviderSingleContext,
} from '../../store/modal/ModalProviderContext';
import { modalLazy } from '../../store/modal/modalLazy';
import type { ModalEntry } from '../../store/modal/modalTypes';
import { useInsets } from '../insets/useInsets';
import { TouchPause, useTouchPause } from '../pressable/useTouchPause';
import { DrawingBoundary } from '../result/DrawingBoundary';

/**
 * Loaded by its own import, and drawn with the properties of the modal that failed, so it stands
 * in for that modal within the same layer and contexts.
 */
const ModalFailedLazy = modalLazy<unknown, never>(() =>
  import('./ModalFailed').then((m) => m.ModalFailed),
);

/** Sheets on tablets stand clear of the sides, so only the bottom edge matters there. */
function useModalInsets(): Insets {
  const { safeArea } = useInsets();
  const isTablet = useStyleBreakpoint() === StyleBreakpoint.Tablet;
  // The memo hands the same object to the style scope until the safe area or the breakpoint
  // changes, so a change in the list of modals alone doesn't give the styles new insets.
  return useMemo(
    () => ({
      top: MODAL_PADDING_TOP,
      right: screenInsetFromSafeArea(MODAL_PADDING_RIGHT, isTablet ? 0 : safeArea.right),
      bottom: screenInsetFromSafeArea(MODAL_PADDING_BOTTOM, safeArea.bottom),
      left: screenInsetFromSafeArea(MODAL_PADDING_LEFT, isTablet ? 0 : safeArea.left),
      safeArea,
    }),
    [isTablet, safeArea],
  );
}

type ModalLayerProps = { modal: ModalEntry; isCovered: boolean; isUnseen: boolean };

function ModalLayer({ modal: { context, element }, ...props }: ModalLayerProps) {
  // A modal set aside counts as both covered and unseen whatever its place, yet its element stays
  // in the tree and goes on living.
  const { isAside = false } = context;
  const isCovered = props.isCovered || isAside;
  const isUnseen = props.isUnseen || isAside;
  const layer = useRef<View>(null);
  // Runs on the combined value, so touch handling and the inert properties below agree on whether
  // this layer can be used.
  useTouchPause(layer, isCovered, TouchPause.Standing);
  return (
    <View
      ref={layer}
      {...inertProps(isCovered)}
      style={[Styles.absoluteFill, unseenStyle(isUnseen)]}
    >
      <ModalOpenerContext value={context.opener}>
        <ModalProviderSingleContext value={context}>
          <QueryProvider>
            <LazyProvider value={isAside}>
              <DrawingBoundary fallback={() => <ModalFailedLazy {...element.props} />}>
                {element}
              </DrawingBoundary>
            </LazyProvider>
          </QueryProvider>
        </ModalProviderSingleContext>
      </ModalOpenerContext>
    </View>
  );
}

type ModalLayersProps = {
  modals: readonly ModalEntry[];
  /** Something else lies over all of these modals. */
  isCovered: boolean;
  /** Nothing of them may be seen. */
  isUnseen?: boolean;
};

/** Modals one above the other; only the topmost can be used. */
export function ModalLayers({ modals, isCovered, isUnseen = false }: ModalLayersProps) {
  // Read once for the whole stack. With three modals and `isCovered` false, those at index 0 and 1
  // are covered and the one at 2 is free; with `isCovered` true all three are covered.
  const insets = useModalInsets();
  return (
    <StyleScopeProvider insets={insets}>
      {modals.map((modal, index) => (
        <ModalLayer
          isCovered={isCovered || index < modals.length - 1}
          isUnseen={isUnseen}
          key={modal.id}
          modal={modal}
        />
      ))}
    </StyleScopeProvider>
  );
}
