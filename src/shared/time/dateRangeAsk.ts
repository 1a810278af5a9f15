import { modalLazy } from '#/shared/designSystem/store/modal/modalLazy';
import { modalPresent } from '#/shared/designSystem/store/modal/modalPresent';
import type { DateRangeSelectModalPayload } from './DateRangeSelectModal';
import type { DateRange } from './dateRange';

const DateRangeSelectModal = modalLazy(() =>
  import('./DateRangeSelectModal').then((m) => m.DateRangeSelectModal),
);

/** Lets the user pick a range of days; dismissing it rejects. */
export function dateRangeAsk(payload: DateRangeSelectModalPayload): Promise<DateRange> {
  return modalPresent(DateRangeSelectModal, payload);
}
