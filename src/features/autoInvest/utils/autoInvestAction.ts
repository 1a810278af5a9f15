import type { Action } from '#/shared/action/actionRun';
import { t } from '#/shared/localization/t';
import { autoInvestPlansReload } from '../core/api/autoInvestPlans';

/** What every change of a plan does when the exchange doesn't answer. */
export function autoInvestAction(): Pick<Action, 'reload' | 'whereToLook'> {
  return { reload: autoInvestPlansReload, whereToLook: t('autoInvest.whereToLook') };
}
