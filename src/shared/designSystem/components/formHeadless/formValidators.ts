import { z } from 'zod';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { hasCardCheckDigit } from '#/shared/other/core/hasCardCheckDigit';
import { dateNow } from '#/shared/time/dateNow';
import { isFieldEmpty, requiredKey } from './formRequired';

type Context = Pick<z.RefinementCtx, 'addIssue'>;

// A missing value fails with the same words whichever way its schema demands it.
z.config({
  customError: ({ code, input }) =>
    code === 'invalid_type' && (input === undefined || input === null) ? requiredKey : undefined,
});

/** A rule for texts that leaves empty ones to `validationNotEmpty`. */
function rule(message: string, isValid: (text: string) => boolean) {
  return (value: unknown, context: Context) => {
    if (!isFieldEmpty(value) && !isValid(String(value))) {
      context.addIssue({ code: 'custom', message });
    }
  };
}

/** `z.string().optional().superRefine(validationNotEmpty)`. A consent that isn't given is empty. */
export function validationNotEmpty(value: unknown, context: Context): void {
  if (isFieldEmpty(value) || value === false) {
    context.addIssue({ code: 'custom', message: requiredKey });
  }
}

export const validationLatin = rule(
  'validation.latinOnly',
  (text) => !/(?!\p{Script=Latin})\p{L}/u.test(text),
);

/** Refuses a name that is made of digits. */
export const validateOnlyDigits = rule('validation.notOnlyDigits', (text) => !/^\d+$/.test(text));

function isCardNumber(text: string): boolean {
  const digits = text.replaceAll(' ', '');
  return /^\d{12,19}$/.test(digits) && hasCardCheckDigit(digits);
}

export const validationCardNumber = rule('validation.creditCardNumber', isCardNumber);

/** Cards are good until the end of their month. */
function isCardExpiryDate(text: string): boolean {
  const [, month, year] = /^(0[1-9]|1[0-2])\/(\d{2})$/.exec(text) ?? [];
  return month !== undefined && new Date(2000 + Number(year), Number(month)) > dateNow();
}

export const validationCardExpiryDate = rule('validation.cardExpiryDate', isCardExpiryDate);

export const numericOrEmpty: z.ZodString = z
  .string()
  .superRefine(rule('validation.numeric', (text) => convertDecimal(text) !== undefined));

export const numeric: z.ZodString = numericOrEmpty.superRefine(validationNotEmpty);

export const email: z.ZodString = z
  .string()
  .superRefine(rule('validation.email', (text) => /^[^\s@]+@[^\s@]+\.[^\s@.]{2,}$/.test(text)))
  .superRefine(validationNotEmpty);

/** One issue for each rule that isn't met; the rules' texts are short enough for badges. */
export const password: z.ZodString = z
  .string()
  .min(8, 'password.chips.8chars')
  .regex(/[a-z]/, 'password.chips.lowercase')
  .regex(/[A-Z]/, 'password.chips.capital');
