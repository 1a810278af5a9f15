/*
 * Validates the billing address form on submission.
 */
import { z } from 'zod';
import {
  validationLatin,
  validationNotEmpty,
} from '#/shared/designSystem/components/formHeadless/formValidators';

/**
 * The optional() lets an undefined value reach both checks instead of failing earlier as a wrong
 * type.
 */
const required = z.string().optional().superRefine(validationNotEmpty).superRefine(validationLatin);

/** Card networks take Latin letters only. */
export const billingAddressUpdateSchema = z.object({
  firstName: required,
  lastName: required,
  country: required,
  city: required,
  line1: required,
  line2: z.string().optional().superRefine(validationLatin),
  zip: required,
});
