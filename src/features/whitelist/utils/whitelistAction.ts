import type { Action } from '#/shared/action/actionRun';
import { t } from '#/shared/localization/t';

/** What every change of the whitelist does about an unknown outcome. */
export function whitelistAction(): Action {
  return {
    whereToLook: t('whitelist.whereToLook'),
  };
}
