/*
 * Joins three things into one share sheet: the user's nickname, a switch for showing the profit,
 * and a function that asks for the bot's image. The referral hook gets that function and calls it
 * with an orientation and a link; its result goes to `SharePictureModal` as the picture. Flipping
 * the switch changes both the function and the cache key.
 */
import { useCallback, useState } from 'react';
import { useReferralPicture } from '#/features/referral/core/useReferralPicture';
import { useUser } from '#/shared/api/core/session/useUser';
import type { ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { SharePictureModal } from '#/shared/other/components/modal/SharePictureModal';
import type { BotDetails } from '../../core/bot';
import { fetchBotImage } from '../../core/botImage';

/** A picture of a bot's result with the user's referral link. */
export function BotShareModal({ onResolve, payload: { bot } }: ModalProps<{ bot: BotDetails }>) {
  // Undefined while the user's record is absent; the picture is then asked for without a nickname.
  const nickname = useUser().data?.nickname;
  const [showPnl, setShowPnl] = useState(false);
  // Keeps its identity until the bot, the nickname or the switch changes, so other renders don't
  // hand the hook a new function.
  const pictureFetch = useCallback(
    (orientation: ModalShareOrientation, url: string) =>
      fetchBotImage(bot, { nickname, orientation, showPnl, url }),
    [bot, nickname, showPnl],
  );
  return (
    <SharePictureModal
      amount={{ isShown: showPnl, onToggle: setShowPnl }}
      fileName="trading-bot.png"
      onClose={onResolve}
      picture={useReferralPicture(pictureFetch, { cacheKey: showPnl })}
      testID="BotShareModal"
      title={t('bots.share.title')}
    />
  );
}
