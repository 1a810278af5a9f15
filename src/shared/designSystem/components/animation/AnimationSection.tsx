import { useLayoutEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';
import { reducedMotion } from '#/platform/reducedMotion';
import { sectionMotion } from '#/platform/sectionMotion';

const animationSectionTransition = { duration: 240, easing: 'cubic-bezier(0.2, 0, 0, 1)' };

const CLIPPED = { overflow: 'hidden' } as const;

/** A section that comes and goes: it fades in upwards, out downwards, and grows smoothly. */
export function AnimationSection({ style, ...props }: ViewProps) {
  const view = useRef<View>(null);
  useLayoutEffect(
    () => (reducedMotion() ? undefined : sectionMotion(view.current, animationSectionTransition)),
    [],
  );
  return <View {...props} ref={view} style={[CLIPPED, style]} />;
}
