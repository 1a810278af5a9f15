// The one filter of all tabs of the codes. It lasts until the app is closed.

import { createStore } from 'zustand/vanilla';
import { useStore } from '#/shared/designSystem';
import { dateFromSeconds, dateToSeconds, secondsFromMilliseconds } from '#/shared/time/date';
import type { DateRange } from '#/shared/time/dateRange';

type FilterRowValue = { isDefault?: boolean; label: string; remoteValue: string };
/**
 * The tuple holds exactly one value, the default that stands for no restriction.
 */
export type FilterRowConfig = {
  key: string;
  label: string;
  type: 'currency' | 'date';
  values: readonly [FilterRowValue];
};

export const CODES_FILTER: readonly FilterRowConfig[] = [
  {
    key: 'CURRENCY',
    label: 'filter.rows.currency',
    type: 'currency',
    values: [{ isDefault: true, label: 'filter.row.all.tickers', remoteValue: '' }],
  },
  {
    key: 'DATE',
    label: 'filter.rows.date',
    type: 'date',
    values: [{ isDefault: true, label: 'filter.row.all.period', remoteValue: '' }],
  },
];

/** Times are unix seconds. */
type CodesFilter = {
  ticker: string | undefined;
  timestampFrom: number | undefined;
  /** Midnight UTC of the last day. */
  timestampTo: number | undefined;
  /** The last second of that day on the device. */
  remoteTimestampTo: number | undefined;
  /**
   * The value picked in each row, stored under a key per row. An empty object counts as no choice.
   */
  selectedFields: Record<string, FilterRowValue>;
};

type CodesFilterActions = {
  setTicker: (ticker: string | undefined) => void;
  setTimestampFrom: (timestampFrom: number | undefined) => void;
  setTimestampTo: (timestampTo: number | undefined) => void;
  setSelectedField: (key: string, value: FilterRowValue) => void;
  restore: () => void;
};

/**
 * Every field is spelled out, even as undefined, because the store's set merges: a field missing
 * here would keep its old value after a restore.
 */
const DEFAULTS: CodesFilter = {
  ticker: undefined,
  timestampFrom: undefined,
  timestampTo: undefined,
  remoteTimestampTo: undefined,
  selectedFields: {},
};

const DAY_SECONDS = 86_400;

/** With the offset of that day: until the clocks change, today has another one. */
function dayEndOf(midnightUtc: number): number {
  // The last second of the day in UTC is moved by the device's offset, which is in minutes and
  // positive to the west. Five hours west, the offset is 300, so the result is midnight + 86,399 +
  // 18,000, which is 23:59:59 on the device's clock.
  const end = midnightUtc + DAY_SECONDS - 1;
  return end + 60 * dateFromSeconds(end).getTimezoneOffset();
}

/**
 * The actions live in the state beside the values. Since set merges, they survive a restore and
 * stay the same objects, so they can be taken from the store at any time.
 */
export const codesFilterStore = createStore<CodesFilter & { actions: CodesFilterActions }>(
  (set) => ({
    ...DEFAULTS,
    actions: {
      setTicker: (ticker) => set({ ticker }),
      setTimestampFrom: (timestampFrom) => set({ timestampFrom }),
      // Both forms of the end change in one call, so no subscriber sees them disagree. The test is
      // against undefined because 0 is a valid time.
      setTimestampTo: (timestampTo) =>
        set({
          timestampTo,
          remoteTimestampTo: timestampTo === undefined ? undefined : dayEndOf(timestampTo),
        }),
      // Copies the object instead of writing into it, so that subscribers who compare by reference
      // notice the change.
      setSelectedField: (key, value) =>
        set(({ selectedFields }) => ({ selectedFields: { ...selectedFields, [key]: value } })),
      restore: () => set(DEFAULTS),
    },
  }),
);

export function codesFilterStoreActions(): CodesFilterActions {
  return codesFilterStore.getState().actions;
}

export function codesFilterOnRestore(): void {
  codesFilterStoreActions().restore();
}

export function useCodesFilterEnabled(): boolean {
  // Times are compared with undefined, so a time of 0 counts as a filter, while a picked default
  // doesn't. The selector returns a boolean, so the component renders again only when the answer
  // flips.
  return useStore(
    codesFilterStore,
    ({ selectedFields, ticker, timestampFrom, timestampTo }) =>
      [ticker, timestampFrom, timestampTo].some((value) => value !== undefined) ||
      Object.values(selectedFields).some(({ isDefault }) => !isDefault),
  );
}

/** Takes days as the calendar gives them, in the device's time zone. */
export function codesFilterPeriodSet({ from, to }: DateRange): void {
  const { setTimestampFrom, setTimestampTo } = codesFilterStoreActions();
  // The start is midnight on the device, but the end is stored as midnight UTC of the same
  // calendar date, as dayEndOf expects. Two hours east, 3 to 17 March 2025 runs from 2 March 22:00
  // UTC to 17 March 21:59:59 UTC.
  setTimestampFrom(dateToSeconds(new Date(from.getFullYear(), from.getMonth(), from.getDate())));
  setTimestampTo(secondsFromMilliseconds(Date.UTC(to.getFullYear(), to.getMonth(), to.getDate())));
}

export function codesFilterPeriod({
  timestampFrom,
  timestampTo,
}: CodesFilter): DateRange | undefined {
  // A period needs both ends; with just one of them set there is none to show.
  if (timestampFrom === undefined || timestampTo === undefined) return undefined;
  // The end was stored as midnight UTC, so its date is read in UTC as well. The local getters
  // would give the day before in zones west of UTC. The same date is then rebuilt as the end of a
  // local day.
  const last = dateFromSeconds(timestampTo);
  return {
    from: dateFromSeconds(timestampFrom),
    to: new Date(last.getUTCFullYear(), last.getUTCMonth(), last.getUTCDate(), 23, 59, 59),
  };
}
