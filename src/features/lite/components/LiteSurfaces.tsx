// What the screens of the lite app are drawn on.
import { type ReactNode, useMemo, useRef } from 'react';
import { View, type ViewProps } from 'react-native';
import { BlurView } from '#/platform/BlurView';
import {
  AnimationSection,
  BaseScrollView,
  type BaseScrollViewProps,
  backgroundImageStyle,
  ColorName,
  colorByName,
  colorWithOpacity,
  KEYBOARD_MOVE_DURATION,
  keyboardHeight,
  RADIUS,
  SPACE,
  StyleScopeProvider,
  Styles,
  screenInsetFromSafeArea,
  useColumnMargin,
  useInsets,
  useLiveStyle,
  useStyles,
  useTheme,
  useThemeType,
} from '#/shared/designSystem';
import { restTransition } from '#/shared/designSystem/core/style/restTransition';
import { useLiteTabBarHeight } from './tabBar/useLiteTabBarHeight';

export const LITE_SCREEN_GLOW_COLOR = colorByName(ColorName.Indigo, '900');
const GLOW_BOTTOM_COLOR = colorByName(ColorName.Zinc, '950');

const INSET_SIDE = 8;
const BLUR_INTENSITY = 25;

/** A glow at the top that fades into the theme's background. What lies on it alone is white. */
export function LiteScreenBackground({ style }: Pick<ViewProps, 'style'>) {
  const { bg } = useTheme().color;
  const layers = [
    `linear-gradient(${colorWithOpacity(bg, 0)} 25%, ${bg} 100%)`,
    `linear-gradient(${LITE_SCREEN_GLOW_COLOR} 25%, ${GLOW_BOTTOM_COLOR} 100%)`,
  ];
  return <View style={[style, backgroundImageStyle(layers.join(', '))]} />;
}

/** Blurs what it floats over. */
export function LiteGlass({ children, style, ...props }: ViewProps) {
  return (
    <View {...props} style={[styles.glass, style]}>
      <BlurView intensity={BLUR_INTENSITY} style={styles.blur} tint={useThemeType()} />
      {children}
    </View>
  );
}

/** Lets lite sections come nearer to the sides than the content of other screens. */
export function LiteInsetProvider({ children }: { children: ReactNode }) {
  const insets = useInsets();
  const columnMargin = useColumnMargin();
  const lite = useMemo(() => {
    const { left, right } = insets.safeArea;
    return {
      ...insets,
      left: Math.max(screenInsetFromSafeArea(INSET_SIDE, left), columnMargin),
      right: Math.max(screenInsetFromSafeArea(INSET_SIDE, right), columnMargin),
    };
  }, [columnMargin, insets]);
  return <StyleScopeProvider insets={lite}>{children}</StyleScopeProvider>;
}

/** A card that comes, goes and grows smoothly. */
export function LiteSection({ style, ...props }: ViewProps) {
  return <AnimationSection {...props} style={[useStyles(sheet).section, style]} />;
}

/** Cards that belong together. */
export function LiteSectionGroup({ style, ...props }: ViewProps) {
  return <AnimationSection {...props} style={[useStyles(sheet).group, style]} />;
}

type LiteTabContentProps = BaseScrollViewProps & { testID: string };

function LiteTabScroll({ contentContainerStyle, ...props }: BaseScrollViewProps) {
  const { left, right, safeArea } = useInsets();
  const insets = {
    paddingBottom: useLiteTabBarHeight() + SPACE.xl,
    paddingLeft: left,
    paddingRight: right,
    paddingTop: safeArea.top + SPACE.l,
  };
  return (
    <BaseScrollView
      withRefresh
      {...props}
      contentContainerStyle={[styles.content, insets, contentContainerStyle]}
    />
  );
}

/** A whole tab: its sections scroll over the glow, and end above the floating tab bar or the keyboard. */
export function LiteTabContent({ testID, ...props }: LiteTabContentProps) {
  const screen = useRef<View>(null);
  useLiveStyle(screen, keyboardHeight, (height) => ({
    paddingBottom: `${height}px`,
    transition: restTransition('padding-bottom', KEYBOARD_MOVE_DURATION),
  }));
  return (
    <View ref={screen} style={styles.screen} testID={testID}>
      <LiteScreenBackground style={Styles.absoluteFill} />
      <LiteInsetProvider>
        <LiteTabScroll {...props} />
      </LiteInsetProvider>
    </View>
  );
}

const styles = Styles.create({
  screen: { flex: 1 },
  // Drawings count as lying beneath whatever has a place of its own.
  glass: { overflow: 'hidden', zIndex: 0 },
  blur: { ...Styles.absoluteFill, zIndex: -1 },
  content: { gap: SPACE.s },
});

const sheet = Styles.create(({ theme }) => ({
  section: {
    ...theme.shadow.s,
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    padding: SPACE.l,
  },
  group: {
    backgroundColor: theme.color.bg,
    borderColor: theme.color.border,
    borderRadius: RADIUS.xl,
    borderWidth: 1,
    gap: SPACE.s,
    padding: SPACE.s,
  },
}));
