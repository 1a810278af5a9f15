/*
 * Puts the end of a watcher link's validity into a translated phrase.
 */
import { t } from '#/shared/localization/t';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormat } from '#/shared/time/dateFormat';
import { dateNow } from '#/shared/time/dateNow';
import {
  type MiningPoolWatcherLink,
  miningPoolLinkCanExpire,
} from '../core/api/miningPoolWatcherLinks';

/** Until when a link works, in words. */
export function miningPoolLinkExpiry(link: MiningPoolWatcherLink): string {
  // Tested first, so that validTo is read just for links that have an end.
  if (!miningPoolLinkCanExpire(link)) return t('miningPool.link.period.always');
  const end = dateFromSeconds(link.validTo);
  // A link that ends exactly now already counts as expired.
  return t(end <= dateNow() ? 'miningPool.link.expired' : 'miningPool.link.until', {
    date: dateFormat(end),
  });
}
