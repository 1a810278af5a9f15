import { formErrorReport } from '#/shared/designSystem/components/formHeadless/formErrorReport';
import { httpExecute } from '../http/httpExecute';
import type { HttpRequest } from '../http/httpRequest';
import { apiSessionInvalidate } from './apiSessionChange';

/** Goes on as another account of the customer, which the request names. */
export async function apiAccountSwitch(request: HttpRequest): Promise<void> {
  try {
    await httpExecute(request);
    await apiSessionInvalidate();
  } catch (error) {
    formErrorReport(error);
  }
}
