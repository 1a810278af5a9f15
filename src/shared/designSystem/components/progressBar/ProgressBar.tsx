/*
 * Draws a bar whose filled part is a share of the track's width, and groups it with captions.
 * Container hands its size down through a context, from which a Bar without a size of its own
 * takes its height; with no Container around it the context gives 'm'. One export carries it all:
 * the Bar itself, with the other two as its members.
 */
import { createContext, use } from 'react';
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { formatPercent } from '#/shared/localization/formatPercent';
import { motion } from '../../core/style/motion';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { Text, type TextProps } from '../text/Text';

type ProgressBarSize = 'm' | 'l';

type ProgressBarProps = {
  /** From 0 to 1. */
  progress: number;
  size?: ProgressBarSize;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

const SizeContext = createContext<ProgressBarSize>('m');

const HEIGHT: Record<ProgressBarSize, number> = { m: 4, l: 8 };

const sheet = Styles.create(({ theme }) => ({
  track: { backgroundColor: theme.color.bgLayer3, borderRadius: 4, overflow: 'hidden' },
  fill: {
    backgroundColor: theme.color.accentGreen,
    borderRadius: 4,
    height: '100%',
    ...motion({ transitionProperty: 'width', transitionDuration: '300ms' }),
  },
  m: { gap: 8 },
  l: { gap: 12 },
}));

function Bar({ progress, size, style, ...props }: ProgressBarProps) {
  const styles = useStyles(sheet);
  const sizeAround = use(SizeContext);
  // `progress || 0` turns NaN into 0, since Math.max and Math.min would pass NaN on. The clamp
  // then keeps the fill within the track: 1.3 gives 1, and -0.2 gives 0.
  const share = Math.min(1, Math.max(0, progress || 0));
  // Rounded down, so that 100 is told only once the share is 1: 0.999 is told as 99, while the
  // fill takes 99.9% of the width.
  const percent = Math.floor(share * 100);
  return (
    <View
      accessibilityRole="progressbar"
      aria-valuemax={100}
      aria-valuemin={0}
      aria-valuenow={percent}
      // Within a button, this is all that is heard of it: a bare number would join the figure that follows.
      aria-valuetext={formatPercent(percent)}
      {...props}
      style={[styles.track, { height: HEIGHT[size ?? sizeAround] }, style]}
    >
      <View style={[styles.fill, { width: `${share * 100}%` }]} />
    </View>
  );
}

/** A bar below its captions. */
function Container({ size = 'm', style, ...props }: ViewProps & { size?: ProgressBarSize }) {
  const styles = useStyles(sheet);
  return (
    <SizeContext value={size}>
      <View {...props} style={[styles[size], style]} />
    </SizeContext>
  );
}

function Caption(props: TextProps) {
  return <Text {...props} />;
}

export const ProgressBar = Object.assign(Bar, { Container, Text: Caption });
