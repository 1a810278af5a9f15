import { fillPath } from '#/shared/api/core/contract/fillPath';
import { apiAccountSwitch } from '#/shared/api/core/session/apiAccountSwitch';

/** Goes on as the sub-account that the user chose on a page of the exchange. */
export async function webViewSubAccountSwitch(id: string): Promise<void> {
  const path = fillPath('/v2/sub-account/:id/switch', { id });
  await apiAccountSwitch({ method: 'POST', url: { path } });
}
