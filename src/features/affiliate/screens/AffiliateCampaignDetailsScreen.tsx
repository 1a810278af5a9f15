/*
 * Shows the campaign whose id is in the route, once its query has data and the error isn't an
 * absence. Inside the gate a tooltip provider wraps the details, which stack the terms and link,
 * the statistics and a bar of actions. These parts are fed from the same campaign record. The
 * action bar pauses or resumes the campaign through a mutation and keeps no copy of the status, so
 * its buttons follow the record it is given.
 */
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonInfo,
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  HTable,
  modalPresent,
  Screen,
  SPACE,
  Text,
  TooltipProvider,
  toastSuccessShow,
  useTooltip,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { AffiliateGate, AffiliateScreenAbsent } from '../components/affiliateStates';
import { useAffiliateSingleCampaignCopilotInit } from '../components/affiliateTours';
import {
  AffiliateInviteUsersModal,
  CampaignLinkRows,
} from '../components/campaigns/AffiliateInviteUsersModal';
import { CampaignBadges, Figure } from '../components/campaigns/CampaignBadges';
import { CampaignHeaderRight } from '../components/campaigns/CampaignHeaderRight';
import { AffiliateInfoModal } from '../components/GridRowItem';
import { Line } from '../components/Line';
import { AffiliateDetails } from '../components/statistics/AffiliateDetails';
import { useRaisedHeader } from '../components/useRaisedHeader';
import { AffiliateCampaignStatus, AffiliateCampaignType } from '../core/affiliateEnums';
import {
  type AffiliateCampaign,
  affiliateCampaignDetailsQuery,
  affiliatePauseCampaignMutation,
  affiliateResumeCampaignMutation,
} from '../core/api/affiliateCampaigns';
import { errorIsAbsence } from '../core/api/affiliateRequest';
import { getAffiliateDurationText, shareFormat, useWorthFormat } from '../utils/affiliateFormat';

type CampaignProps = { campaign: AffiliateCampaign };

function AffiliateCampaignInfoSection({ campaign }: CampaignProps) {
  const worthFormat = useWorthFormat();
  const { type } = campaign;
  // Both keys are built from the campaign's type, so a new type needs its own pair of
  // translations. General has no button that leads here.
  const handleCampaignInfo = () =>
    modalPresent(AffiliateInfoModal, {
      title: t(`affiliate.campaign.${type}.info.title`),
      description: t(`affiliate.campaign.${type}.info.description`),
    });
  // `== null` catches null and undefined alike: an unknown setting leaves the figure without a
  // value, while false is known and reads as named.
  const identity =
    campaign.isAnonymous == null
      ? undefined
      : t(campaign.isAnonymous ? 'affiliate.campaign.anonymous' : 'affiliate.campaign.named');
  return (
    <Screen.TopSection style={{ gap: SPACE.l }}>
      <Text.Heading style={{ marginBottom: -SPACE.s }}>{campaign.name}</Text.Heading>
      <Line gap={SPACE.s}>
        <CampaignBadges campaign={campaign} />
        {type !== AffiliateCampaignType.General && (
          <ButtonInfo onPress={handleCampaignInfo} size="s" testID="CampaignInfo" />
        )}
      </Line>
      <HTable columns={3}>
        <Figure label={t('affiliate.campaign.bonus')} value={shareFormat(campaign.bonus)} />
        <Figure label={t('affiliate.campaign.discount')} value={shareFormat(campaign.discount)} />
        <Figure
          label={t('affiliate.campaign.duration')}
          value={getAffiliateDurationText(campaign.duration)}
        />
        <Figure label={t('affiliate.campaign.users')} value={formatNumber(campaign.invitedCount)} />
        <Figure label={t('affiliate.earned')} value={worthFormat(campaign.earned)} />
        <Figure label={t('affiliate.campaign.identity')} value={identity} />
      </HTable>
      <CampaignLinkRows campaign={campaign} />
    </Screen.TopSection>
  );
}

