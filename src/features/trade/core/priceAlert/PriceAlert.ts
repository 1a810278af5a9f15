import type { EnumValue } from '#/shared/other/core/EnumValue';

export const PriceAlertType = {
  Reached: 'reached',
  RisenTo: 'risen_to',
  DroppedBelow: 'dropped_below',
  PercentageRise: 'percentage_rise',
  PercentageDrop: 'percentage_drop',
} as const;
export type PriceAlertType = EnumValue<typeof PriceAlertType>;

export const PriceAlertFrequency = {
  Once: 'once',
  OncePerDay: 'once_per_day',
  Forever: 'forever',
} as const;
export type PriceAlertFrequency = EnumValue<typeof PriceAlertFrequency>;

export type PriceAlertBody = {
  market: string;
  type: PriceAlertType;
  periodicity?: PriceAlertFrequency;
  /** The one that the type asks for. */
  price?: string;
  percentage?: string;
};

export type PriceAlert = PriceAlertBody & {
  alertId: string;
  /** Unix time in seconds. */
  createdAt: number;
};

/** Which of its two values an alert of the type has. */
export function priceAlertValueField(type: PriceAlertType): 'percentage' | 'price' {
  const { PercentageDrop, PercentageRise } = PriceAlertType;
  return type === PercentageDrop || type === PercentageRise ? 'percentage' : 'price';
}
