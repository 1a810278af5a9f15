import { useEffect } from 'react';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import type { FormHandle } from '#/shared/designSystem';
import { isFieldEmpty } from '#/shared/designSystem/components/formHeadless/formValidators';
import { noop } from '#/shared/other/core/noop';
import { Decimal } from '#/shared/other/decimal';
import { selectLastDeal } from '../../core/deals/selectLastDeal';
import { tradeDealHistoryQuery } from '../../core/deals/tradeDealHistoryQuery';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { tradeMarketPricePrecision } from '../../core/order/tradePrecision';

async function lastPriceGet(market: MarketMeta): Promise<string> {
  const deals = await queryEnsure(tradeDealHistoryQuery(market.tradeMarketName));
  const price = new Decimal(selectLastDeal(deals)?.price ?? 0);
  return price.toDecimalPlaces(tradeMarketPricePrecision(market)).toString();
}

/** Fills a new form's prices with the last one, unless the user was faster. */
export function useTradeFormLastPriceSeed<Values>({
  fieldNames,
  form,
  market,
}: {
  fieldNames: readonly (keyof Values & string)[];
  form: FormHandle<Values>;
  market: MarketMeta;
}): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: a form is seeded once, when it appears.
  useEffect(() => {
    let isGone = false;
    const seed = (price: string) => {
      for (const name of isGone ? [] : fieldNames) {
        const isTouched = form.getFieldMeta(name)?.isTouched;
        if (!isTouched && isFieldEmpty(form.getFieldValue(name))) {
          form.setFieldValue(name as never, price as never, { dontUpdateMeta: true });
        }
      }
    };
    lastPriceGet(market).then(seed, noop);
    return () => {
      isGone = true;
    };
  }, []);
}
