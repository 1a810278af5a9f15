/*
 * Lays out one line for a currency: icon, ticker and name, then a value with an optional second
 * figure under it. Icon and name come from the metadata, the rest from the caller.
 */
import type { ReactNode } from 'react';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { CurrencyIcon, Row, TextNumber } from '#/shared/designSystem';

type CurrencyRowProps = {
  ticker: string;
  value: string;
  /**
   * Only undefined leaves the second line out; null would still draw an empty one.
   */
  subValue?: ReactNode;
  onPress?: () => void;
};

/** A currency with a figure at the end of the line. */
export function CurrencyRow({ ticker, value, subValue, onPress }: CurrencyRowProps) {
  // May be undefined at first; the ticker shows regardless, and a space holds the place of the
  // name.
  const { data: currency } = useCurrencyMeta(ticker);
  return (
    <Row onPress={onPress} testID={`Currency/${ticker}`}>
      <CurrencyIcon recyclingKey={ticker} size={36} url={currency?.image} />
      <Row.TextBlock subTitle={currency?.name ?? ' '} title={ticker} />
      <Row.Item position="end" style={{ flexDirection: 'column' }}>
        <TextNumber color="textHead" font="InterMedium">
          {value}
        </TextNumber>
        {subValue !== undefined && (
          <TextNumber color="textHint" variant="body-s">
            {subValue}
          </TextNumber>
        )}
      </Row.Item>
    </Row>
  );
}
