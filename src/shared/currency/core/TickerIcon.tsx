import { CurrencyIcon } from '#/shared/designSystem';
import { useCurrencyMeta } from './useCurrencyMeta';

/** The picture of a currency of which only the ticker is at hand. */
export function TickerIcon({ size, ticker }: { size?: number; ticker: string }) {
  const { data: currency } = useCurrencyMeta(ticker);
  return <CurrencyIcon recyclingKey={ticker} size={size} url={currency?.image} />;
}
