import type { ViewProps } from 'react-native';

type LiteBalanceDynamicBadgeProps = ViewProps & {
  /** Absent while it loads. */
  dynamic?: { percent: string };
};

/** How much the user's funds have gained or lost today. */
export function LiteBalanceDynamicBadge(_props: LiteBalanceDynamicBadgeProps) {
  return null;
}
