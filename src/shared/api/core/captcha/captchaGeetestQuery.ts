import { DURATION_ZERO } from '#/shared/time/duration';
import { httpRead } from '../http/httpRead';
import { queryConfigMake } from '../query/queryConfigMake';
import { queryKeyMake } from '../query/queryKeyMake';

/** One puzzle: a piece that belongs into the gap of a strip. */
export type GeetestChallenge = {
  challenge: string;
  /** Where the gap is, from 0 (left) to 1 (right). */
  gap: number;
};

/** A new challenge for each use: never cached, here or on the way. */
export function captchaGeetestQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(captchaGeetestQuery),
    queryFn: (context) => httpRead<GeetestChallenge>(context, '/v2/geetest', { t: Date.now() }),
    enabled: false,
    staleTime: DURATION_ZERO,
    gcTime: DURATION_ZERO,
  });
}
