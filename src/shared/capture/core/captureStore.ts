import { randomId } from '#/platform/randomId';
import { type Store, storeCreate } from '#/shared/other/core/store/storeCreate';
import type { CaptureAttributionSnapshot } from './captureAttribution';
import type { CaptureParams } from './captureRuntime';

/** One event as the exchange's tracking endpoint takes it. */
export type CaptureQueuedEvent = { event: string; id: string; properties: CaptureParams | null };

type Queue = {
  pendingEvents: CaptureQueuedEvent[];
  /** When the queue's first event came, in milliseconds since the epoch. */
  firstEventTime?: number;
};

type CaptureState = Queue & {
  /** Names this installation to the tracking endpoint. */
  id: string;
  /** What the exchange knows of the installation already. */
  attributionSnapshot?: CaptureAttributionSnapshot;
  /** Feature flags that the developer settings hold on or off. */
  featureFlagOverrides: Record<string, boolean>;
  actions: {
    pendingEventsPush: (event: CaptureQueuedEvent) => void;
    /** Empties the queue and gives it as it was. */
    pendingEventsClear: () => Queue;
    featureFlagOverrideSet: (key: string, value: boolean) => void;
    attributionSnapshotSet: (snapshot: CaptureAttributionSnapshot | undefined) => void;
  };
};

export const captureStore: Store<CaptureState> = storeCreate(
  (set) => ({
    id: randomId(),
    pendingEvents: [],
    featureFlagOverrides: {},
    actions: {
      pendingEventsPush: (event) =>
        set(({ pendingEvents, firstEventTime }) => ({
          pendingEvents: [...pendingEvents, event],
          firstEventTime: pendingEvents.length === 0 ? Date.now() : firstEventTime,
        })),
      pendingEventsClear: () => {
        const { pendingEvents, firstEventTime } = captureStore.getState();
        set({ pendingEvents: [], firstEventTime: undefined });
        return { pendingEvents, firstEventTime };
      },
      featureFlagOverrideSet: (key, value) =>
        set(({ featureFlagOverrides }) => ({
          featureFlagOverrides: { ...featureFlagOverrides, [key]: value },
        })),
      attributionSnapshotSet: (attributionSnapshot) => set({ attributionSnapshot }),
    },
  }),
  { name: 'captureStore' },
);
