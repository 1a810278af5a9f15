/*
 * Keeps the phone's biometric kinds as a cached query. The answer doesn't age by time;
 * useLocalAuthGlobalHook invalidates it whenever the app becomes active.
 */
import {
  type LocalAuthKind,
  localAuthHasHardware,
  localAuthIsEnrolled,
  localAuthSupportedKinds,
} from '#/platform/localAuthentication';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { DURATION_INFINITY } from '#/shared/time/duration';

/** The ways in which the phone can recognise its user; empty when there is none. */
export function localAuthBiometryQuery() {
  return queryConfigMake<LocalAuthKind[]>({
    queryKey: queryKeyMake(localAuthBiometryQuery),
    queryFn: async () => {
      // Hardware on which nobody is enrolled counts as none. Without hardware, enrolment isn't
      // asked about.
      const isUsable = (await localAuthHasHardware()) && (await localAuthIsEnrolled());
      return isUsable ? localAuthSupportedKinds() : [];
    },
    enabled: true,
    networkMode: 'always',
    staleTime: DURATION_INFINITY,
    gcTime: DURATION_INFINITY,
  });
}
