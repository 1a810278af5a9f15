import { recaptchaClientLoad } from '#/platform/recaptcha';
import { envRecaptcha } from '#/shared/env/utils/envServices';
import { DURATION_INFINITY } from '#/shared/time/duration';
import { queryConfigMake } from '../query/queryConfigMake';
import { queryKeyMake } from '../query/queryKeyMake';

/** The reCAPTCHA client, loaded once for the whole run of the app. */
export function apiCaptchaClientQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(apiCaptchaClientQuery),
    queryFn: async () => {
      const { key, script } = envRecaptcha();
      if (!key) throw new Error('This build has no key for reCAPTCHA');
      return recaptchaClientLoad(key, script);
    },
    enabled: true,
    staleTime: DURATION_INFINITY,
    gcTime: DURATION_INFINITY,
    meta: { sessionStable: true },
    networkMode: 'always',
    // The client is an object with a life of its own.
    structuralSharing: false,
  });
}
