import type { StandardSchemaV1 } from '@tanstack/react-form';
import { isRecord } from '#/shared/other/core/isRecord';

function valuesComplete(schema: object, values: unknown): unknown {
  const { shape } = schema as { shape?: Record<string, object> };
  if (!shape || !isRecord(values)) return values;
  const known = Object.entries(shape).map(([key, field]) => [
    key,
    // A record may have null for what it doesn't know.
    valuesComplete(field, values[key] ?? undefined),
  ]);
  return { ...values, ...Object.fromEntries(known) };
}

/**
 * The schema library drops the issues of optional fields whose key is absent: a field that was never
 * touched would pass as filled in. So all keys are there when values are validated.
 */
export function schemaComplete<Schema extends object>(schema: Schema): Schema {
  const standard = (schema as StandardSchemaV1)['~standard'];
  if (!standard) return schema;
  return {
    '~standard': {
      ...standard,
      validate: (values: unknown) => standard.validate(valuesComplete(schema, values)),
    },
  } as Schema;
}
