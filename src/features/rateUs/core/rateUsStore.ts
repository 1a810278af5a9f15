import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { storeCreate } from '#/shared/other/core/store/storeCreate';

const PAUSE = 30 * 24 * 60 * 60_000;

type RateUsState = {
  /** Milliseconds since 1970 after which the app may ask; null is never again. */
  nextDateShowRateModal: number | null;
  /** A flow's number of successes; or an account's last level, whose name ends in the account's id. */
  tallies: Record<string, number>;
  actions: {
    /** Without a value, the app pauses for 30 days. */
    setNextDateShowRateModal: (value?: number | null) => void;
    setTally: (key: string, value: number) => void;
  };
};

export const rateUsStore = storeCreate<RateUsState>(
  (set) => ({
    nextDateShowRateModal: 0,
    tallies: {},
    actions: {
      setNextDateShowRateModal: (value = Date.now() + PAUSE) =>
        set({ nextDateShowRateModal: value }),
      setTally: (key, value) => set(({ tallies }) => ({ tallies: { ...tallies, [key]: value } })),
    },
  }),
  { name: 'rateUsStore' },
);

export function rateUsStoreActions() {
  return rateUsStore.getState().actions;
}

/** An account that signs out takes its levels along. */
export function rateUsNotifySessionEnd({ isSwitch }: ApiSessionNotice): void {
  if (isSwitch) return;
  rateUsStore.setState(({ tallies }) => ({
    tallies: Object.fromEntries(Object.entries(tallies).filter(([name]) => !name.includes('/'))),
  }));
}
