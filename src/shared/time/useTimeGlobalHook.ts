import { focusManager } from '@tanstack/react-query';
import { useEffect } from 'react';
import { queryClient } from '#/shared/api/core/query/queryClient';
import type { QueryEntry } from '#/shared/api/core/query/queryConfig';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryObserver } from '#/shared/api/core/query/queryObserver';
import { timeDeviationQuery } from '#/shared/api/core/session/timeDeviationQuery';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { endAll } from '#/shared/other/core/endAll';
import { dateAlignToEndOf } from './dateAlign';
import { dateNow } from './dateNow';
import { DURATION_MINUTE } from './duration';
import { TimeUnit } from './TimeUnit';
import { TimeZone } from './TimeZone';

/** The last instants of the user's day and of the exchange's, which is that of UTC. */
function dayEnds(): number[] {
  return Object.values(TimeZone).map((timeZone) =>
    dateAlignToEndOf(dateNow(), TimeUnit.Day, { timeZone }).getTime(),
  );
}

/** What drawn dates depend on: where the user is, and which day it is. */
function placeAndDay(): string {
  const year = dateNow().getFullYear();
  // The time zone's name says more, but a slow phone works a tenth of a second to find it.
  const offsets = [0, 6].map((month) => new Date(year, month).getTimezoneOffset());
  return [...offsets, ...dayEnds()].join();
}

/**
 * Neither a computer that slept with the app in sight nor a clock that is set anew tells the page: it is
 * then as if the user came back.
 */
function clockWatch(): () => void {
  let last = Date.now();
  const timer = setInterval(() => {
    const passed = Date.now() - last;
    last += passed;
    if (passed > 0 && passed < 3 * DURATION_MINUTE) return;
    // What was read while the clock was ahead would pass for new until that time comes.
    const predicate = ({ state }: QueryEntry) => state.dataUpdatedAt > last;
    void queryClient.invalidateQueries({ predicate, refetchType: 'none' });
    if (focusManager.isFocused()) focusManager.onFocus();
  }, DURATION_MINUTE);
  return () => clearInterval(timer);
}

/**
 * Keeps the difference to the exchange's clock current, and what is drawn in the phone's time zone
 * and on today's date: another day or time zone has every component drawn again.
 */
export function useTimeGlobalHook(): void {
  useEffect(() => {
    let drawn = placeAndDay();
    let midnight: ReturnType<typeof setTimeout> | undefined;
    const follow = () => {
      clearTimeout(midnight);
      // Whoever comes back, to the app or to a phone that lay open, begins anew: timers sleep with the app,
      // and what another day has read counts as the user's activity.
      if (!focusManager.isFocused()) return;
      midnight = setTimeout(follow, Math.min(...dayEnds()) + 1 - dateNow().getTime());
      const current = placeAndDay();
      if (current === drawn) return;
      drawn = current;
      eventBusEmit('localizationReload');
      // What the exchange counts by the day is read anew, as when the app comes back into sight.
      queryClient.getQueryCache().onFocus();
    };
    follow();
    return endAll([
      () => clearTimeout(midnight),
      queryObserver(timeDeviationQuery()).subscribe(follow),
      focusManager.subscribe((isThere) => {
        if (isThere) void queryInvalidate(timeDeviationQuery());
        follow();
      }),
      clockWatch(),
    ]);
  }, []);
}
