import { type Duration, MILLISECONDS_SECOND } from './duration';
import { TimeZone } from './TimeZone';

// Instants are plain dates. The functions that move or align one change it in place and hand it
// back, so that a caller may go on with either.

export function secondsToMilliseconds(seconds: number): number {
  return seconds * MILLISECONDS_SECOND;
}

export function secondsFromMilliseconds(milliseconds: number): number {
  return milliseconds / MILLISECONDS_SECOND;
}

export function dateFromMilliseconds(milliseconds: number): Date {
  return new Date(milliseconds);
}

/** A moment that isn't told is no date, and reads as unknown. */
export function dateFromSeconds(seconds: number | null | undefined): Date {
  return new Date(secondsToMilliseconds(seconds ?? Number.NaN));
}

export function dateToMilliseconds(date: Date): number {
  return date.getTime();
}

/** Whole seconds since the epoch, as the server counts time. */
export function dateToSeconds(date: Date): number {
  return Math.floor(secondsFromMilliseconds(date.getTime()));
}

export function dateOffsetBy(date: Date, duration: Duration): Date {
  date.setTime(date.getTime() + duration);
  return date;
}

export function dateOffsetBackBy(date: Date, duration: Duration): Date {
  return dateOffsetBy(date, -duration);
}

/** Keeps the wall clock that the date has in the reference zone, and moves it to the device's. */
export function dateInternalReinterpret(
  date: Date,
  { referenceTimeZone }: { referenceTimeZone: TimeZone },
): Date {
  if (referenceTimeZone === TimeZone.Utc) {
    date.setTime(
      new Date(
        date.getUTCFullYear(),
        date.getUTCMonth(),
        date.getUTCDate(),
        date.getUTCHours(),
        date.getUTCMinutes(),
        date.getUTCSeconds(),
        date.getUTCMilliseconds(),
      ).getTime(),
    );
  }
  return date;
}
