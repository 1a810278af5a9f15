import { useEffect, useRef } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { tradeMarketPricePrecision } from '#/features/markets/core/market/tradePrecision';
import { appStateSubscribe } from '#/platform/appState';
import { queryObserver } from '#/shared/api/core/query/queryObserver';
import type { FormHandle } from '#/shared/designSystem';
import { isFieldEmpty } from '#/shared/designSystem/components/formHeadless/formRequired';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { Decimal } from '#/shared/other/decimal';
import { selectLastDeal } from '../../core/deals/selectLastDeal';
import type { TradeDeal } from '../../core/deals/TradeDeal';
import { tradeDealHistoryQuery } from '../../core/deals/tradeDealHistoryQuery';

/** Tells the last price that is known, until one has come that is no older than `since`. */
function lastPriceAwait(
  market: MarketMeta,
  since: number,
  onPrice: (price: string) => void,
): () => void {
  const observer = queryObserver(tradeDealHistoryQuery(market.tradeMarketName));
  const tell = ({ data: deals, dataUpdatedAt }: { data?: TradeDeal[]; dataUpdatedAt: number }) => {
    if (!deals) return;
    if (dataUpdatedAt >= since) stop();
    const price = new Decimal(selectLastDeal(deals)?.price ?? 0);
    onPrice(price.toDecimalPlaces(tradeMarketPricePrecision(market)).toString());
  };
  const stop = observer.subscribe(tell);
  tell(observer.getCurrentResult());
  return stop;
}

/**
 * Fills a new form's prices with the last one, unless the user was faster. Whoever comes back to the
 * form, or to the app, finds the price of then in what they haven't touched.
 */
export function useTradeFormLastPriceSeed<Values>({
  fieldNames,
  form,
  market,
}: {
  fieldNames: readonly (keyof Values & string)[];
  form: FormHandle<Values>;
  market: MarketMeta;
}): void {
  const isAway = useIsLazy();
  const seeded = useRef<string>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: while the user is there, a form is seeded once.
  useEffect(() => {
    if (fieldNames.length === 0) return;
    const seed = (price: string) => {
      for (const name of fieldNames) {
        const value = form.getFieldValue(name);
        const isNew = isFieldEmpty(value) && !form.getFieldMeta(name)?.isTouched;
        // Placing an order touches every field.
        if (isNew || value === seeded.current) {
          form.setFieldValue(name as never, price as never, { dontUpdateMeta: true });
        }
      }
      seeded.current = price;
    };
    let stop = lastPriceAwait(market, seeded.current ? Date.now() : 0, seed);
    const returnForget = appStateSubscribe((status) => {
      if (status !== 'active') return;
      stop();
      stop = lastPriceAwait(market, Date.now(), seed);
    });
    return () => {
      returnForget();
      stop();
    };
  }, [isAway]);
}
