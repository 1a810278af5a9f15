import Phone from 'lucide-react-native/icons/phone';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { reducedMotion } from '#/platform/reducedMotion';
import { Icon, motion, Styles } from '#/shared/designSystem';

/** A phone that rocks as if it rang. */
export function KycAnimatedPhoneIcon({
  size = 20,
  style,
}: {
  size?: number;
  style?: StyleProp<ViewStyle>;
}) {
  return (
    <View style={[!reducedMotion() && styles.rocking, style]}>
      <Icon color="accentBlue" Icon={Phone} size={size} />
    </View>
  );
}

const styles = Styles.create({
  rocking: motion({
    animationDirection: 'alternate',
    animationDuration: '450ms',
    animationIterationCount: 'infinite',
    animationKeyframes: { from: { transform: 'rotate(0deg)' }, to: { transform: 'rotate(15deg)' } },
    animationTimingFunction: 'ease-in-out',
  }),
});
