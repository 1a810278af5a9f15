import type { ReactNode } from 'react';
import type { ScrollView } from 'react-native';
import Animated, {
  type AnimatedRef,
  useAnimatedStyle,
  useScrollOffset,
} from 'react-native-reanimated';
import { SystemBars } from '../systemBars/SystemBars';

type ScreenContentCoverProps = {
  children?: ReactNode;
  isDark: boolean;
  scrollRef: AnimatedRef<ScrollView>;
};

/** A cover under the overlaid header; it fills the gap when the content is pulled down. */
export function ScreenContentCover({ children, isDark, scrollRef }: ScreenContentCoverProps) {
  const offset = useScrollOffset(scrollRef);
  const style = useAnimatedStyle(() => ({
    transform: [{ translateY: Math.min(0, offset.get()) }],
  }));
  return (
    <Animated.View style={style}>
      {isDark && <SystemBars barStyle="light-content" />}
      {children}
    </Animated.View>
  );
}
