import { dateNow } from './dateNow';

/** The current instant. A promise, so that callers don't care where the time comes from. */
export async function timeGet(): Promise<Date> {
  return dateNow();
}
