import { type Store, storeCreate } from '#/shared/other/core/store/storeCreate';
import { DURATION_SECOND } from '#/shared/time/duration';
import type { RfqAttributionSource } from '../rfqEnums';

/** The campaign link that brought the user. */
type RfqAttribution = {
  afXp: string | null;
  /** The empty text when the link named none. */
  campaign: string | null;
  /** Milliseconds since 1970. */
  capturedAt: number | null;
  /** The link was followed before the app was installed. */
  isDeferred: boolean;
  mediaSource: string | null;
  source: RfqAttributionSource | null;
};

/** The quote that a guest asked for; it is made once they have signed in. */
export type RfqIntent = {
  amount: string;
  cryptoTicker: string;
  fiatTicker: string;
  /** The rate that the guest saw. */
  rate: string | null;
  /** Seconds since 1970. */
  createdAt: number;
};

type RfqActions = {
  attributionCapture: (
    link: Pick<RfqAttribution, 'campaign' | 'source'> &
      Partial<Pick<RfqAttribution, 'afXp' | 'isDeferred' | 'mediaSource'>>,
  ) => void;
  intentSave: (intent: Omit<RfqIntent, 'createdAt'>) => void;
  intentClear: () => void;
  markExpiredShown: () => void;
  markIneligibleShown: () => void;
  noticeReset: () => void;
  sessionClear: () => void;
};

type RfqState = RfqAttribution & {
  intent: RfqIntent | null;
  isExpiredShown: boolean;
  isIneligibleShown: boolean;
  actions: RfqActions;
};

const NO_ATTRIBUTION: RfqAttribution = {
  afXp: null,
  campaign: null,
  capturedAt: null,
  isDeferred: false,
  mediaSource: null,
  source: null,
};

const NO_NOTICES = { isExpiredShown: false, isIneligibleShown: false };

export const rfqStore: Store<RfqState> = storeCreate<RfqState>(
  (set) => ({
    ...NO_ATTRIBUTION,
    ...NO_NOTICES,
    intent: null,
    actions: {
      attributionCapture: ({ afXp = null, isDeferred = false, mediaSource = null, ...link }) =>
        set({ ...link, afXp, capturedAt: Date.now(), isDeferred, mediaSource }),
      intentSave: (intent) =>
        set({ intent: { ...intent, createdAt: Math.floor(Date.now() / DURATION_SECOND) } }),
      intentClear: () => set({ intent: null }),
      markExpiredShown: () => set({ isExpiredShown: true }),
      markIneligibleShown: () => set({ isIneligibleShown: true }),
      noticeReset: () => set(NO_NOTICES),
      sessionClear: () => set({ ...NO_ATTRIBUTION, intent: null }),
    },
  }),
  { name: 'store.rfq', version: 1 },
);

export function rfqStoreActions(): RfqActions {
  return rfqStore.getState().actions;
}

export type RfqCampaignParams = Partial<
  Record<'af_xp' | 'campaign' | 'media_source' | 'source', string>
>;

/** What a new quote tells of the campaign; nothing when none brought the user. */
export function rfqAttributionParams(): RfqCampaignParams | undefined {
  const { afXp, campaign, mediaSource, source } = rfqStore.getState();
  const known = Object.entries({ af_xp: afXp, campaign, media_source: mediaSource, source }).filter(
    ([, value]) => value,
  );
  return known.length > 0 ? Object.fromEntries(known) : undefined;
}
