import { storeCreate } from '#/shared/other/core/store/storeCreate';
import { DURATION_DAY } from '#/shared/time/duration';

type AccountTourState = {
  /** When the account screen was first opened on this phone, in Unix milliseconds. */
  firstVisitAt: number | null;
  wasShown: boolean;
};

export const accountTourStore = storeCreate<AccountTourState>(
  () => ({ firstVisitAt: null, wasShown: false }),
  { name: 'accountTourStore' },
);

/** Notes a visit, and says whether the tour is due: once, and not on the first, busy day. */
export function accountTourVisit(now: number): boolean {
  const { firstVisitAt, wasShown } = accountTourStore.getState();
  if (firstVisitAt === null) accountTourStore.setState({ firstVisitAt: now });
  return !wasShown && now - (firstVisitAt ?? now) >= DURATION_DAY;
}
