import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { type LayoutChangeEvent, View, type ViewProps } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { inertProps } from '#/platform/focus';
import { Styles } from '../../core/style/Styles';
import { useAccordion } from './AccordionContext';
import { ACCORDION_ANIMATION_DURATION, accordionSpacing } from './accordionSize';

const timing = { duration: ACCORDION_ANIMATION_DURATION, easing: Easing.linear };

const styles = Styles.create({
  area: { overflow: 'hidden' },
  natural: { left: 0, position: 'absolute', right: 0, top: 0 },
});

/** The part that opens. Its children keep their natural height and are cut to the area's. */
export function AccordionContent({
  children,
  style,
  ...props
}: ViewProps & { children?: ReactNode }) {
  const { isOpen, size } = useAccordion('Content');
  const spacing = accordionSpacing[size];
  const measured = useRef<number | null>(null);
  const height = useSharedValue(0);
  const isHidden = useSharedValue(!isOpen);

  const animate = (isOpening: boolean) => {
    if (measured.current === null) return;
    if (isOpening) {
      isHidden.set(false);
      height.set(withTiming(measured.current + spacing, timing));
      return;
    }
    height.set(
      withTiming(0, timing, (isFinished) => {
        if (isFinished) isHidden.set(true);
      }),
    );
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: only opening and closing start it
  useLayoutEffect(() => animate(isOpen), [isOpen]);

  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    const { height: natural } = nativeEvent.layout;
    const before = measured.current;
    if (natural === 0 || (before !== null && Math.abs(natural - before) <= 1)) return;
    measured.current = natural;
    if (isOpen && before === null) {
      isHidden.set(false);
      height.set(natural + spacing);
    } else if (isOpen) {
      animate(true);
    }
  };

  const areaStyle = useAnimatedStyle(() => ({
    height: height.get(),
    marginTop: isHidden.get() ? 0 : spacing,
  }));
  return (
    <Animated.View {...props} style={[styles.area, areaStyle, style]}>
      <View onLayout={measure} style={styles.natural} {...inertProps(!isOpen)}>
        {children}
      </View>
    </Animated.View>
  );
}
