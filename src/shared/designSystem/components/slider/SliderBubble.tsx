/*
 * Draws a slider's value in a rounded box with a small arrow below it, sized and shifted by the
 * style that the caller passes.
 */
import { View, type ViewStyle } from 'react-native';
import { Path } from 'react-native-svg';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { Drawing } from '../icon/Drawing';
import { type DrawingProps, Icon } from '../icon/Icon';
import { Text } from '../text/Text';
import type { TextVariant } from '../text/textVariantToStyle';

/**
 * A triangle that points down and fills only the upper half of its 10 by 10 box.
 */
function SvgBubbleArrow({ mainColor, ...props }: DrawingProps) {
  return (
    <Drawing viewBox="0 0 10 10" {...props}>
      <Path d="M0 0h10L5 5z" fill={mainColor} />
    </Drawing>
  );
}

export type SliderBubbleProps = { style: ViewStyle; text: string; variant: TextVariant };

/** The value above a slider's thumb. */
export function SliderBubble({ style, text, variant }: SliderBubbleProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.bubble, style]}>
      <Text color="textHeadInvert" font="InterMedium" style={styles.text} variant={variant}>
        {text}
      </Text>
      <Icon color="accentBlackInvert" Icon={SvgBubbleArrow} size={10} style={styles.arrow} />
    </View>
  );
}

/**
 * Digits of equal width keep the text from jittering while the value changes. The arrow's box is
 * 10 high and hangs 9 below the bubble, so it overlaps by one point and leaves no gap; its tip
 * ends 4 points below the edge.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  bubble: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: color.accentBlackInvert,
  },
  text: { fontVariant: ['tabular-nums'] },
  arrow: { position: 'absolute', bottom: -9 },
}));
