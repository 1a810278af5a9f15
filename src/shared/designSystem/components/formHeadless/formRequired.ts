// Apart from the schema library, which forms without a schema can do without.

/** The message of a field that lacks its value. */
export const requiredKey = 'validation.required';

export function isFieldEmpty(value: unknown): boolean {
  return value === undefined || value === null || (typeof value === 'string' && !value.trim());
}
