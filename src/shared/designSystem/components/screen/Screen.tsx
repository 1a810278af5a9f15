import { use, useEffect, useMemo, useRef, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { FIRST_WITHIN } from '#/platform/firstWithin';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { ScreenArrivedContext } from '../animation/ScreenArrivedContext';
import { RemoveInsets } from '../insets/RemoveInsets';
import { TouchPause, useTouchPause } from '../pressable/useTouchPause';
import { ScreenButtonContainer } from './ScreenButtonContainer';
import { ScreenContent } from './ScreenContent';
import { ScreenContentView } from './ScreenContentView';
import { ScreenContext, ScreenHeaderContext } from './ScreenContext';
import { ScreenCover } from './ScreenCover';
import { ScreenHeader } from './ScreenHeader';
import { ScreenBottomSection, ScreenTopSection } from './ScreenSection';

export type ScreenProps = ViewProps;

/** The container that every stack screen draws itself in. */
function ScreenRoot({ style, ...props }: ScreenProps) {
  const styles = useStyles(sheet);
  const shell = use(ScreenContext);
  const [headerCount, setHeaderCount] = useState(0);
  const isHeaderOverlay = Boolean(shell?.isHeaderOverlay) && headerCount === 0;
  const screen = useMemo(() => shell && { ...shell, isHeaderOverlay }, [shell, isHeaderOverlay]);
  const hasArrived = useRef(false);
  useEffect(() => {
    hasArrived.current = true;
  }, []);
  const view = useRef<View>(null);
  useTouchPause(view, null, TouchPause.Standing);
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

const sheet = Styles.create(({ theme, insets }) => ({
  screen: {
    ...Styles.absoluteFill,
    backgroundColor: theme.color.bg,
    paddingBottom: insets.bottom,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: insets.top,
  },
}));
