// Apart from the schema library, which forms without a schema can do without.
import { t } from '#/shared/localization/t';

/** The message of a field that lacks its value. */
export const requiredKey = 'validation.required';

/** Whether a field's error, a translation key or a finished text, is that message. */
export function isRequiredError(error: string | undefined): boolean {
  return error === requiredKey || error === t(requiredKey);
}

export function isFieldEmpty(value: unknown): boolean {
  return value === undefined || value === null || (typeof value === 'string' && !value.trim());
}
