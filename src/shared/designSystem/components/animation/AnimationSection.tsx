import { View, type ViewProps } from 'react-native';
import { reducedMotion } from '#/platform/reducedMotion';
import { sectionMotion } from '#/platform/sectionMotion';

const animationSectionTransition = { duration: 240, easing: 'cubic-bezier(0.2, 0, 0, 1)' };

const CLIPPED = { overflow: 'hidden' } as const;

function motionAttach(view: View | null) {
  return reducedMotion() ? undefined : sectionMotion(view, animationSectionTransition);
}

/** A section that comes and goes: it fades in upwards, out downwards, and grows smoothly. */
export function AnimationSection({ style, ...props }: ViewProps) {
  return <View {...props} ref={motionAttach} style={[CLIPPED, style]} />;
}
