import { t } from '#/shared/localization/t';

/** A step of the sign-in can be taken again without harm, so there is nothing to look up first. */
export function authUnknownWords() {
  return { unknownTitle: t('auth.login.unknown'), whereToLook: t('global.checkConnection') };
}
