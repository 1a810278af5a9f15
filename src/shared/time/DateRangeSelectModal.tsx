import type { ComponentType, ReactNode } from 'react';
import type { DateRange } from './dateRange';
import type { Duration } from './duration';
import type { TimeZone } from './TimeZone';

export type DateRangeSelectModalPayload = {
  value?: DateRange | null;
  dateMin?: Date;
  durationMax?: Duration;
  timeZone?: TimeZone;
  buttonText?: string;
  dateRangeText?: string;
  // biome-ignore lint/suspicious/noExplicitAny: any icon drawing fits
  ButtonIcon?: ComponentType<any>;
};

export type DateRangeSelectModalProps = {
  payload: DateRangeSelectModalPayload;
  onResolve: (range: DateRange) => void;
  onReject: (error?: unknown) => void;
};

/** Lets the user pick a range of days; dismissing it rejects. */
export function DateRangeSelectModal(_props: DateRangeSelectModalProps): ReactNode {
  throw new Error('not built yet');
}
