import { z } from 'zod';
import { validationNotEmpty } from '#/shared/designSystem/components/formHeadless/formValidators';

const required = z.string().superRefine(validationNotEmpty);

export const whitelistAddressSchema = z.object({
  address: required,
  description: z.string(),
  ticker: required,
});

export type WhitelistAddressForm = z.infer<typeof whitelistAddressSchema>;
