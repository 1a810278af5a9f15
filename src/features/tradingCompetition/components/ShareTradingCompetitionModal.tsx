import { useCallback } from 'react';
import { InvestShareSheet } from '#/features/autoInvest/components/InvestShareSheet';
import { networkFetch } from '#/platform/networkFetch';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { TradingCompetitionStatus } from '#/shared/api/core/enums/tradingCompetitionEnums';
import type { ModalProps } from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { prizeFund } from '../core/competitionRules';
import type {
  TradingCompetitionRecord,
  TradingCompetitionStanding,
} from '../core/tradingCompetition';

type Payload = {
  competition: TradingCompetitionRecord;
  standing?: TradingCompetitionStanding | null;
};

function imageFetch(orientation: ModalShareOrientation, { competition, standing }: Payload) {
  const { endAt, name, prizeCurrency, prizes, slug, startAt, status } = competition;
  const { bff, frontend } = envServer();
  const isActive = status === TradingCompetitionStatus.Active;
  return networkFetch(`${bff}/v1/canvas/tradingCompetition${isActive ? '' : 'Place'}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({
      endAt,
      name,
      orientation,
      prize: prizeFund(prizes).toFixed(),
      prizeCurrency,
      startAt,
      url: frontend + fillPath('/trading-competition/:slug', { slug }),
      ...(!isActive && { nickname: standing?.name, place: standing?.place }),
    }),
  });
}

/** A picture of a running competition, or of the user's place in another. */
export function ShareTradingCompetitionModal({ onResolve, payload }: ModalProps<Payload>) {
  const { t } = useTranslation();
  const fetchImage = useCallback(
    (orientation: ModalShareOrientation) => imageFetch(orientation, payload),
    [payload],
  );
  return (
    <InvestShareSheet
      fetchImage={fetchImage}
      fileName="competition.png"
      onResolve={onResolve}
      testID="ShareTradingCompetitionModal"
      title={t('modal.sharePosition.title')}
    />
  );
}
