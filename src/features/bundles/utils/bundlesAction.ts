import type { Action } from '#/shared/action/actionRun';
import { t } from '#/shared/localization/t';

/** What every change of a plan says when the exchange doesn't answer. */
export function bundlesAction(): Pick<Action, 'whereToLook'> {
  return { whereToLook: t('autoInvest.whereToLook') };
}
