import { useEffect } from 'react';
import { storeReviewIsAvailable } from '#/platform/storeReview';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  modalIsAnyPresented,
  modalLazy,
  modalPresent,
  modalWaitUntilNonePresented,
} from '#/shared/designSystem';
import { RateUsFlow } from '../core/rateUsFlow';
import { rateUsStore, rateUsStoreActions } from '../core/rateUsStore';

const RateUsModal = modalLazy(() => import('../components/RateUsModal').then((m) => m.RateUsModal));

const ASKED_THE_SECOND_TIME: ReadonlySet<RateUsFlow> = new Set([
  RateUsFlow.Convert,
  RateUsFlow.Deposit,
  RateUsFlow.EarnOpen,
  RateUsFlow.P2P,
  RateUsFlow.Withdrawal,
]);

/** Asks for a rating if it is time to, and never over another sheet. */
export async function rateUsModalPresent(flow: RateUsFlow): Promise<void> {
  if (!(await storeReviewIsAvailable())) return;
  while (modalIsAnyPresented()) await modalWaitUntilNonePresented();
  const next = rateUsStore.getState().nextDateShowRateModal;
  if (next !== null && Date.now() > next) void modalPresent(RateUsModal, { flow });
}

export function rateUsSuccessReport(flow: RateUsFlow): void {
  if (ASKED_THE_SECOND_TIME.has(flow)) {
    const count = (rateUsStore.getState().tallies[flow] ?? 0) + 1;
    rateUsStoreActions().setTally(flow, count);
    if (count !== 2) return;
  }
  void rateUsModalPresent(flow);
}

/** For a screen or sheet whose appearing is the success. */
export function useRateUsSuccess(flow: RateUsFlow | undefined): void {
  useEffect(() => {
    if (flow) rateUsSuccessReport(flow);
  }, [flow]);
}

/** Asks when the user's level is above the one that this device last showed them. */
export function useRateUsLevel(flow: RateUsFlow, level: number | undefined): void {
  const userId = useUser().data?.externalId;
  useEffect(() => {
    if (userId === undefined || level === undefined) return;
    const key = `${flow}/${userId}`;
    const last = rateUsStore.getState().tallies[key];
    rateUsStoreActions().setTally(key, level);
    if (last !== undefined && level > last) void rateUsModalPresent(flow);
  }, [flow, level, userId]);
}
