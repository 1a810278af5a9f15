import { LiteBalanceDynamicBadge } from '../balance/LiteBalanceDynamicBadge';
import { useLiteBalanceDynamic } from '../balance/useLiteBalanceDynamic';

/** Nothing is better than a badge that waits for ever. */
export function LiteMainToday() {
  const { data, errorUpdateCount } = useLiteBalanceDynamic();
  return data || errorUpdateCount === 0 ? <LiteBalanceDynamicBadge dynamic={data} /> : null;
}
