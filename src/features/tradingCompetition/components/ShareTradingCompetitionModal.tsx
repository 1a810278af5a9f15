/*
 * Offers a picture of a competition for sharing, drawn by the canvas service in the orientation
 * asked for. The modal binds its payload to a fetch function and hands that to useModalShare,
 * whose result feeds the shared picture modal. The competition's status alone decides which of two
 * pictures is requested.
 */
import { useCallback } from 'react';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { TradingCompetitionStatus } from '#/shared/api/core/enums/tradingCompetitionEnums';
import { canvasFetch } from '#/shared/api/core/http/canvasFetch';
import type { ModalProps } from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { t } from '#/shared/localization/t';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { SharePictureModal } from '#/shared/other/components/modal/SharePictureModal';
import { useModalShare } from '#/shared/other/components/modal/useModalShare';
import { prizeFund } from '../core/competitionRules';
import type {
  TradingCompetitionRecord,
  TradingCompetitionStanding,
} from '../core/tradingCompetition';

type Payload = {
  competition: TradingCompetitionRecord;
  standing?: TradingCompetitionStanding | null;
};

/**
 * An active competition asks for tradingCompetition, any other status for tradingCompetitionPlace.
 * Only the second carries a nickname and place, and both are undefined when there is no standing.
 * Spreading false adds no fields.
 */
function imageFetch(orientation: ModalShareOrientation, { competition, standing }: Payload) {
  const { endAt, name, prizeCurrency, prizes, slug, startAt, status } = competition;
  const isActive = status === TradingCompetitionStatus.Active;
  return canvasFetch(`tradingCompetition${isActive ? '' : 'Place'}`, {
    endAt,
    name,
    orientation,
    prize: prizeFund(prizes ?? []).toFixed(),
    prizeCurrency,
    startAt,
    url: envServer().frontend + fillPath('/trading-competition/:slug', { slug }),
    ...(!isActive && { nickname: standing?.name, place: standing?.place }),
  });
}

/** A picture of a running competition, or of the user's place in another. */
export function ShareTradingCompetitionModal({ onResolve, payload }: ModalProps<Payload>) {
  // Keeps the same function between renders as long as the payload is the same, so a hook that
  // depends on its identity sees a change only with new data.
  const fetchImage = useCallback(
    (orientation: ModalShareOrientation) => imageFetch(orientation, payload),
    [payload],
  );
  return (
    <SharePictureModal
      fileName="competition.png"
      onClose={onResolve}
      picture={useModalShare(fetchImage)}
      testID="ShareTradingCompetitionModal"
      title={t('modal.sharePosition.title')}
    />
  );
}
