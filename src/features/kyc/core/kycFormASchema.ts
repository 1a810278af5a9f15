/*
 * Validates the values of the declaration form and converts its date of birth between "YYYY-MM-DD"
 * text and a local Date. The fields are optional in type, so that a form can start out empty, but
 * an empty one doesn't pass the schema.
 */
import { z } from 'zod';
import { isFieldEmpty } from '#/shared/designSystem/components/formHeadless/formRequired';
import { validationNotEmpty } from '#/shared/designSystem/components/formHeadless/formValidators';
import { t } from '#/shared/localization/t';
import { dateFormatWithMask } from '#/shared/time/dateFormat';

function text(lengthMax: number) {
  return z
    .string()
    .optional()
    .superRefine(validationNotEmpty)
    .superRefine((value = '', context) => {
      // An empty value already has its issue from the check before, so no second one is added; a
      // length of exactly `lengthMax` passes.
      if (isFieldEmpty(value) || value.length <= lengthMax) return;
      context.addIssue({
        code: 'custom',
        message: t('validation.lengthMax', { value: lengthMax }),
      });
    });
}

export const kycFormASchema = z.object({
  firstName: text(100),
  lastName: text(100),
  dateOfBirth: z.date().optional().superRefine(validationNotEmpty),
  nationality: text(100),
  address: text(250),
});

export type KycFormAValues = z.infer<typeof kycFormASchema>;

/** Local midnight of a day written "YYYY-MM-DD"; `new Date(text)` would be midnight in UTC. */
export function kycFormAParseDate(day: string): Date {
  const [year, month, date] = day.split('-');
  // A Date counts months from 0, so "1990-01-31" becomes `new Date(1990, 0, 31)`.
  return new Date(Number(year), Number(month) - 1, Number(date));
}

export function kycFormAFormatDate(date: Date): string {
  return dateFormatWithMask(date, { mask: 'YYYY-MM-DD' });
}
