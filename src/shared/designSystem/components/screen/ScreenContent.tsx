/*
 * Scrolls the body of a screen and decides what its top makes room for. Under an overlaid header,
 * a spacer of the header's height comes first, unless a cover has registered to reach under the
 * header itself. Where no header lies above, the scroll view is stretched over the top margin
 * instead. Each child is then wrapped as a separate part, so one that fails can be replaced alone.
 */
import { use, useLayoutEffect, useRef, useState } from 'react';
import { type ScrollView, View, type ViewStyle } from 'react-native';
import { isFirstWithin } from '#/platform/firstWithin';
import { SCREEN_PADDING_TOP } from '../../core/style/insets';
import { uiComponentError } from '../../core/uiComponentError';
import { useInsets } from '../insets/useInsets';
import { useRemoveInsetsScrollView } from '../insets/useRemoveInsetsScrollView';
import { BaseScrollView, type BaseScrollViewProps } from '../scroll/BaseScrollView';
import { useRefMerged } from '../scroll/useRefMerged';
import { ScreenContext, ScreenCoverContext } from './ScreenContext';
import { ScreenParts } from './ScreenPart';
import { useHeaderOverlayHeight } from './useHeaderOverlayHeight';

type ScreenContentProps = BaseScrollViewProps & {
  /** More points to keep between the focused input and the keyboard. */
  scrollToInputOffset?: number;
};

/** The scrolling body of a screen. */
export function ScreenContent({
  children,
  contentContainerStyle,
  ref,
  scrollToInputOffset = 0,
  style,
  ...props
}: ScreenContentProps) {
  const screen = use(ScreenContext);
  if (!screen) throw uiComponentError('Screen', 'Content');
  const { isHeaderOverlay } = screen;
  const headerHeight = useHeaderOverlayHeight();
  // Covers raise this count through `ScreenCoverContext`; above zero, the spacer goes.
  const [coverCount, setFromTopCount] = useState(0);

  const scrollRef = useRef<ScrollView>(null);
  const refMerged = useRefMerged(scrollRef, ref);

  // Without a header above it, the content scrolls up to the edge instead of ending at a margin.
  const { top, safeArea } = useInsets();
  const [isFirst, setIsFirst] = useState(false);
  // Runs after every commit, as siblings may come or go above the content. Setting an unchanged
  // value ends the cycle, and a layout effect corrects the margin before the browser paints.
  useLayoutEffect(() => setIsFirst(isFirstWithin(scrollRef.current)));
  // Only the part beyond the safe area: a `top` of 60 with a safe area of 45 gives 15. The view
  // moves up by 15 and its content is padded by 15, so it starts at the same place but scrolls
  // through the margin.
  const topMargin = isFirst ? top - safeArea.top : 0;

  const styles = useRemoveInsetsScrollView({
    contentContainerStyle: [{ flexGrow: 1, paddingTop: topMargin }, contentContainerStyle],
    noBottom: true,
    noHorizontal: true,
    replaceWithPadding: true,
    style: [
      { flex: 1, marginTop: -topMargin },
      scrollToInputOffset > 0 && ({ scrollPaddingBottom: scrollToInputOffset } as ViewStyle),
      style,
    ],
  });

  return (
    <BaseScrollView {...props} {...styles} ref={refMerged}>
      {isHeaderOverlay && coverCount === 0 && (
        <View style={{ height: headerHeight, marginBottom: SCREEN_PADDING_TOP }} />
      )}
      <ScreenCoverContext value={isHeaderOverlay ? { scrollRef, setFromTopCount } : null}>
        <ScreenParts>{children}</ScreenParts>
      </ScreenCoverContext>
    </BaseScrollView>
  );
}
