import type { Stops } from '../Stop';

export const stops: Stops = {
  OAuthScopes: { params: { clientId: 'portfolio-tracker' } },
};
