/*
 * Checks the values of the form for a new card and turns them into the two objects used beyond it,
 * a billing address and a card registration. The conversions check nothing themselves, so they
 * expect values that the schema has accepted.
 */
import { z } from 'zod';
import type { BillingAddress } from '#/features/billingAddress/core/api/billingAddress';
import type { CardRegistration } from '#/features/payment/core/api/card';
import {
  validateOnlyDigits,
  validationCardExpiryDate,
  validationCardNumber,
  validationLatin,
  validationNotEmpty,
} from '#/shared/designSystem/components/formHeadless/formValidators';

/**
 * Optional by type, so that a field nobody touched reaches validationNotEmpty instead of failing
 * as a wrong type.
 */
const optional = z.string().optional();
const required = optional.superRefine(validationNotEmpty);
const latin = required.superRefine(validationLatin);
const name = latin.superRefine(validateOnlyDigits);

export const buyCryptoAddCardSchema = z.object({
  cardName: optional,
  cardNumber: required.superRefine(validationCardNumber),
  expiryDate: required.superRefine(validationCardExpiryDate),
  firstName: name,
  lastName: name,
  country: latin,
  city: name,
  line1: latin,
  line2: optional.superRefine(validationLatin),
  zip: latin,
  /** Keeps the card for later payments. */
  savedCard: z.boolean().optional(),
  /** Replaces the stored billing address. */
  updateAddress: z.boolean().optional(),
});

export type AddCardValues = z.input<typeof buyCryptoAddCardSchema>;

export function buyCryptoBillingAddressFromValues(values: AddCardValues): BillingAddress {
  // line2 gets no default, as the schema doesn't require it; it stays undefined when left out.
  const {
    city = '',
    country = '',
    firstName = '',
    lastName = '',
    line1 = '',
    line2,
    zip = '',
  } = values;
  return { city, country, firstName, lastName, line1, line2, zip };
}

export function cardRegistrationFromValues(values: AddCardValues): CardRegistration {
  const { cardName = '', cardNumber = '', expiryDate = '', firstName = '', lastName = '' } = values;
  // '12/30' gives the month '12' and the year '2030': the century is fixed at 20.
  const [expiryMonth = '', year = ''] = expiryDate.split('/');
  return {
    cardName,
    cardNumber: cardNumber.replace(/\D/g, ''),
    expiryMonth,
    expiryYear: `20${year}`,
    firstName,
    lastName,
    isSaveCard: values.savedCard ?? false,
    targetOperation: 'deposit',
  };
}
