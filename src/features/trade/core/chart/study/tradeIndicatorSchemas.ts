/*
 * Checks what the user enters as settings of the trade indicators, with one zod schema for each
 * indicator. The schemas are put together from a few shared shapes: a line with colour and
 * visibility, a level of any number, and a length or multiplier of at least 1.
 */
import { z } from 'zod';
import { numeric } from '#/shared/designSystem/components/formHeadless/formValidators';

const line = z.object({ color: z.string(), visible: z.boolean() });
/** A level of a scale: any number. */
const level = line.extend({ value: numeric });

/** What is counted in candles, or multiplies a distance, can't be less than one. */
const period = numeric.refine((text) => Number(text) >= 1, 'indicatorSettings.error.tooSmall');
/**
 * A length or multiplier that has no line of its own to colour or hide.
 */
const value = z.object({ value: period });
const valuedLine = line.extend({ value: period });

/**
 * Four indicators share this very schema, so a change here reaches EFI, EMA, RSI and SMA alike.
 */
const fourLines = z.object({
  line1: valuedLine,
  line2: valuedLine,
  line3: valuedLine,
  line4: valuedLine,
});

/**
 * A plain record and not yet a schema, so that it can be spread together with further keys.
 */
const channel = {
  background: line,
  length: value,
  lower: line,
  median: line,
  upper: line,
};

/**
 * The multiplier follows the same rule as a length, so 0.5 is refused.
 */
export const tradeIndicatorBollSchema = z.object({ ...channel, mult: value });

export const tradeIndicatorCciSchema = z.object({
  background: line,
  cci: line,
  length: value,
  lowerlimit: level,
  upperlimit: level,
});

export const tradeIndicatorDcSchema = z.object(channel);
export const tradeIndicatorEfiSchema = fourLines;
export const tradeIndicatorEmaSchema = fourLines;

export const tradeIndicatorMacdSchema = z.object({
  fast: value,
  histogram: z.object({ visible: z.boolean() }),
  macd: line,
  signal: valuedLine,
  slow: value,
});

export const tradeIndicatorRsiSchema = fourLines;
export const tradeIndicatorSmaSchema = fourLines;

export const tradeIndicatorStochSchema = z.object({
  '%D': valuedLine,
  '%K': valuedLine,
  length: value,
  lowerlimit: level,
  upperlimit: level,
});

export const tradeIndicatorStochRsiSchema = z.object({
  lengthRSI: value,
  lengthStoch: value,
  lowerlimit: level,
  smoothD: valuedLine,
  smoothK: valuedLine,
  upperlimit: level,
});
