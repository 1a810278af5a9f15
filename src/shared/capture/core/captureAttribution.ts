import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSession, apiSessionIsSame } from '#/shared/api/core/session/apiSession';
import type { ApiSession } from '#/shared/api/core/session/apiSessionTypes';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { appsflyerGetUid } from './appsflyer';
import { captureIdFromSession } from './captureIdFromSession';
import { captureStore } from './captureStore';

function captureAttributionUpdateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(captureAttributionUpdateMutation),
    mutationFn: (appsflyer: CaptureAttributionIdentifiers) =>
      httpPost('/v2/attribution/identifiers', { appsflyer }, { acts: false }),
    changes: [],
  });
}

const CaptureAttributionPlatform = {
  Android: 'android',
} as const;
type CaptureAttributionPlatform = EnumValue<typeof CaptureAttributionPlatform>;

/** What ties an installation to its user for the attribution service. */
type CaptureAttributionIdentifiers = {
  platform: CaptureAttributionPlatform;
  /** The attribution service's identifier of the installation, when it gave one. */
  uid: string | null;
};

/** What the exchange was told, and for whom. */
export type CaptureAttributionSnapshot = {
  customerId: string;
  identifiers: CaptureAttributionIdentifiers;
};

export async function captureAttributionCollect(): Promise<CaptureAttributionIdentifiers> {
  return {
    platform: CaptureAttributionPlatform.Android,
    uid: (await appsflyerGetUid()) ?? null,
  };
}

/** Tells the exchange the signed-in user's identifiers, once for a user and installation. */
export async function captureAttributionSync(session: ApiSession): Promise<void> {
  const identifiers = await captureAttributionCollect();
  const customerId = captureIdFromSession(session);
  const { attributionSnapshot: known, actions } = captureStore.getState();
  const isKnown = known?.customerId === customerId && known.identifiers.uid === identifiers.uid;
  if (!identifiers.uid || isKnown) return;
  try {
    await mutationExecute(captureAttributionUpdateMutation(), identifiers);
    // Whoever has signed out meanwhile leaves nothing behind.
    if (apiSessionIsSame(apiSession(), session)) {
      actions.attributionSnapshotSet({ customerId, identifiers });
    }
  } catch {
    // The next start tries again.
  }
}

export function captureAttributionReset(): void {
  captureStore.getState().actions.attributionSnapshotSet(undefined);
}
