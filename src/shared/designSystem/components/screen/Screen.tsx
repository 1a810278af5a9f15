/*
 * Draws the container of a stack screen and gathers the screen's parts under one name. The shell's
 * context enters here and leaves changed: the content learns whether the header still overlays it,
 * and gets a keyboard offset of zero because this container has already made room. Header parts
 * report back through a counter, so their presence decides the flag that the content reads.
 * Without a shell the context stays null, and parts that need it throw.
 */
import { use, useEffect, useMemo, useRef, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { FIRST_WITHIN } from '#/platform/firstWithin';
import { liveMake } from '#/shared/other/core/live';
import { restTransition } from '../../core/style/restTransition';
import { Styles } from '../../core/style/Styles';
import { useLiveStyle } from '../../core/style/useLiveStyle';
import { useStyles } from '../../core/style/useStyles';
import { ScreenArrivedContext } from '../animation/ScreenArrivedContext';
import { RemoveInsets } from '../insets/RemoveInsets';
import { TouchPause, useTouchPause } from '../pressable/useTouchPause';
import { KEYBOARD_MOVE_DURATION } from './keyboardHeight';
import { ScreenButtonContainer } from './ScreenButtonContainer';
import { ScreenContent } from './ScreenContent';
import { ScreenContentView } from './ScreenContentView';
import { ScreenContext, ScreenHeaderContext } from './ScreenContext';
import { ScreenCover } from './ScreenCover';
import { ScreenHeader } from './ScreenHeader';
import { ScreenBottomSection, ScreenTopSection } from './ScreenSection';

export type ScreenProps = ViewProps;

/** For a screen within another one, which has made room already. */
const NO_OFFSET = liveMake(0);

/** The container that every stack screen draws itself in. */
function ScreenRoot({ style, ...props }: ScreenProps) {
  const styles = useStyles(sheet);
  const shell = use(ScreenContext);
  const [headerCount, setHeaderCount] = useState(0);
  // With an overlaying shell, no header gives `true`; one registered header makes the count 1 and
  // gives `false`.
  const isHeaderOverlay = Boolean(shell?.isHeaderOverlay) && headerCount === 0;
  // Memoized so that consumers of the context render again only when the shell or the flag
  // changes.
  const screen = useMemo(
    () => shell && { isHeaderOverlay, keyboardOffset: NO_OFFSET },
    [shell, isHeaderOverlay],
  );
  // A ref, since arriving need not render anything again. It reads `false` throughout the first
  // render and turns `true` in an effect after it.
  const hasArrived = useRef(false);
  useEffect(() => {
    hasArrived.current = true;
  }, []);
  const view = useRef<View>(null);
  useTouchPause(view, null, TouchPause.Standing);
  // All of the screen makes room for the keyboard: its buttons, lists and fields end above it.
  useLiveStyle(view, shell?.keyboardOffset ?? NO_OFFSET, (offset) => ({
    borderBottomWidth: `${offset}px`,
    transition: restTransition('border-bottom-width', KEYBOARD_MOVE_DURATION),
  }));
  // The setter hangs on the shell's flag, not on the derived `isHeaderOverlay`: otherwise a header
  // that registered would lose the setter, drop out of the count and register again, without end.
  return (
    <ScreenArrivedContext value={hasArrived}>
      <ScreenContext value={screen}>
        <ScreenHeaderContext value={shell?.isHeaderOverlay ? setHeaderCount : null}>
          <View {...FIRST_WITHIN} {...props} ref={view} style={[styles.screen, style]} />
        </ScreenHeaderContext>
      </ScreenContext>
    </ScreenArrivedContext>
  );
}

export const Screen = Object.assign(ScreenRoot, {
  Content: ScreenContent,
  ContentView: ScreenContentView,
  Cover: ScreenCover,
  Header: ScreenHeader,
  TopSection: ScreenTopSection,
  BottomSection: ScreenBottomSection,
  ButtonContainer: ScreenButtonContainer,
  RemoveInsets,
});

/**
 * The keyboard's room is a transparent border, which adds to the bottom padding instead of
 * replacing it: an inset of 34 and an offset of 300 keep 334 points free.
 */
const sheet = Styles.create(({ theme, insets }) => ({
  screen: {
    ...Styles.absoluteFill,
    backgroundColor: theme.color.bg,
    borderColor: 'transparent',
    paddingBottom: insets.bottom,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: insets.top,
  },
}));
