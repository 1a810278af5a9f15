/** A number, as the settings form holds it. */
type TradeIndicatorValue = { value: string };
export type TradeIndicatorLine = { color: string; visible: boolean };
export type TradeIndicatorValuedLine = TradeIndicatorLine & TradeIndicatorValue;

/** Up to four lines, each a study of its own. */
export type TradeIndicatorFourLines = {
  line1: TradeIndicatorValuedLine;
  line2: TradeIndicatorValuedLine;
  line3: TradeIndicatorValuedLine;
  line4: TradeIndicatorValuedLine;
};

type Limits = { lowerlimit: TradeIndicatorValuedLine; upperlimit: TradeIndicatorValuedLine };

type Channel = {
  background: TradeIndicatorLine;
  length: TradeIndicatorValue;
  lower: TradeIndicatorLine;
  median: TradeIndicatorLine;
  upper: TradeIndicatorLine;
};

/** What the user can set for each indicator; the volume has no settings. */
export type TradeIndicatorSettings = {
  boll: Channel & { mult: TradeIndicatorValue };
  cci: Limits & {
    background: TradeIndicatorLine;
    cci: TradeIndicatorLine;
    length: TradeIndicatorValue;
  };
  dc: Channel;
  efi: TradeIndicatorFourLines;
  ema: TradeIndicatorFourLines;
  macd: {
    fast: TradeIndicatorValue;
    histogram: { visible: boolean };
    macd: TradeIndicatorLine;
    signal: TradeIndicatorValuedLine;
    slow: TradeIndicatorValue;
  };
  rsi: TradeIndicatorFourLines;
  sma: TradeIndicatorFourLines;
  stoch: Limits & {
    '%D': TradeIndicatorValuedLine;
    '%K': TradeIndicatorValuedLine;
    length: TradeIndicatorValue;
  };
  stochRsi: Limits & {
    lengthRSI: TradeIndicatorValue;
    lengthStoch: TradeIndicatorValue;
    smoothD: TradeIndicatorValuedLine;
    smoothK: TradeIndicatorValuedLine;
  };
  volume: Record<string, never>;
};
