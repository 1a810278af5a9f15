/*
 * Reads the saved billing address and posts it back whole with another city, so the other fields
 * keep their values.
 */
import type { Stops } from '../Stop';

export const stops: Stops = {
  BillingAddressDetails: {
    later: async ({ me }) => {
      const path = '/v2/settings/billing-address';
      const { address } = (await me.get(path)).data;
      await me.post(`${path}/edit`, { ...address, city: 'Kaunas' });
    },
  },
  BillingAddressUpdateSuccess: { params: { type: 'create' } },
};
