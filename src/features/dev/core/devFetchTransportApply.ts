import { fetchInitial, fetchRecorded, fetchUse } from '#/platform/networkLog';

/** Switches to the fetch that records requests, or back. False where there is no other one. */
export function devFetchTransportApply(isAlternative: boolean): boolean {
  if (!fetchInitial || fetchRecorded === fetchInitial) return false;
  fetchUse(isAlternative ? fetchRecorded : fetchInitial);
  return true;
}
