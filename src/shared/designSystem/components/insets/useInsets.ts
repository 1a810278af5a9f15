import type { Insets } from '../../core/style/insets';
import { useStyleScope } from '../../core/style/StyleScope';

/** The margins that content keeps from the edges of its screen or modal. */
export function useInsets(): Insets {
  return useStyleScope().insets;
}
