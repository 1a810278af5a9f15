import {
  type ReactNode,
  use,
  useEffect,
  useEffectEvent,
  useId,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { View } from 'react-native';
import { elementSize } from '#/platform/elementSize';
import { OVERFLOW_CLIP } from '#/platform/overflowClip';
import { sheetDragListen } from '#/platform/sheetDrag';
import { moveStartListen, NO_REPEATS, pressContinue } from '#/platform/touchPause';
import { TABLET_MODAL_WIDTH } from '#/shared/other/core/constants/appConstants';
import { liveMake } from '#/shared/other/core/live';
import {
  MODAL_BORDER_RADIUS,
  MODAL_INSET_MIN,
  MODAL_PADDING_TOP,
  MODAL_SCREEN_TOP_GAP,
} from '../../core/modal/modalConstants';
import { restTransition } from '../../core/style/restTransition';
import { StyleBreakpoint } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { useLiveStyle } from '../../core/style/useLiveStyle';
import { useStyles } from '../../core/style/useStyles';
import {
  ModalClosableContext,
  ModalConfirmationContext,
  ModalContext,
  ModalProviderSingleContext,
} from '../../store/modal/ModalProviderContext';
import { useInsets } from '../insets/useInsets';
import { TouchPause, useQuestionPause, useTouchPause, viewPause } from '../pressable/useTouchPause';
import { KEYBOARD_MOVE_DURATION, keyboardHeight } from '../screen/keyboardHeight';
import { ModalInnerBackdrop } from './ModalInnerBackdrop';
import { ModalTitleIdContext, modalResultTitleId } from './ModalTitleIdContext';
import { overlayTransition, type SheetIndex, sheetRestTransition } from './sheetMotion';
import { useModalBackHandler } from './useModalBackHandler';
import { useOverlayOpen } from './useOverlayOpen';

export type ModalInnerProps = {
  children: ReactNode;
  /** Called once, when the user has closed the sheet. */
  onClose: () => void;
  testID?: string;
  /** What screen readers call a sheet without a `Modal.Title`. */
  accessibilityLabel?: string;
  /**
   * Whether the user can close the sheet. Unless told, they can't while an action of its own runs: a
   * sheet that waits for another app, or for whoever presented it, says so itself.
   */
  allowToClose?: boolean;
  /** Whether dragging the content drags the sheet; on unless told otherwise. */
  enableContentPanningGesture?: boolean;
  /** The sheet is as tall as its content; otherwise it takes all the height. */
  enableDynamicSizing?: boolean;
  /** Asks to confirm, such as a movement of money: nothing is pressed until it can have been read. */
  isConfirmation?: boolean;
  /** Names what the sheet asks. When that changes, it takes no answer for a moment, as when it came. */
  question?: string;
  /** Points that stay free above the sheet. */
  topInset?: number;
};

/** A sheet dragged this far, or let go this fast (points a millisecond), closes. */
const CLOSE_SHARE = 0.4;
const CLOSE_VELOCITY = 0.5;

/** The sheet that rises from the bottom edge over a dimmed backdrop. */
export function ModalInner({
  children,
  onClose,
  testID,
  accessibilityLabel,
  allowToClose,
  enableContentPanningGesture = true,
  enableDynamicSizing = true,
  isConfirmation = false,
  question,
  topInset,
}: ModalInnerProps) {
  const styles = useStyles(sheet);
  const { safeArea } = useInsets();
  const isClosable = allowToClose ?? !use(ModalProviderSingleContext)?.holds;
  const sheetRef = useRef<View>(null);
  const titleId = useId();
  const { isOpen, pointerEvents, close } = useOverlayOpen(sheetRef, onClose);
  const frame = useRef<View>(null);
  const pause = isConfirmation ? TouchPause.Confirmation : TouchPause.Moving;
  useTouchPause(frame, null, pause);
  useQuestionPause(frame, question, pause);
  // A busy phone may begin to move the sheet long after it was drawn out of sight.
  const slide = useRef<View>(null);
  useLayoutEffect(
    () =>
      moveStartListen(
        slide.current,
        pressContinue(() => viewPause(frame, pause)),
      ),
    [pause],
  );
  useModalBackHandler(close, isClosable);

  const [place] = useState(() => liveMake<SheetIndex>({ index: 0, isResting: true }));
  const onDrag = useEffectEvent((distance: number) => {
    const share = distance / Math.max(1, elementSize(sheetRef.current).height);
    place.set({ index: -share, isResting: false });
  });
  const onRelease = useEffectEvent((distance: number, velocity: number) => {
    const share = distance / Math.max(1, elementSize(sheetRef.current).height);
    if (velocity > CLOSE_VELOCITY || (share > CLOSE_SHARE && velocity > -CLOSE_VELOCITY)) close();
    else place.set({ index: 0, isResting: true });
  });
  useEffect(() => {
    if (isClosable) {
      return sheetDragListen(sheetRef.current, {
        onDrag,
        onRelease,
        handleHeight: MODAL_PADDING_TOP,
        isContentDraggable: enableContentPanningGesture,
      });
    }
  }, [isClosable, enableContentPanningGesture]);

  useLiveStyle(sheetRef, place, ({ index, isResting }) => ({
    transform: `translateY(${-index * 100}%)`,
    transition: isResting ? sheetRestTransition('transform') : 'none',
  }));
  const area = useRef<View>(null);
  useLiveStyle(area, keyboardHeight, (height) => ({
    paddingBottom: enableDynamicSizing ? `${height}px` : '0',
    transition: restTransition('padding-bottom', KEYBOARD_MOVE_DURATION),
  }));

  return (
    <View
      {...(isConfirmation && NO_REPEATS)}
      ref={frame}
      pointerEvents={pointerEvents}
      style={Styles.absoluteFill}
    >
      <View style={[styles.dim, { opacity: isOpen ? 1 : 0 }, overlayTransition('opacity', isOpen)]}>
        <ModalInnerBackdrop animatedIndex={place} onPress={isClosable ? close : undefined} />
      </View>
      <View
        ref={area}
        pointerEvents="box-none"
        style={[styles.area, { paddingTop: topInset ?? safeArea.top + MODAL_SCREEN_TOP_GAP }]}
      >
        <View
          ref={slide}
          pointerEvents="box-none"
          style={[
            styles.slide,
            !enableDynamicSizing && styles.full,
            { transform: [{ translateY: isOpen ? '0%' : '100%' }] },
            overlayTransition('transform', isOpen),
          ]}
        >
          <View
            ref={sheetRef}
            aria-label={accessibilityLabel}
            aria-labelledby={
              accessibilityLabel ? undefined : `${titleId} ${modalResultTitleId(titleId)}`
            }
            aria-modal
            role="dialog"
            style={[styles.sheet, !enableDynamicSizing && styles.full]}
            tabIndex={-1}
            testID={testID}
          >
            <ModalContext value={close}>
              <ModalConfirmationContext value={isConfirmation}>
                <ModalClosableContext value={isClosable}>
                  <ModalTitleIdContext value={titleId}>{children}</ModalTitleIdContext>
                </ModalClosableContext>
              </ModalConfirmationContext>
            </ModalContext>
            <View pointerEvents="none" style={styles.handle}>
              <View style={styles.indicator} />
            </View>
          </View>
        </View>
      </View>
    </View>
  );
}

const sheet = Styles.create(({ theme, bp }) => ({
  dim: { ...Styles.absoluteFill },
  area: {
    ...Styles.absoluteFill,
    alignItems: 'center',
    justifyContent: 'flex-end',
    overflow: OVERFLOW_CLIP,
  },
  slide: {
    flexShrink: 1,
    maxWidth: bp === StyleBreakpoint.Tablet ? TABLET_MODAL_WIDTH : undefined,
    width: '100%',
  },
  full: { flexGrow: 1 },
  sheet: {
    backgroundColor: theme.color.bgLayer1,
    borderTopLeftRadius: MODAL_BORDER_RADIUS,
    borderTopRightRadius: MODAL_BORDER_RADIUS,
    flexShrink: 1,
    outlineStyle: 'solid',
    outlineWidth: 0,
    overflow: 'hidden',
  },
  handle: {
    alignItems: 'center',
    height: MODAL_PADDING_TOP,
    left: 0,
    paddingTop: MODAL_INSET_MIN,
    position: 'absolute',
    right: 0,
    top: 0,
  },
  indicator: {
    backgroundColor: theme.color.accentBlackInvert,
    borderRadius: 2,
    height: 3,
    width: 40,
  },
}));
