/*
 * Draws the bar above a stack screen from that screen's options, in a row of left side, title and
 * right side. Options given as functions are called with canGoBack and the tint colour, and plain
 * values get a default look. The bar's height comes from useStackHeaderHeight, which other parts
 * of the stack use too, so that content and covers agree with what is drawn here.
 */
import type { ReactNode } from 'react';
import { type DimensionValue, View } from 'react-native';
import { useInsets } from '#/shared/designSystem/components/insets/useInsets';
import { Text } from '#/shared/designSystem/components/text/Text';
import { SCREEN_PADDING_LEFT, SCREEN_PADDING_RIGHT } from '#/shared/designSystem/core/style/insets';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import { HeaderScopeContext } from '../../core/HeaderScope';
import {
  NAVIGATION_BACK_BUTTON_SIZE,
  NAVIGATION_HEADER_TITLE_VARIANT,
} from '../../core/navigationOptions';
import type { StackScreenOptions } from '../../core/StackScreenOptions';
import { NavigationBackButton } from '../NavigationBackButton';

/** Points between the status bar and the content of a screen. */
const STACK_HEADER_CONTENT_HEIGHT = 48;

/** Points from the top of the phone down to where a header ends. */
export function useStackHeaderHeight(): number {
  // With a top inset of 47 this gives 95. The header sets this height and pads its top by the same
  // inset, which leaves 48 for the content.
  return useInsets().safeArea.top + STACK_HEADER_CONTENT_HEIGHT;
}

type StackHeaderProps = { options: StackScreenOptions; canGoBack: boolean };

/**
 * A function draws the whole title itself and gets none of the text styles here. An empty or
 * absent title draws nothing, though the box around it stays, so the sides keep their places.
 */
function StackHeaderTitle({ options, canGoBack }: StackHeaderProps) {
  const { headerTintColor: tintColor, headerTitle, headerTitleStyle } = options;
  if (typeof headerTitle === 'function') return headerTitle({ canGoBack, tintColor });
  return headerTitle ? (
    <Text.Heading
      numberOfLines={1}
      style={[{ color: tintColor }, headerTitleStyle]}
      variant={NAVIGATION_HEADER_TITLE_VARIANT}
    >
      {headerTitle}
    </Text.Heading>
  ) : null;
}

/**
 * Rendered even without children, because an empty side still takes its share of the width and so
 * holds the title in the middle.
 */
function StackHeaderSide({ children, isRight }: { children: ReactNode; isRight?: boolean }) {
  return <View style={[styles.side, isRight && styles.right]}>{children}</View>;
}

/** The bar above a screen: what leads back, its title in the very middle, its actions. */
export function StackHeader({ options, canGoBack }: StackHeaderProps) {
  // In the styles below later entries win: a screen's headerStyle can override height and padding,
  // while a transparent header is always laid over the content.
  const height = useStackHeaderHeight();
  const { top, left, right } = useInsets().safeArea;
  // A headerLeft replaces the back button whatever headerBackVisible says; without one, the button
  // shows unless that option is false.
  const { headerBackVisible = true, headerLeft, headerRight, headerTintColor: tintColor } = options;
  const part = { canGoBack, tintColor };
  const isTitleLeft = options.headerTitleAlign === 'left';

  return (
    <HeaderScopeContext value={options.headerScope ?? null}>
      <View
        style={[
          styles.header,
          { height, paddingTop: top },
          { paddingLeft: left + SCREEN_PADDING_LEFT, paddingRight: right + SCREEN_PADDING_RIGHT },
          options.headerStyle,
          options.headerShadowVisible && styles.shadow,
          options.headerTransparent && styles.over,
        ]}
      >
        {options.headerBackground && (
          <View style={[Styles.absoluteFill, options.headerBackgroundContainerStyle]}>
            {options.headerBackground(part)}
          </View>
        )}
        <StackHeaderSide>
          {headerLeft ? headerLeft(part) : headerBackVisible && <NavigationBackButton />}
        </StackHeaderSide>
        <View style={[styles.title, isTitleLeft && styles.titleLeft]}>
          <StackHeaderTitle canGoBack={canGoBack} options={options} />
        </View>
        <StackHeaderSide isRight>{headerRight?.(part)}</StackHeaderSide>
      </View>
    </HeaderScopeContext>
  );
}

/**
 * The cast is needed because React Native's type doesn't list this CSS value. It keeps a side from
 * becoming narrower than its buttons when a long title wants the room.
 */
const asWideAsContent = 'min-content' as DimensionValue;

/**
 * With titleLeft the title grows 1000 times as fast as either side, so the sides stay close to
 * their minimum width and the title begins right after the left one.
 */
const styles = Styles.create({
  header: { alignItems: 'center', flexDirection: 'row', zIndex: 1 },
  over: { left: 0, position: 'absolute', right: 0, top: 0 },
  shadow: { boxShadow: '0 1px 0 rgba(128, 128, 128, 0.2)' },
  // Both sides grow from nothing alike, so the title stands in the middle while there is room.
  side: {
    alignItems: 'center',
    flexBasis: 0,
    flexDirection: 'row',
    flexGrow: 1,
    gap: 16,
    minHeight: NAVIGATION_BACK_BUTTON_SIZE,
    minWidth: asWideAsContent,
  },
  right: { justifyContent: 'flex-end' },
  title: { flexShrink: 1, marginHorizontal: 8 },
  titleLeft: { flexGrow: 1000 },
});
