import { fillPath } from '#/shared/api/core/contract/fillPath';
import type { HttpRequest } from '#/shared/api/core/http/httpRequest';

/** Lets the session go on as a sub-account. */
export function subAccountSwitch({ id }: { id: string }): HttpRequest {
  return { method: 'POST', url: { path: fillPath('/v2/sub-account/:id/switch', { id }) } };
}

/** Lets the session go on as the main account again. */
export function subAccountSwitchToMain(): HttpRequest {
  return { method: 'POST', url: { path: '/v2/sub-account/switch-to-main' } };
}
