/*
 * Posts the chosen language and then writes it into the cached settings, which are also named as
 * what this mutation changes.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';

/** Sets the language that the exchange writes to the user in. */
export function languageCommunicationSetMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(languageCommunicationSetMutation),
    mutationFn: async (language: string) => {
      // Must come first: if the post rejects, the cached settings keep the old language. Settings
      // without a user stay as they are.
      await httpPost(fillPath('/v2/lang/:language', { language }));
      queryUpdate(apiSettingsQuery(), (settings) =>
        settings?.user ? { ...settings, user: { ...settings.user, language } } : settings,
      );
    },
    changes: [apiSettingsQuery],
  });
}
