import { textFind } from '#/shared/api/core/answers/fields';
import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { httpReadOrNull } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import type { KybInfoStatus } from '../kycEnums';

/** Where the verification of the user's business stands. Of who hasn't applied there may be nothing to tell. */
export type KybInfo = { status?: KybInfoStatus | null };

export function kybInfoQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(kybInfoQuery),
    queryFn: async (context) => (await httpReadOrNull<KybInfo>(context, '/v2/kyb/info')) ?? {},
    enabled: ({ features, isLoggedIn }) => isLoggedIn && featureIsEnabled(features.kyb),
  });
}

const linkFind = (answer: object) => textFind(answer, 'link', /link|url/i);

/** Begins the application, or takes it up again: gives the address of its page. */
export function kybLinkGenerateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(kybLinkGenerateMutation),
    mutationFn: () =>
      httpAsk<{ link: string }>(
        // A state beside the link, such as "expired", is that of the application.
        { method: 'POST', url: { path: '/v2/kyb/link' }, isDone: (answer) => !!linkFind(answer) },
        ['link'],
        (answer) => ({ link: linkFind(answer) }),
      ),
    changes: [kybInfoQuery],
    changesAwaited: true,
  });
}
