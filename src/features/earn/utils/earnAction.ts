import type { Action } from '#/shared/action/actionRun';
import { t } from '#/shared/localization/t';
import { earnReload } from '../core/earnReload';

/** What every change of a plan does when the exchange doesn't answer. */
export function earnAction(): Pick<Action, 'reload' | 'whereToLook'> {
  return { reload: earnReload, whereToLook: t('earn.whereToLook') };
}
