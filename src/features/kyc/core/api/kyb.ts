import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import type { KybInfoStatus } from '../kycEnums';

/** Where the verification of the user's business stands. */
type KybInfo = { status: KybInfoStatus };

export function kybInfoQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(kybInfoQuery),
    queryFn: (context) => httpRead<KybInfo>(context, '/v2/kyb/info'),
    enabled: ({ features, isLoggedIn }) => isLoggedIn && featureIsEnabled(features.kyb),
  });
}

/** Begins the application, or takes it up again: gives the address of its page. */
export function kybLinkGenerateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(kybLinkGenerateMutation),
    mutationFn: () =>
      httpAsk<{ link: string }>({ method: 'POST', url: { path: '/v2/kyb/link' } }, ['link']),
    changes: [kybInfoQuery],
    changesAwaited: true,
  });
}
