import type { Action } from '#/shared/action/actionRun';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { t } from '#/shared/localization/t';
import { whitelistSettingsQuery } from '../core/api/whitelist';

/** What every change of the whitelist does about an unknown outcome. */
export function whitelistAction(): Action {
  return {
    whereToLook: t('whitelist.whereToLook'),
    reload: () => queryInvalidate(whitelistSettingsQuery()),
  };
}
