import { createContext, type ReactNode, use, useMemo } from 'react';
import type { ViewStyle } from 'react-native';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { motion } from '../../core/style/motion';
import { Styles } from '../../core/style/Styles';

const OPACITY_REST = 0.1;
const OPACITY_PEAK = 0.2;
const HALF_PERIOD = 700;

/** The style that all bones of a skeleton share: a pulsing opacity, or a still one. */
type SkeletonValue = { style: ViewStyle; isPulsing: boolean };

const Context = createContext<SkeletonValue | null>(null);

export function useSkeletonContext(): SkeletonValue | null {
  return use(Context);
}

/**
 * Makes all bones below it pulse together. Inside another skeleton they follow that one's pulse,
 * and on a screen that isn't in front they rest.
 */
export function SkeletonContext({ children }: { children?: ReactNode }) {
  const outer = useSkeletonContext();
  const isLazy = useIsLazy();
  const own = useMemo(
    () => ({ style: isLazy ? styles.rest : styles.pulse, isPulsing: !isLazy }),
    [isLazy],
  );
  return <Context value={outer ?? own}>{children}</Context>;
}

/** How far the common pulse is: bones that are added later join it at the same place. */
export function skeletonPhaseStyle(): ViewStyle {
  return motion({ animationDelay: `${-Math.round(performance.now() % (2 * HALF_PERIOD))}ms` });
}

const styles = Styles.create({
  rest: { opacity: OPACITY_REST },
  pulse: motion({
    opacity: OPACITY_REST,
    animationKeyframes: { '0%': { opacity: OPACITY_REST }, '100%': { opacity: OPACITY_PEAK } },
    animationDuration: `${HALF_PERIOD}ms`,
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  }),
});
