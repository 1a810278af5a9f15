import type { Stops } from '../Stop';

export const stops: Stops = {
  BillingAddressUpdateSuccess: { params: { type: 'create' } },
};
