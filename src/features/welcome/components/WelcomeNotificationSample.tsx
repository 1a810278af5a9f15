/*
 * Draws one notification card that fades in while it slides up and grows to full size. Both the
 * start of the entrance and the side margins are computed from order, so cards given 0, 1, 2
 * appear one after another and get narrower down the stack.
 */
import { View } from 'react-native';
import {
  Icon,
  type IconDrawing,
  motion,
  RADIUS,
  Styles,
  Text,
  type ThemeColorName,
  useStyles,
} from '#/shared/designSystem';

type WelcomeNotificationSampleProps = {
  /**
   * Renamed to Drawing when destructured, because the design system's Icon component, which draws
   * it, has the same name.
   */
  Icon: IconDrawing;
  color: ThemeColorName;
  title: string;
  text: string;
  time: string;
  /** Its place from the front, from 0: the ones behind come later and are smaller. */
  order: number;
};

/** A notification as the phone would show it. */
export function WelcomeNotificationSample({
  Icon: Drawing,
  color,
  title,
  text,
  time,
  order,
}: WelcomeNotificationSampleProps) {
  const styles = useStyles(sheet);
  // Orders 0, 1 and 2 start at 150, 290 and 430ms. As each runs for 520ms, a card is still moving
  // when the next one starts. The fill mode 'both' holds the first keyframe during the delay;
  // without it a card would be visible at once, then vanish and fade in.
  const entrance = motion({
    animationDelay: `${150 + order * 140}ms`,
    animationDuration: '520ms',
    animationFillMode: 'both',
    animationKeyframes: {
      from: { opacity: 0, transform: [{ translateY: 24 }, { scale: 0.96 }] },
      to: { opacity: 1, transform: [{ translateY: 0 }, { scale: 1 }] },
    },
    animationTimingFunction: 'cubic-bezier(0.2, 0.8, 0.2, 1)',
  });
  // The outer view carries the animation and the inner one the margin: 0, 10 or 20 on each side
  // for orders 0, 1 and 2.
  return (
    <View style={entrance}>
      <View style={[styles.card, { marginHorizontal: order * 10 }]}>
        <View style={styles.icon}>
          <Icon color={color} Icon={Drawing} size={20} />
        </View>
        <View style={styles.texts}>
          <Text numberOfLines={1} variant="h5">
            {title}
          </Text>
          <Text numberOfLines={1} variant="body-s">
            {text}
          </Text>
        </View>
        <Text color="textHint" variant="body-s">
          {time}
        </Text>
      </View>
    </View>
  );
}

const sheet = Styles.create(({ theme: { color, shadow } }) => ({
  card: {
    ...shadow.m,
    alignItems: 'center',
    backgroundColor: color.bgLayer1,
    borderColor: color.borderDarkOnly,
    borderRadius: RADIUS.l,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 12,
    paddingHorizontal: 14,
    paddingVertical: 12,
  },
  icon: {
    alignItems: 'center',
    backgroundColor: color.bgLayer2,
    borderRadius: RADIUS.m,
    height: 40,
    justifyContent: 'center',
    width: 40,
  },
  texts: { flex: 1 },
}));
