// Not used yet: for the fees that guests may read.
import type { HttpContract } from './httpContract';

export function publicFeesEndpoint(): HttpContract {
  return { method: 'GET', service: 'fees', path: '/fees' };
}

export function getPublicFees(): HttpContract {
  return publicFeesEndpoint();
}
