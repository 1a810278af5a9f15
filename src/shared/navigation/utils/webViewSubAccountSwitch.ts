import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';
import { formErrorReport } from '#/shared/designSystem/components/formHeadless/formErrorReport';

/** Goes on as the sub-account that the user chose on a page of the exchange. */
export async function webViewSubAccountSwitch(id: string): Promise<void> {
  try {
    const path = fillPath('/v2/sub-account/:id/switch', { id });
    await httpExecute({ method: 'POST', url: { path } });
    await apiSessionInvalidate();
  } catch (error) {
    formErrorReport(error);
  }
}
