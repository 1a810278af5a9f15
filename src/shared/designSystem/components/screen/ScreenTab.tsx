import { type ReactNode, useMemo, useRef, useState } from 'react';
import { View } from 'react-native';
import { usePageSize } from '#/platform/usePageSize';
import { liveFrom, liveMake } from '#/shared/other/core/live';
import { SCREEN_INSET_MIN } from '../../core/style/insets';
import { keyboardHeight } from './keyboardHeight';
import { Screen } from './Screen';
import { ScreenButtonContainer, type ScreenButtonContainerProps } from './ScreenButtonContainer';
import { ScreenContent } from './ScreenContent';
import { ScreenContext } from './ScreenContext';

type ScreenTabProps = { children?: ReactNode; testID?: string };

/** The container of a page of the bottom tab bar; its parts are used like those of `Screen`. */
function ScreenTabRoot({ children, testID }: ScreenTabProps) {
  const { height: pageHeight } = usePageSize();
  const page = useRef<View>(null);
  /** What lies below the page, and so under the keyboard before the page does. */
  const [below] = useState(() => liveMake(0));
  const screen = useMemo(() => {
    const keyboardOffset = liveFrom([keyboardHeight, below], () => {
      const height = keyboardHeight.get();
      return height === 0 ? 0 : Math.max(height + SCREEN_INSET_MIN - below.get(), 0);
    });
    return { isHeaderOverlay: false, keyboardOffset };
  }, [below]);

  const measure = () => {
    page.current?.measureInWindow((_x, y, _width, height) => below.set(pageHeight - y - height));
  };
  return (
    <ScreenContext value={screen}>
      <View ref={page} onLayout={measure} style={{ flex: 1 }}>
        <Screen testID={testID}>{children}</Screen>
      </View>
    </ScreenContext>
  );
}

/** The tab bar's middle button rises into the page by so much, with some air above it. */
const TAB_BAR_RISE = 52;

function ScreenTabButtonContainer(props: ScreenButtonContainerProps) {
  return <ScreenButtonContainer {...props} gapBelow={TAB_BAR_RISE} />;
}

export const ScreenTab = Object.assign(ScreenTabRoot, {
  Content: ScreenContent,
  ButtonContainer: ScreenTabButtonContainer,
});
