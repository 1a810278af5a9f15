/*
 * Frames its children in a transparent modal as a full-height panel with a title and a close
 * button, which slides in from the right. A press on the close button or on the dimmed backdrop
 * calls the same onClose; the panel does not hide itself, so the caller has to take it away.
 */
import X from 'lucide-react-native/icons/x';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import {
  Icon,
  MODAL_BACKDROP_OPACITY,
  ModalTransparent,
  motion,
  Pressable,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type ExpandSidePanelProps = {
  children: ReactNode;
  onClose: () => void;
  /**
   * Also the stem of the close button's id: 'ExpandLinesPanel' gives 'ExpandLinesPanel/close'.
   */
  testID: string;
  title: string;
};

/** A panel at the right edge, over the expanded chart. */
export function ExpandSidePanel({ children, onClose, testID, title }: ExpandSidePanelProps) {
  const styles = useStyles(sheet);
  return (
    <ModalTransparent accessibilityLabel={title} onClose={onClose}>
      <Pressable
        accessible={false}
        aria-hidden
        onPress={onClose}
        style={styles.backdrop}
        tabIndex={-1}
      />
      <View style={styles.panel} testID={testID}>
        <View style={styles.header}>
          <Text color="textHead" font="InterSemiBold" variant="body-l">
            {title}
          </Text>
          <Pressable
            accessibilityLabel={t('global.modal.close')}
            hitSlop={6}
            isControl
            onPress={onClose}
            style={styles.close}
            testID={`${testID}/close`}
          >
            <Icon Icon={X} color="iconPrimary" size={16} />
          </Pressable>
        </View>
        {children}
      </View>
    </ModalTransparent>
  );
}

/**
 * The right inset is added to both the width and the padding, so the content stays 343 wide: with
 * an inset of 44 the panel is 419, less 16 and 60. The slide starts at 100% of the panel's own
 * width, which puts it just past the edge whatever the inset.
 */
const sheet = Styles.create(({ insets: { safeArea }, theme: { color } }) => ({
  backdrop: {
    ...Styles.absoluteFill,
    backgroundColor: `rgba(0, 0, 0, ${MODAL_BACKDROP_OPACITY})`,
  },
  panel: {
    backgroundColor: color.bgLayer1,
    borderBottomLeftRadius: 16,
    borderTopLeftRadius: 16,
    bottom: 0,
    paddingBottom: safeArea.bottom,
    paddingLeft: 16,
    paddingRight: 16 + safeArea.right,
    paddingTop: 12,
    position: 'absolute',
    right: 0,
    top: 0,
    width: 375 + safeArea.right,
    ...motion({
      animationDuration: '250ms',
      animationKeyframes: {
        '0%': { transform: [{ translateX: '100%' }] },
        '100%': { transform: [{ translateX: 0 }] },
      },
      animationTimingFunction: 'cubic-bezier(0.32, 0.72, 0, 1)',
    }),
  },
  header: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  close: {
    alignItems: 'center',
    backgroundColor: color.bgLayer2,
    borderRadius: 16,
    height: 32,
    justifyContent: 'center',
    width: 32,
  },
}));
