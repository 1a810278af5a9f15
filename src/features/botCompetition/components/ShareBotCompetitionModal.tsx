/*
 * Offers a picture for sharing, either of the competition as a whole or of the user's own place in
 * it. One hook builds a fetch function for each of the two, the modal chooses by isPlace and binds
 * the info, and useModalShare gets a function that needs only the orientation. The pictures come
 * from canvasFetch, which is told the kind of picture and the fields to draw.
 */
import { useCallback, useMemo } from 'react';
import { canvasFetch } from '#/shared/api/core/http/canvasFetch';
import { useUser } from '#/shared/api/core/session/useUser';
import type { ModalProps } from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { envServer } from '#/shared/env/utils/envServer';
import { t } from '#/shared/localization/t';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { SharePictureModal } from '#/shared/other/components/modal/SharePictureModal';
import { useModalShare } from '#/shared/other/components/modal/useModalShare';
import type { BotCompetitionInfo } from '../core/botCompetitionApi';
import {
  BOT_COMPETITION_BOT_TYPES,
  BOT_COMPETITION_SHARE_PATH,
  BOT_COMPETITION_VOLUME_TICKER,
} from '../core/botCompetitionRules';
import { useBotCompetitionConfig } from '../core/useBotCompetition';

/**
 * Joins the two parts without adding a slash, so exactly one of them has to bring it.
 */
function botCompetitionShareUrl(): string {
  return `${envServer().frontend}${BOT_COMPETITION_SHARE_PATH}`;
}

/**
 * The fields are spread last, so one that has the name of a common field would replace it.
 */
function pictureFetch(kind: string, { endDate, startDate }: BotCompetitionInfo, fields: object) {
  const common = { endDate, region: envRegion().id, startDate, url: botCompetitionShareUrl() };
  return canvasFetch(kind, { ...common, ...fields });
}

/** The functions stay the same while the pictures do: another one would be asked anew. */
function useBotCompetitionImage() {
  const name = t('botCompetition.screen.title');
  const nickname = useUser().data?.nickname;
  // The empty object stands in while the config has no data, as destructuring undefined would
  // throw. Both prize fields are undefined until then.
  const { prizeCurrency, prizePool: prize } = useBotCompetitionConfig().data ?? {};
  // The orientation and the info arrive as arguments, so they are not dependencies. A nickname or
  // a prize that loads late does change the functions, and the picture is then fetched with the
  // new values.
  return useMemo(
    () => ({
      // This picture names all the kinds of bot, joined by commas, while the one of the place
      // names only the user's own kind.
      fetchTournamentImage: (orientation: ModalShareOrientation, info: BotCompetitionInfo) =>
        pictureFetch('tradingBotCompetition', info, {
          botTypes: BOT_COMPETITION_BOT_TYPES.join(','),
          name,
          nickname,
          orientation,
          prize,
          prizeCurrency,
        }),
      fetchPlaceImage: (orientation: ModalShareOrientation, info: BotCompetitionInfo) =>
        pictureFetch('tradingBotCompetitionPlace', info, {
          botTypes: info.personalBlock.botType,
          nickname,
          orientation,
          place: info.personalBlock.rank,
          volume: info.personalBlock.effectiveVolume,
          volumeCurrency: BOT_COMPETITION_VOLUME_TICKER,
        }),
    }),
    [name, nickname, prize, prizeCurrency],
  );
}

/** A picture of the competition, or of the user's place in it. */
export function ShareBotCompetitionModal({
  onResolve,
  payload: { info, isPlace },
}: ModalProps<{ info: BotCompetitionInfo; isPlace: boolean }>) {
  const { fetchPlaceImage, fetchTournamentImage } = useBotCompetitionImage();
  const fetchOfInfo = isPlace ? fetchPlaceImage : fetchTournamentImage;
  // A new info object, even one with equal contents, makes a new function here, because
  // dependencies are compared by identity.
  const fetchImage = useCallback(
    (orientation: ModalShareOrientation) => fetchOfInfo(orientation, info),
    [fetchOfInfo, info],
  );
  return (
    <SharePictureModal
      fileName="bot-competition.png"
      onClose={onResolve}
      picture={useModalShare(fetchImage)}
      testID="ShareBotCompetitionModal"
      title={t('modal.sharePosition.title')}
    />
  );
}
