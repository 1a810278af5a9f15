import { useCallback, useState } from 'react';
import { referralQuery } from '#/features/referral/core/api/referral';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import type { ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { SharePictureModal } from '#/shared/other/components/modal/SharePictureModal';
import { useModalShare } from '#/shared/other/components/modal/useModalShare';
import type { BotDetails } from '../../core/bot';
import { fetchBotImage } from '../../core/botImage';

/** A picture of a bot's result with the user's referral link. */
export function BotShareModal({ onResolve, payload: { bot } }: ModalProps<{ bot: BotDetails }>) {
  const { t } = useTranslation();
  const nickname = useUser().data?.nickname;
  const referral = useQuery(referralQuery(), { select: ({ link }) => link });
  const url = referral.data;
  const [showPnl, setShowPnl] = useState(false);

  // Another function would mean another picture.
  const pictureFetch = useCallback(
    async (orientation: ModalShareOrientation) =>
      url ? fetchBotImage(bot, { nickname, orientation, showPnl, url }) : null,
    [bot, nickname, showPnl, url],
  );
  const picture = useModalShare(pictureFetch, { cacheKey: showPnl });
  return (
    <SharePictureModal
      amount={{ isShown: showPnl, onToggle: setShowPnl }}
      fileName="trading-bot.png"
      onClose={onResolve}
      picture={
        url ? picture : { ...picture, hasFailed: !referral.isPending, retry: referral.refetch }
      }
      testID="BotShareModal"
      title={t('bots.share.title')}
    />
  );
}
