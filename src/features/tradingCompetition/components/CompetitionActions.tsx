/*
 * Shows at most one button under a competition: join it, or go and trade on its first market. The
 * rules in competitionAction choose between them from the competition's status and the user's.
 * Joining is a chain of steps in which each must succeed before the next: VIP check, terms,
 * request, toast.
 */
import { TradeTab } from '#/features/markets/core/market/TradeTab';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { vipMembershipSettingsQuery } from '#/features/vipProgram/core/api/vipMembership';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import {
  ButtonSimple,
  ModalClosedError,
  modalPresent,
  Screen,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useLoggedInCallback } from '#/shared/navigation/core/useLoggedInCallback';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { competitionAction, competitionMarket } from '../core/competitionRules';
import type { TradingCompetitionRecord } from '../core/tradingCompetition';
import { tradingCompetitionParticipateMutation } from '../core/tradingCompetitionApi';
import { competitionMarketText } from './CompetitionListItem';
import {
  TradingCompetitionTermsModal,
  TradingCompetitionVipStatusRequiredModal,
} from './competitionModals';

type CompetitionProps = { competition: TradingCompetitionRecord };

/**
 * Wraps the chain in useAction, so the button can read isPending while any step is still going on,
 * the open modals included.
 */
function useJoin(competition: TradingCompetitionRecord) {
  const navigation = useNavigation();
  const hasVipProgramme = featureIsEnabled(useAppFeatures().membership);
  const { forVip, slug } = competition;

  // With the VIP feature off nobody counts as a VIP and no request is made. Otherwise a membership
  // without a tier counts as none.
  const isVip = async () => {
    if (!hasVipProgramme) return false;
    const { activeMembership } = await queryFetch(vipMembershipSettingsQuery());
    return Boolean(activeMembership?.tier);
  };

  return useAction(
    async () => {
      // The membership is fetched only for a VIP competition; for the others the first operand
      // already decides.
      const isAdmitted = !forVip || (await isVip());
      if (!isAdmitted) {
        // This resolves when the user asks for the status, and only then does the app move on to
        // the VIP programme. Closing the modal rejects and leaves the chain here.
        await modalPresent(TradingCompetitionVipStatusRequiredModal, undefined);
        navigation.navigate('VipProgram');
        // Going to the VIP programme isn't joining. Without this throw the code would run on to
        // the terms and send the request for a user who isn't admitted.
        throw new ModalClosedError();
      }
      // Closing the terms rejects, so the request below is sent only after they have been
      // accepted.
      await modalPresent(TradingCompetitionTermsModal, { competition });
      await mutationExecute(tradingCompetitionParticipateMutation(), { slug });
      toastSuccessShow(t('competition.details.toast.participate'));
    },
    { whereToLook: t('competition.details.whereToLook') },
  );
}

/** The way into a competition, and then to its market. */
export function CompetitionActions({ competition }: CompetitionProps) {
  const navigation = useNavigation();
  const join = useJoin(competition);
  const onPressSubmit = useLoggedInCallback(() => join.run());
  const market = competitionMarket(competition);
  // Until the market's data has arrived this is the spot tab; it turns to futures with the render
  // that brings the data.
  const mode = useMarketMeta(market).data?.isFutures ? TradeTab.Futures : TradeTab.Spot;
  const action = competitionAction(competition);

  if (action === 'join') {
    return (
      <Screen.ButtonContainer>
        <ButtonSimple
          loading={join.isPending}
          onPress={() => onPressSubmit()}
          testID="CompetitionJoin"
          text={t('competition.details.join')}
        />
      </Screen.ButtonContainer>
    );
  }
  // There is no action once the competition is over, for a banned user, or for one who has joined
  // and waits for the start. The market is missing when the list of markets is empty, and then
  // there is nowhere to trade.
  if (!action || !market) return null;
  return (
    <Screen.ButtonContainer>
      <ButtonSimple
        onPress={() => navigation.popTo('Tabs', { screen: 'Trade', params: { market, mode } })}
        testID="CompetitionTrade"
        text={t('competition.details.trade', { market: competitionMarketText(market) })}
      />
    </Screen.ButtonContainer>
  );
}
