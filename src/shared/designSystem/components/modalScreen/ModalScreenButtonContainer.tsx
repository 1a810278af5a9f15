/*
 * Lays out the bottom buttons of a full-height modal and reports them to the touch pause. With the
 * edge effect on, the container itself turns transparent and a fading layer behind the buttons
 * takes over its colour.
 */
import { Children, use, useRef } from 'react';
import { View } from 'react-native';
import { MAIN_BUTTON } from '#/platform/formMarks';
import { marksJoin } from '#/platform/marksJoin';
import { EdgeEffectEdge, edgeEffectStyle } from '../../core/edgeEffect';
import { MODAL_EDGE_EFFECT_HEIGHT } from '../../core/modal/modalConstants';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { COLOR_TRANSPARENT } from '../../core/theme/color';
import { colorResolve } from '../../core/theme/colorResolve';
import { ModalConfirmationContext } from '../../store/modal/ModalProviderContext';
import { RemoveInsets } from '../insets/RemoveInsets';
import { useInsets } from '../insets/useInsets';
import { useButtonsPause } from '../pressable/useTouchPause';
import type { ScreenButtonContainerProps } from '../screen/ScreenButtonContainer';
import { useRefMerged } from '../scroll/useRefMerged';
import { useModalScreen } from './useModalScreen';

/** The buttons at the bottom of a full-height modal; they stay above the keyboard. */
export function ModalScreenButtonContainer({
  backgroundColor,
  children,
  horizontal,
  question,
  ref,
  style,
  ...props
}: Omit<ScreenButtonContainerProps, 'isConfirmation'>) {
  const { edgeEffectEnabled } = useModalScreen('ButtonContainer');
  const theme = useTheme();
  const { bottom } = useInsets();
  const container = useRef<View>(null);
  const refMerged = useRefMerged(container, ref);
  // `Children.toArray` drops null, undefined and booleans, so buttons that are all switched off by
  // conditions count as none.
  const isEmpty = Children.toArray(children).length === 0;
  const isConfirmation = use(ModalConfirmationContext);
  // Must stay above the early return: hooks have to run in the same order on each render, and this
  // one is also told when there are no buttons.
  useButtonsPause(container, { isConfirmation, isEmpty, question });
  if (isEmpty) return null;
  // Resolved to a plain colour because both the container and the fade need it. The fade starts at
  // `bottom - MODAL_EDGE_EFFECT_HEIGHT`: with 34 and 50 that would be −16, so it would reach 16
  // points above the container.
  const color = colorResolve(backgroundColor ?? 'bgLayer1', theme);
  return (
    <RemoveInsets
      noBottom
      noHorizontal
      replaceWithPadding
      {...props}
      {...marksJoin(MAIN_BUTTON, props)}
      ref={refMerged}
      style={[
        styles.container,
        horizontal && styles.horizontal,
        { backgroundColor: color },
        backgroundColor && theme.shadow.s,
        edgeEffectEnabled && styles.transparent,
        style,
      ]}
    >
      {edgeEffectEnabled && (
        <View
          pointerEvents="none"
          style={[
            styles.fade,
            { top: bottom - MODAL_EDGE_EFFECT_HEIGHT },
            edgeEffectStyle({
              color,
              edge: EdgeEffectEdge.Bottom,
              fadeLength: MODAL_EDGE_EFFECT_HEIGHT,
            }),
          ]}
        />
      )}
      {children}
    </RemoveInsets>
  );
}

/**
 * `transparent` comes after the colour and the shadow in the style list and so undoes both, along
 * with the round corners; a caller's `style` still comes last.
 */
const styles = Styles.create({
  container: { borderTopLeftRadius: 16, borderTopRightRadius: 16, gap: 12, paddingTop: 16 },
  horizontal: { flexDirection: 'row-reverse' },
  transparent: {
    backgroundColor: COLOR_TRANSPARENT,
    borderTopLeftRadius: 0,
    borderTopRightRadius: 0,
    boxShadow: [],
  },
  fade: { bottom: 0, left: 0, position: 'absolute', right: 0 },
});
