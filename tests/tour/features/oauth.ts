/*
 * Opens the consent screens, one of them both with and without a partner link.
 */
import type { Stops } from '../Stop';

export const stops: Stops = {
  OAuthScopes: { params: { clientId: 'portfolio-tracker' } },
  OAuthApiKeyRequest: [
    {
      // Keeps what follows the first "=" of the path: "/a?b=xyz" gives "xyz".
      params: async ({ control }) => ({
        partnerLink: (await control('partner-link')).path.split('=')[1],
      }),
    },
    { label: 'no link' },
  ],
};
