/*
 * Builds a sheet of fixed full height whose body shrinks as the keyboard rises. The root works out
 * the keyboard offset as a live value, applies it to the body's bottom padding, and shares it with
 * the parts through `ModalScreenContext`. The parts attached to `ModalScreen` are meant to be
 * placed inside it; those that read the context throw elsewhere.
 */
import { type ReactNode, useMemo, useRef } from 'react';
import { View } from 'react-native';
import { liveFrom } from '#/shared/other/core/live';
import { EdgeEffectEdge, edgeEffectStyle } from '../../core/edgeEffect';
import {
  MODAL_EDGE_EFFECT_HEIGHT,
  MODAL_INSET_MIN,
  MODAL_SCREEN_TOP_GAP,
} from '../../core/modal/modalConstants';
import { restTransition } from '../../core/style/restTransition';
import { Styles } from '../../core/style/Styles';
import { useLiveStyle } from '../../core/style/useLiveStyle';
import { useStyles } from '../../core/style/useStyles';
import { RemoveInsets } from '../insets/RemoveInsets';
import { useInsets } from '../insets/useInsets';
import { ModalButtonClose } from '../modal/ModalButtonClose';
import { ModalInner, type ModalInnerProps } from '../modal/ModalInner';
import { ModalTitle } from '../modal/ModalTitle';
import { KEYBOARD_MOVE_DURATION, keyboardHeight } from '../screen/keyboardHeight';
import { ScreenBottomSection } from '../screen/ScreenSection';
import { BaseFlashList } from '../scroll/BaseFlashList';
import { Text } from '../text/Text';
import { ModalScreenButtonContainer } from './ModalScreenButtonContainer';
import { ModalScreenContent } from './ModalScreenContent';
import { ModalScreenContentView } from './ModalScreenContentView';
import { ModalScreenContext } from './ModalScreenContext';

type ModalScreenProps = Pick<
  ModalInnerProps,
  | 'accessibilityLabel'
  | 'enableContentPanningGesture'
  | 'isConfirmation'
  | 'onClose'
  | 'question'
  | 'testID'
> & {
  children?: ReactNode;
  /** Fades content out at the top of the sheet and behind its buttons. */
  experimentalEnableEdgeEffect?: boolean;
};

/** The sheet for content that needs the whole height: long lists, filters, forms. */
function ModalScreenRoot({
  children,
  experimentalEnableEdgeEffect: edgeEffectEnabled = false,
  ...props
}: ModalScreenProps) {
  const styles = useStyles(sheet);
  const { bottom, safeArea } = useInsets();
  // How much the keyboard adds to the bottom inset already there. If `bottom` were 34, the
  // keyboard 300 and `MODAL_INSET_MIN` 10, the offset would be 276; with the keyboard gone it
  // would be 0, as −24 is cut off. It is built anew only when `bottom` changes, as the function
  // holds that value.
  const keyboardOffset = useMemo(
    () =>
      liveFrom([keyboardHeight], () =>
        Math.max(keyboardHeight.get() - bottom + MODAL_INSET_MIN, 0),
      ),
    [bottom],
  );
  // Kept stable so that the parts reading the context don't draw again each time the sheet does.
  const screen = useMemo(
    () => ({ edgeEffectEnabled, keyboardOffset }),
    [edgeEffectEnabled, keyboardOffset],
  );
  // The whole body makes room for the keyboard, so lists and inputs end above it like the buttons.
  const body = useRef<View>(null);
  // The sum comes to the larger of `bottom` and the keyboard's height plus `MODAL_INSET_MIN`: 310
  // in the example above, 34 without the keyboard. As a live style it follows the keyboard without
  // a new render of the content.
  useLiveStyle(body, keyboardOffset, (offset) => ({
    paddingBottom: `${bottom + offset}px`,
    transition: restTransition('padding-bottom', KEYBOARD_MOVE_DURATION),
  }));

  return (
    <ModalScreenContext value={screen}>
      <ModalInner
        {...props}
        enableDynamicSizing={false}
        topInset={safeArea.top + MODAL_SCREEN_TOP_GAP}
      >
        <View ref={body} style={styles.container}>
          {children}
        </View>
        {edgeEffectEnabled && <View pointerEvents="none" style={styles.fade} />}
      </ModalInner>
    </ModalScreenContext>
  );
}

export const ModalScreen = Object.assign(ModalScreenRoot, {
  Content: ModalScreenContent,
  ContentView: ModalScreenContentView,
  List: BaseFlashList,
  RemoveInsets,
  BottomSection: ScreenBottomSection,
  ButtonContainer: ModalScreenButtonContainer,
  Title: ModalTitle,
  Text,
  ButtonClose: ModalButtonClose,
});

/**
 * The container has no bottom padding here because the live style sets it. The fade is drawn after
 * the body and takes no touches, so content scrolls visibly under it and can still be pressed
 * there.
 */
const sheet = Styles.create(({ theme, insets }) => ({
  container: {
    flex: 1,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: insets.top,
  },
  fade: {
    height: MODAL_EDGE_EFFECT_HEIGHT,
    left: 0,
    position: 'absolute',
    right: 0,
    top: 0,
    ...edgeEffectStyle({ color: theme.color.bgLayer1, edge: EdgeEffectEdge.Top }),
  },
}));
