import { queryErrorMayPass } from './queryClient';
import type { QueryEntry } from './queryConfig';

const PAUSE = 15_000;

/**
 * A `refetchInterval` for figures that have no "Try again" of their own: what failed is asked for
 * until it is there. What a failed reload leaves in sight is old, whatever failed.
 */
export function queryRetryInterval({ state: { data, error, status } }: QueryEntry): number | false {
  return status === 'error' && (data !== undefined || queryErrorMayPass(error)) && PAUSE;
}
