import Animated from 'react-native-reanimated';

/** A view whose styles, entering, leaving and layout can be animated. */
export const AnimationView = Animated.View;
