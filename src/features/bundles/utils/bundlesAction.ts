import type { Action } from '#/shared/action/actionRun';
import { t } from '#/shared/localization/t';
import { bundlesPlansReload } from '../core/api/bundlePlans';

/** What every change of a plan does when the exchange doesn't answer. */
export function bundlesAction(planId?: string): Pick<Action, 'reload' | 'whereToLook'> {
  return { reload: () => bundlesPlansReload(planId), whereToLook: t('autoInvest.whereToLook') };
}
