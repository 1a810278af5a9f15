// The scrolling body of a tab, and the panel that keeps its main action at hand.
import { type ComponentType, type ReactNode, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { useHomeWelcomeIsCompleted } from '#/features/home/core/useHomeWelcomeIsCompleted';
import {
  ButtonSimple,
  motion,
  Screen,
  SPACE,
  Styles,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/**
 * How far down the panel slides. A taller panel would still stick out at the end of the slide, and
 * the hidden visibility takes care of that rest.
 */
const PANEL_OFFSET_HIDDEN = 100;
const PANEL_DURATION = '500ms';

/**
 * Only the transform is animated here, so on the way up the panel turns visible at once and the
 * slide can be seen from its start.
 */
const PANEL_SHOWN = motion({
  transform: [{ translateY: 0 }],
  transitionDuration: PANEL_DURATION,
  transitionProperty: 'transform',
});

/** It stays visible until it has slid away, and is out of the keyboard's reach from then on. */
const PANEL_HIDDEN = motion({
  ...({ visibility: 'hidden' } as ViewStyle),
  transform: [{ translateY: PANEL_OFFSET_HIDDEN }],
  transitionDuration: PANEL_DURATION,
  transitionProperty: 'transform, visibility',
});

/** Raises the bottom panel while the content is scrolled past the threshold. */
function useAnalyticsScrollAwareButton(scrollThreshold: number) {
  const { shadow } = useTheme();
  // Starts hidden, as the content begins unscrolled.
  const [isShown, setIsShown] = useState(false);
  return {
    buttonStyle: [shadow.s, isShown ? PANEL_SHOWN : PANEL_HIDDEN],
    // The comparison is strict: with a header 240 high, an offset of 240 keeps the panel down and
    // 241 raises it. Setting the same boolean again causes no new render to speak of, so frequent
    // scroll events cost little.
    scrollHandler: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      setIsShown(nativeEvent.contentOffset.y > scrollThreshold),
  };
}

/**
 * The frame covers the whole tab and clips the panel while it is down; `box-none` lets touches
 * through to the content beneath. The caller's props go to the inner panel, so `onLayout` measures
 * the panel and not the frame.
 */
function AnalyticsAnimatedBottomContainer({ style, ...props }: ViewProps) {
  const styles = useStyles(sheet);
  return (
    <View pointerEvents="box-none" style={styles.panelFrame}>
      <View {...props} style={[styles.panel, style]} testID="AnalyticsBottomPanel" />
    </View>
  );
}

function DepositAction() {
  const navigation = useNavigation();
  return (
    <ButtonSimple
      onPress={() => navigation.navigate('DepositSelect')}
      testID="Deposit"
      text={t('home.section.welcome.deposit.action')}
    />
  );
}

type MainAction = { mainActionComponent?: ComponentType; shouldHideActions?: boolean };

/** Whoever has no funds yet is led to a deposit first. */
function useAnalyticsGetMainScreenAction(action: MainAction): { Component?: ComponentType } {
  // Tested first, so the deposit button appears even on a tab that sets `shouldHideActions`.
  if (!useHomeWelcomeIsCompleted()) return { Component: DepositAction };
  return { Component: action.shouldHideActions ? undefined : action.mainActionComponent };
}

/** The card with which a tab opens, right below the row of tabs. */
export function AnalyticsTopSection({ style, ...props }: ViewProps) {
  return <Screen.TopSection {...props} style={[useStyles(sheet).top, style]} />;
}

export type AnalyticsHeaderProps = Pick<ViewProps, 'onLayout'>;

type AnalyticsTabBodyProps = MainAction & {
  /** The panel rises once this has left the screen. */
  header: (props: AnalyticsHeaderProps) => ReactNode;
  children: ReactNode;
  testID: string;
};

export function AnalyticsTabBody({ header, children, testID, ...action }: AnalyticsTabBodyProps) {
  const styles = useStyles(sheet);
  // Doubles as the scroll threshold. It stays 0 for a header that renders nothing, and then the
  // panel rises with the first bit of scrolling.
  const [headerHeight, setHeaderHeight] = useState(0);
  // Becomes the bottom padding of the sections, so that the last one can be scrolled clear of the
  // panel. Without an action the padding is 0, whatever was measured before.
  const [panelHeight, setPanelHeight] = useState(0);
  const { buttonStyle, scrollHandler } = useAnalyticsScrollAwareButton(headerHeight);
  const { Component } = useAnalyticsGetMainScreenAction(action);
  // The panel stands beside the scrolling content and not in it, so it keeps its place. It is
  // mounted while still hidden, which lets its height be measured before it first rises.
  return (
    <>
      <Screen.Content onScroll={scrollHandler} testID={testID} withRefresh>
        {header({ onLayout: ({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height) })}
        <View style={[styles.sections, { paddingBottom: Component ? panelHeight : 0 }]}>
          {children}
        </View>
      </Screen.Content>
      {Component && (
        <AnalyticsAnimatedBottomContainer
          onLayout={({ nativeEvent }) => setPanelHeight(nativeEvent.layout.height)}
          style={buttonStyle}
        >
          <Component />
        </AnalyticsAnimatedBottomContainer>
      )}
    </>
  );
}

/**
 * The insets are padding inside the panel, so its background reaches the screen edges while the
 * button keeps clear of them.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  top: { gap: SPACE.l, paddingTop: SPACE.l },
  sections: { gap: SPACE.l, paddingTop: SPACE.l },
  panelFrame: { ...Styles.absoluteFill, justifyContent: 'flex-end', overflow: 'hidden' },
  panel: {
    backgroundColor: theme.color.bg,
    paddingBottom: insets.bottom,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: SPACE.m,
  },
}));
