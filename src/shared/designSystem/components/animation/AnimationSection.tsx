import { useLayoutEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';
import { reducedMotion } from '#/platform/reducedMotion';
import { sectionMotion } from '#/platform/sectionMotion';

const animationSectionTransition = { duration: 240, easing: 'cubic-bezier(0.2, 0, 0, 1)' };

const CLIPPED = { overflow: 'hidden' } as const;

type AnimationSectionProps = ViewProps & { leaves?: 'down' | 'up' };

/** A section that comes and goes: it fades in upwards, out downwards or on upwards, and grows smoothly. */
export function AnimationSection({ leaves = 'down', style, ...props }: AnimationSectionProps) {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    if (reducedMotion()) return;
    return sectionMotion(view.current, { ...animationSectionTransition, leaves });
  }, [leaves]);
  return <View {...props} ref={view} style={[CLIPPED, style]} />;
}
