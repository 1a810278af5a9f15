import { useEffect } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { tradeMarketPricePrecision } from '#/features/markets/core/market/tradePrecision';
import { queryObserver } from '#/shared/api/core/query/queryObserver';
import type { FormHandle } from '#/shared/designSystem';
import { isFieldEmpty } from '#/shared/designSystem/components/formHeadless/formRequired';
import { Decimal } from '#/shared/other/decimal';
import { selectLastDeal } from '../../core/deals/selectLastDeal';
import type { TradeDeal } from '../../core/deals/TradeDeal';
import { tradeDealHistoryQuery } from '../../core/deals/tradeDealHistoryQuery';

/** Tells the last price as soon as it is known, even if the user has left the screen by then. */
function lastPriceAwait(market: MarketMeta, onPrice: (price: string) => void): () => void {
  const observer = queryObserver(tradeDealHistoryQuery(market.tradeMarketName));
  const tell = ({ data: deals }: { data?: TradeDeal[] }) => {
    if (!deals) return;
    stop();
    const price = new Decimal(selectLastDeal(deals)?.price ?? 0);
    onPrice(price.toDecimalPlaces(tradeMarketPricePrecision(market)).toString());
  };
  const stop = observer.subscribe(tell);
  tell(observer.getCurrentResult());
  return stop;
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
    if (fieldNames.length === 0) return;
    return lastPriceAwait(market, (price) => {
      for (const name of fieldNames) {
        const isTouched = form.getFieldMeta(name)?.isTouched;
        if (!isTouched && isFieldEmpty(form.getFieldValue(name))) {
          form.setFieldValue(name as never, price as never, { dontUpdateMeta: true });
        }
      }
    });
  }, []);
}
