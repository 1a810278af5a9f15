import { useEffect } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { incrementToPrecision } from '#/features/markets/core/market/tradePrecision';
import type { FormHandle } from '#/shared/designSystem';
import { convertDecimal } from '#/shared/other/core/convertDecimal';

function cut(value: unknown, increment: string): string | undefined {
  const decimal = typeof value === 'string' && value ? convertDecimal(value) : undefined;
  const precision = incrementToPrecision(increment, { allowNegative: false });
  return decimal?.toDecimalPlaces(precision).toString();
}

/** Cuts what is entered to the market's steps when these change. Keep `fields` the same object. */
export function useTradeFormPrecisionSync<Values>({
  fields,
  form,
  market: { stepSize, tickSize },
}: {
  /** Each field's step, if it has one. */
  fields: { [Name in keyof Values & string]?: string };
  form: FormHandle<Values>;
  market: Pick<MarketMeta, 'stepSize' | 'tickSize'>;
}): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: the steps are what the fields follow.
  useEffect(() => {
    for (const [name, increment] of Object.entries<string | undefined>(fields)) {
      const value = form.getFieldValue(name);
      // A market that names no step takes whatever its decimals allow.
      const next = increment && Number(increment) > 0 && cut(value, increment);
      if (next && next !== value) {
        form.setFieldValue(name as never, next as never, { dontUpdateMeta: true });
      }
    }
  }, [fields, form, stepSize, tickSize]);
}
