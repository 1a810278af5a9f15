/*
 * Draws a phone icon whose rocking is a keyframe animation in the style sheet, with no timer or
 * state in the component.
 */
import Phone from 'lucide-react-native/icons/phone';
import { View } from 'react-native';
import { reducedMotion } from '#/platform/reducedMotion';
import { Icon, motion, Styles } from '#/shared/designSystem';

/** A phone that rocks as if it rang. */
export function KycAnimatedPhoneIcon({ size = 20 }: { size?: number }) {
  // Under reduced motion the style is `false`, which React Native ignores, so the icon stands
  // still.
  return (
    <View style={!reducedMotion() && styles.rocking}>
      <Icon color="accentBlue" Icon={Phone} size={size} />
    </View>
  );
}

/**
 * `alternate` plays the 15 degree turn backwards too: out and back takes 900 ms, without a jump.
 */
const styles = Styles.create({
  rocking: motion({
    animationDirection: 'alternate',
    animationDuration: '450ms',
    animationIterationCount: 'infinite',
    animationKeyframes: { from: { transform: 'rotate(0deg)' }, to: { transform: 'rotate(15deg)' } },
    animationTimingFunction: 'ease-in-out',
  }),
});
