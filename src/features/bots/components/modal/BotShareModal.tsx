import { useCallback, useState } from 'react';
import { referralQuery } from '#/features/referral/core/api/referral';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  BinaryControlSimple,
  Checkbox,
  LoadFailed,
  Modal,
  type ModalProps,
  SPACE,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { ModalShare } from '#/shared/other/components/modal/ModalShare';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { useModalShare } from '#/shared/other/components/modal/useModalShare';
import type { BotDetails } from '../../core/bot';
import { fetchBotImage } from '../../core/botImage';

/** A picture of a bot's result with the user's referral link. It names money only on request. */
export function BotShareModal({ onResolve, payload: { bot } }: ModalProps<{ bot: BotDetails }>) {
  const { t } = useTranslation();
  const nickname = useUser().data?.nickname;
  const referral = useQuery(referralQuery(), { select: ({ link }) => link });
  const url = referral.data;
  const [showPnl, setShowPnl] = useState(false);
  const [attempt, setAttempt] = useState(0);
  const [failed, setFailed] = useState<string>();

  const cacheKey = `${attempt} ${showPnl} ${url}`;
  // Another function would mean another picture.
  const pictureFetch = useCallback(
    async (orientation: ModalShareOrientation) => {
      if (!url) return null;
      const options = { nickname, orientation, showPnl, url };
      const response = await fetchBotImage(bot, options).catch(() => null);
      if (!response?.ok) setFailed(`${orientation} ${cacheKey}`);
      return response;
    },
    [bot, cacheKey, nickname, showPnl, url],
  );
  const { orientation, setOrientation, source } = useModalShare(pictureFetch, { cacheKey });
  const hasFailed = url ? !source && failed === `${orientation} ${cacheKey}` : !referral.isPending;
  const retry = () => (url ? setAttempt(attempt + 1) : referral.refetch());

  return (
    <ModalShare onClose={onResolve} testID="BotShareModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.l }}>
        <Modal.Title>{t('bots.share.title')}</Modal.Title>
        <ModalShare.OrientationFilter onValueChange={setOrientation} selectedValue={orientation} />
        {hasFailed ? (
          <LoadFailed onRetry={retry} title={t('bots.share.failed')} />
        ) : (
          <ModalShare.Image orientation={orientation} source={source} />
        )}
        <BinaryControlSimple
          Control={Checkbox}
          onValueChange={setShowPnl}
          size="l"
          testID="BotShareAmount"
          text={t('bots.share.amount')}
          value={showPnl}
        />
      </Modal.Content>
      <ModalShare.Buttons fileName="trading-bot.png" onDidShare={onResolve} source={source} />
    </ModalShare>
  );
}
