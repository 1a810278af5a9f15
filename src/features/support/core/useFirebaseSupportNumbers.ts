import { envRegion } from '#/shared/env/utils/envRegion';
import { useFirebaseConfigByName } from '#/shared/other/remoteConfig/useFirebaseConfigByName';

export type SupportContacts = {
  phoneNumbers: { label: string; number: string }[];
  supportEmail?: string;
  whatsAppLink?: string;
};

type ByRegion = Record<string, Partial<SupportContacts> | undefined>;

function regionSelect(byRegion: ByRegion): SupportContacts {
  return { phoneNumbers: [], ...byRegion[envRegion().id] };
}

/** The ways to reach the region's support, as they are set from afar. */
export function useFirebaseSupportNumbers() {
  return useFirebaseConfigByName('supportNumbersV2', { select: regionSelect });
}
