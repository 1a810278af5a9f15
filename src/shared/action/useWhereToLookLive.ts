import { useSyncExternalStore } from 'react';
import { tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import { t } from '#/shared/localization/t';

const isSilentGet = () => tradeOwnLine.isSilent;

/**
 * For advice that leads to open orders, positions or loans: only a socket tells of them. While that is
 * silent, what can be read over HTTP is named in their place.
 */
export function useWhereToLookLive(text: string): string {
  const isSilent = useSyncExternalStore(tradeOwnLine.listen, isSilentGet);
  return isSilent ? t('action.whereToLookLater') : text;
}
