/*
 * Shows a panel beside the view it was opened from, over a backdrop that closes it. The first
 * drawing is invisible: it serves to measure the window and the panel, and only when both sizes
 * are known can `popoverLayout` place the panel and the growing begin. Backdrop, back button and
 * the content's `onClose` share one `close`, which starts the way out; the modal resolves once
 * that has ended.
 */
import { type ComponentType, useRef, useState } from 'react';
import { type LayoutChangeEvent, Pressable, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { elementName } from '#/platform/elementName';
import { t } from '#/shared/localization/t';
import { MODAL_BACKDROP_OPACITY } from '../../../core/modal/modalConstants';
import { motion } from '../../../core/style/motion';
import { useTheme } from '../../../core/style/StyleScope';
import { Styles } from '../../../core/style/Styles';
import { useStyles } from '../../../core/style/useStyles';
import type { ThemeColorName } from '../../../core/theme/designSystemColor';
import type { ModalProps } from '../../../store/modal/modalTypes';
import { useInsets } from '../../insets/useInsets';
import { overlayTransition } from '../../modal/sheetMotion';
import { useModalBackHandler } from '../../modal/useModalBackHandler';
import { useOverlayOpen } from '../../modal/useOverlayOpen';
import { TouchPause, useTouchPause } from '../../pressable/useTouchPause';
import { POPOVER_GAP, popoverLayout, type Rect } from '../popoverLayout';
import type { PopoverPlacement } from '../popoverPlacement';

export type PopoverModalPayload = {
  arrowColor?: ThemeColorName;
  // biome-ignore lint/suspicious/noExplicitAny: the content's own properties travel beside it
  Component: ComponentType<any>;
  /** Also names the panel. */
  from: View | null;
  /**
   * Must be measured from the same origin as the overlay's frame, which is taken to start at 0, 0.
   */
  fromRect: Rect;
  /**
   * When false the backdrop has no colour, but it still catches presses outside the panel.
   */
  isBackdropFaded: boolean;
  placement: PopoverPlacement;
  props: object;
};

/** A small panel that grows out of the view it points at. */
export function PopoverModal({ payload, onResolve }: ModalProps<PopoverModalPayload>) {
  const { arrowColor, Component, from, fromRect, isBackdropFaded, placement, props } = payload;
  const styles = useStyles(sheet);
  const { color } = useTheme();
  const { safeArea } = useInsets();
  const panelRef = useRef<View>(null);
  // Both sizes start as null and are set by `onLayout`. Later changes set them again, so the panel
  // moves to fit when its content grows or the window turns.
  const [container, setContainer] = useState<Rect | null>(null);
  const [panel, setPanel] = useState<{ width: number; height: number } | null>(null);
  // Resolves without a value, after the closing time has passed. The overlay's ref is the panel,
  // not the frame, so the focus goes into the panel rather than to the backdrop.
  const { isOpen, pointerEvents, close } = useOverlayOpen(panelRef, () => onResolve());
  useModalBackHandler(close, true);
  const frame = useRef<View>(null);
  useTouchPause(frame, null, TouchPause.Moving);

  // Falsy until both measurements are in, which is why the styles below check it before reading a
  // position.
  const layout =
    container && panel && popoverLayout(fromRect, container, panel, placement, safeArea);
  // Being open isn't enough: without a layout the panel would flash up at an unplaced position.
  const isShown = isOpen && layout !== null;
  // An arrow with a transform is taken to mean that the panel lies below its source, and the panel
  // then grows from the source's bottom edge. For a source at x 100, y 200, 40 wide and 20 high,
  // the origin is 120, 220; otherwise, also without an arrow, it is 120, 200.
  const isBelow = Boolean(layout?.arrow?.transform);

  return (
    <View
      ref={frame}
      onLayout={({ nativeEvent }: LayoutChangeEvent) => {
        const { width, height } = nativeEvent.layout;
        setContainer({ x: 0, y: 0, width, height });
      }}
      pointerEvents={pointerEvents}
      style={Styles.absoluteFill}
    >
      <Pressable
        accessibilityLabel={t('global.modal.close')}
        accessibilityRole="button"
        tabIndex={-1}
        onPress={close}
        style={[
          styles.backdrop,
          isBackdropFaded && { backgroundColor: color.accentBlack },
          { opacity: isShown ? MODAL_BACKDROP_OPACITY : 0 },
          overlayTransition('opacity', isShown),
        ]}
      />
      <View
        pointerEvents="box-none"
        style={[
          Styles.absoluteFill,
          {
            opacity: isShown ? 1 : 0,
            transform: [{ scale: isShown ? 1 : 0.9 }],
            transformOrigin: `${fromRect.x + fromRect.width / 2}px ${fromRect.y + (isBelow ? fromRect.height : 0)}px`,
          },
          styles.growing,
        ]}
      >
        <View
          ref={panelRef}
          aria-label={elementName(from)}
          aria-modal
          onLayout={({ nativeEvent }: LayoutChangeEvent) => {
            const { width, height } = nativeEvent.layout;
            // The panel is measured while still transparent. Its content gets `onClose` after its
            // own properties, so this `close` wins over one passed in `props`.
            setPanel({ width, height });
          }}
          role="dialog"
          style={[styles.panel, layout && { left: layout.panel.left, top: layout.panel.top }]}
          tabIndex={-1}
        >
          <Component {...props} onClose={close} />
        </View>
        {layout?.arrow && arrowColor && (
          <View pointerEvents="none" style={[styles.arrow, layout.arrow]}>
            <Svg height={POPOVER_GAP} viewBox="0 0 16 8" width={2 * POPOVER_GAP}>
              <Path d="M0 0h16L9.4 6.6a2 2 0 0 1-2.8 0z" fill={color[arrowColor]} />
            </Svg>
          </View>
        )}
      </View>
    </View>
  );
}

/**
 * `growing` moves opacity and scale together, in both directions, over 180 ms. The arrow's box is
 * twice as wide as high, like the 16 by 8 drawing inside it, so the shape isn't distorted when
 * `POPOVER_GAP` changes.
 */
const sheet = Styles.create(({ theme }) => ({
  backdrop: { ...Styles.absoluteFill, cursor: 'auto' },
  growing: motion({
    transitionDuration: '180ms',
    transitionProperty: 'opacity, transform',
    transitionTimingFunction: 'cubic-bezier(0.32, 0.72, 0, 1)',
  }),
  panel: {
    borderRadius: 12,
    maxWidth: '100%',
    outlineStyle: 'solid',
    outlineWidth: 0,
    position: 'absolute',
    ...theme.shadow.l,
  },
  arrow: { height: POPOVER_GAP, position: 'absolute', width: 2 * POPOVER_GAP },
}));
