/** The percentage under a finger at `x` on a slider of this width. */
export function sliderPercent(x: number, width: number): number {
  return Math.floor((Math.min(Math.max(x, 0), width) * 100) / width);
}

/** A tap means the nearest mark. */
export function sliderPercentOfTap(x: number, width: number): number {
  return Math.round(sliderPercent(x, width) / 25) * 25;
}

type SliderRange = {
  minValue: number;
  maxValue: number;
  step: number;
  /** Decimal places of the values, so that steps of 0.1 don't add up to 0.30000000000000004. */
  decimals: number;
};

function decimalsOf(value: number): number {
  const [digits = '', exponent = '0'] = String(value).split('e');
  return Math.max(0, (digits.split('.')[1]?.length ?? 0) - Number(exponent));
}

export function sliderRange(minValue: number, maxValue: number, step: number): SliderRange {
  const decimals = Math.max(...[minValue, maxValue, step].map(decimalsOf));
  return { minValue, maxValue, step, decimals };
}

/** The value of the step under a finger; the last one may be cut short by the end of the range. */
export function sliderStepValue(x: number, width: number, range: SliderRange): number {
  const { minValue, maxValue, step, decimals } = range;
  const share = Math.floor((Math.min(Math.max(x, 0), width) * 1000) / width) / 1000;
  const steps = Math.round((share * (maxValue - minValue)) / step);
  return Math.min(Number((minValue + steps * step).toFixed(decimals)), maxValue);
}

/** Where a value stands on the slider, in percent. */
export function sliderPosition(value: number, { minValue, maxValue }: SliderRange): number {
  const position = ((value - minValue) / (maxValue - minValue)) * 100;
  return Math.min(Math.max(position, 0), 100);
}
