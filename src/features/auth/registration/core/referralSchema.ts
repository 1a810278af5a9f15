import { z } from 'zod';

/** The fields of an invitation; only the exchange knows whether a code is good. */
export const referralSchema = z.object({
  enableShareAffiliate: z.boolean().optional(),
  referralCode: z.string().optional(),
  referralConsent: z.boolean().optional(),
});
