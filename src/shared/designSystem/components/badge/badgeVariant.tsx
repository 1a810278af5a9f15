// biome-ignore-all lint/correctness/noComponentHookFactories: each is made once, while its module loads.
import { createContext, type FunctionComponent, type ReactNode, use } from 'react';
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { colorWithOpacity } from '../../core/theme/color';
import { colorResolve } from '../../core/theme/colorResolve';
import type { Color } from '../../core/theme/theme';
import { uiComponentError } from '../../core/uiComponentError';
import { Icon, type IconProps } from '../icon/Icon';
import { Pressable, type PressableProps } from '../pressable/Pressable';
import { Text, type TextProps } from '../text/Text';
import { TextNumber } from '../text/TextNumber';
import {
  BADGE_BORDER_RADIUS,
  BADGE_BORDER_WIDTH,
  type BadgeSize,
  type BadgeSizeRow,
  badgeSizes as sizes,
} from './badgeSizes';

/**
 * Everything but `contentColor` is optional: a badge may have a fill, a border, a drawn background
 * or a mix of them.
 */
type Options = {
  backgroundColor?: Color;
  /** The opacity of `backgroundColor`. */
  opacity?: number;
  borderColor?: Color;
  borderRadius?: number;
  /** Drawn behind the content, filling the badge. */
  background?: ReactNode;
  contentColor: Color;
};

export type BadgeProps = {
  size?: BadgeSize;
  /**
   * Its presence decides whether the badge is a pressable control or a plain view.
   */
  onPress?: PressableProps['onPress'];
  hitSlop?: PressableProps['hitSlop'];
  pointerEvents?: ViewProps['pointerEvents'];
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
  children?: ReactNode;
};

/** A small label of one tone, with the parts that its content is made of. */
export type BadgeMember = FunctionComponent<BadgeProps> & {
  Text: FunctionComponent<TextProps>;
  Icon: FunctionComponent<IconProps>;
  TextNumber: FunctionComponent<TextProps>;
};

type BadgeContextValue = { contentColor: Color; size: BadgeSize };

/** What a badge tells its parts; null outside a badge. */
export const BadgeContext = createContext<BadgeContextValue | null>(null);

/**
 * Call this once for each variant at module level. The styles, context values and part components
 * made here are then shared by all badges of that variant and keep their identity between renders.
 */
export function badgeVariant(
  name: string,
  {
    backgroundColor,
    opacity,
    borderColor,
    borderRadius = BADGE_BORDER_RADIUS,
    background,
    contentColor,
  }: Options,
): BadgeMember {
  const sheet = Styles.create(({ theme }) => {
    // Without a fill the `backgroundColor` key is left out altogether. The opacity is compared
    // with undefined, so that 0 still counts as given.
    const fill = colorResolve(backgroundColor, theme);
    const tone: ViewStyle = {
      borderRadius,
      ...(fill && {
        backgroundColor: opacity === undefined ? fill : colorWithOpacity(fill, opacity),
      }),
      ...(borderColor && {
        borderColor: colorResolve(borderColor, theme),
        borderWidth: BADGE_BORDER_WIDTH,
      }),
    };
    return { tone };
  });
  // One ready-made object for each size. An object built during render would be a new context
  // value every time and would make all parts of the badge render again.
  const contexts: Record<BadgeSize, BadgeContextValue> = {
    s: { contentColor, size: 's' },
    m: { contentColor, size: 'm' },
    l: { contentColor, size: 'l' },
  };

  // Unlike alerts, all badge variants share one context. A `BadgeLoss.Text` inside a `BadgeProfit`
  // therefore works and takes the profit's colour; only a part outside any badge throws.
  function useBadge(part: string): BadgeContextValue {
    const badge = use(BadgeContext);
    if (!badge) throw uiComponentError(name, part);
    return badge;
  }

  // `hitSlop` reaches only the pressable form. Adding or removing `onPress` on a mounted badge
  // changes the element type, so React remounts the content and its state is lost.
  function Badge({ size = 'm', onPress, hitSlop, style, children, ...props }: BadgeProps) {
    const { tone } = useStyles(sheet);
    // Later entries win: the tone may override the shared box, and the caller's `style` overrides
    // both.
    const shape = [styles.badge, boxes[size], tone, style];
    // `background` comes before the children so that it is painted beneath them. It has to be
    // positioned absolutely, as `BadgeGlassBorder` is, or it would take up room in the row.
    return (
      <BadgeContext value={contexts[size]}>
        {onPress ? (
          <Pressable isControl {...props} hitSlop={hitSlop} onPress={onPress} style={shape}>
            {background}
            {children}
          </Pressable>
        ) : (
          <View {...props} style={shape}>
            {background}
            {children}
          </View>
        )}
      </BadgeContext>
    );
  }

  // The size set on the badge picks the text variant: 'l' gives 'body-s', and 's' gives 'body-xs'.
  // Props come last, so one part can still differ from its badge.
  function BadgeText(props: TextProps) {
    const badge = useBadge('Text');
    return (
      <Text
        color={badge.contentColor}
        font="InterMedium"
        numberOfLines={1}
        variant={sizes[badge.size].text}
        {...props}
      />
    );
  }

  function BadgeIcon(props: IconProps) {
    const badge = useBadge('Icon');
    // The icon is 12 for 's' and 'm' and 16 for 'l', unless the caller passes a size.
    return <Icon color={badge.contentColor} size={sizes[badge.size].icon} {...props} />;
  }

  function BadgeTextNumber(props: TextProps) {
    const badge = useBadge('TextNumber');
    return (
      <TextNumber
        color={badge.contentColor}
        font="InterMedium"
        numberOfLines={1}
        variant={sizes[badge.size].text}
        {...props}
      />
    );
  }

  // The name also appears in the error of a part that is used outside a badge.
  Badge.displayName = name;
  return Object.assign(Badge, { Text: BadgeText, Icon: BadgeIcon, TextNumber: BadgeTextNumber });
}

/**
 * For 'm' this gives a least height of 20 and 6 of padding on the left and right.
 */
function boxStyle({ height, padding }: BadgeSizeRow): ViewStyle {
  return { minHeight: height, paddingHorizontal: padding };
}

const boxes = Styles.create({
  s: boxStyle(sizes.s),
  m: boxStyle(sizes.m),
  l: boxStyle(sizes.l),
});

/**
 * Shared by all variants and sizes, and placed first in the style list so that the others can
 * override it.
 */
const styles = Styles.create({
  badge: {
    alignItems: 'center',
    // As wide as its content, also in a column, and yet placed by its row.
    width: 'fit-content' as ViewStyle['width'],
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 2,
  },
});