function AffiliateCampaignActions({ campaign }: CampaignProps) {
  const campaignId = campaign.externalId;
  const isPaused = campaign.status === AffiliateCampaignStatus.Paused;
  // Names the action on offer, not the present state: a paused campaign gives 'resume'. The toast,
  // the button text and the container's `question` are built from it, so it has to agree with the
  // mutation chosen below.
  const step = isPaused ? 'resume' : 'pause';
  const toggle = useAction(
    async () => {
      const mutation = isPaused
        ? affiliateResumeCampaignMutation()
        : affiliatePauseCampaignMutation();
      // The toast comes after the await, so a rejected mutation skips it and the error passes to
      // `useAction`, which holds the text on where to look.
      await mutationExecute(mutation, { campaignId });
      toastSuccessShow(t(`affiliate.campaign.${step}.done`));
    },
    { whereToLook: t('affiliate.campaign.whereToLook') },
  );
  // The two buttons depend on different things. A running General campaign has Invite and Pause, a
  // paused one only Resume. A running campaign of another type has only Invite, and a paused one
  // has neither.
  return (
    <Screen.ButtonContainer backgroundColor="bgLayer1" horizontal question={step}>
      {!isPaused && (
        <ButtonSimple
          onPress={() => modalPresent(AffiliateInviteUsersModal, { campaign })}
          style={{ flex: 1 }}
          testID="Invite"
          text={t('affiliate.invite.inviteModal.title')}
        />
      )}
      {campaign.type === AffiliateCampaignType.General && (
        <ButtonSimple
          Button={isPaused ? ButtonPrimary : ButtonSecondary}
          loading={toggle.isPending}
          onPress={() => toggle.run()}
          style={{ flex: 1 }}
          testID={isPaused ? 'Resume' : 'Pause'}
          text={t(`affiliate.campaign.${step}.button`)}
        />
      )}
    </Screen.ButtonContainer>
  );
}

function Details({ campaign }: CampaignProps) {
  const campaignId = campaign.externalId;
  const isManageable = campaign.type !== AffiliateCampaignType.Referral;
  // The hook must run on every render, so a referral campaign passes false instead of skipping the
  // call.
  useRaisedHeader(isManageable && <CampaignHeaderRight campaignId={campaignId} />);
  return (
    <Screen testID="CampaignDetails">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }} withRefresh>
        <AffiliateCampaignInfoSection campaign={campaign} />
        <AffiliateDetails campaignId={campaignId} syncedAt={campaign.syncedAt} />
      </Screen.Content>
      <AffiliateCampaignActions campaign={campaign} />
    </Screen>
  );
}

/**
 * Mounted only when the campaign is there, so the tour hook doesn't run while the query is still
 * loading.
 */
function DetailsWithTour({ campaign }: CampaignProps) {
  // The same ref goes to the tour hook and to the provider, which is how the tour gets hold of the
  // provider's tooltip.
  const tooltip = useTooltip();
  useAffiliateSingleCampaignCopilotInit(tooltip);
  return (
    <TooltipProvider ref={tooltip}>
      <Details campaign={campaign} />
    </TooltipProvider>
  );
}

/** One campaign: its terms, its link and its figures. */
export function AffiliateCampaignDetailsScreen() {
  const { campaignId } = useRoute<'AffiliateCampaignDetails'>().params;
  const query = useQuery(affiliateCampaignDetailsQuery({ campaignId }));
  // Data alone isn't enough, since a query can hold an earlier answer while its latest fetch has
  // failed. If that failure is a 403 or 404, the absent state takes the place of the old campaign;
  // after another error the old data stays on screen.
  return (
    <AffiliateGate>
      {query.data && !errorIsAbsence(query.error) ? (
        <DetailsWithTour campaign={query.data} />
      ) : (
        <AffiliateScreenAbsent query={query} />
      )}
    </AffiliateGate>
  );
}
