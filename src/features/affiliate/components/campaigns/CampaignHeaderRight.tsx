/*
 * Puts the edit and delete buttons in a campaign's header. What they offer depends on whether the
 * campaign is primary and whether it has invited users, and both facts come from queries. Editing
 * leads to one of two modals or to the campaign form, and deleting is offered only once it's known
 * that there are no users. A dot from the onboarding store marks the edit button until it is first
 * pressed.
 */
import Pencil from 'lucide-react-native/icons/pencil';
import Trash from 'lucide-react-native/icons/trash-2';
import { useAction } from '#/shared/action/useAction';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  ButtonDeletePlain,
  ButtonIcon,
  ButtonPlainPrimary,
  modalPresent,
  SPACE,
  useStore,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { AffiliateCampaignType } from '../../core/affiliateEnums';
import {
  affiliateOnboardingStore,
  affiliateOnboardingStoreActions,
} from '../../core/affiliateOnboarding';
import { affiliateCampaignDetailsQuery } from '../../core/api/affiliateCampaigns';
import { affiliateInvitedUsersQuery } from '../../core/api/affiliateInvitedUsers';
import { AttentionDot } from '../AttentionDot';
import { AffiliateSingleCampaignOnboardingView } from '../affiliateTours';
import { Line } from '../Line';
import {
  AffiliateCampaignDeleteModal,
  AffiliateCampaignManageModal,
  AffiliateCampaignPrimaryManageModal,
} from './campaignModals';

type CampaignId = { campaignId: string };

/**
 * One user is enough to know whether there are any. The header and the edit button both build the
 * query here, so they ask for the same thing.
 */
const firstUserQuery = (campaignId: string) => affiliateInvitedUsersQuery({ campaignId, limit: 1 });

/**
 * False also covers details that haven't loaded yet.
 */
function useIsPrimary(campaignId: string): boolean {
  const { data } = useQuery(affiliateCampaignDetailsQuery({ campaignId }));
  return data?.type === AffiliateCampaignType.Primary;
}

/** While it isn't known whether the campaign has users, a press waits for that. */
function EditButton({ campaignId, hasUsers }: CampaignId & { hasUsers: boolean | undefined }) {
  const navigation = useNavigation();
  const isPrimary = useIsPrimary(campaignId);

  // A primary campaign always gets its own modal, which is told about the users. Of the others,
  // one with users gets the manage modal, and one without opens in the form used for new
  // campaigns.
  const open = (isUsed: boolean) => {
    if (isPrimary) {
      return modalPresent(AffiliateCampaignPrimaryManageModal, { campaignId, hasUsers: isUsed });
    }
    return isUsed
      ? modalPresent(AffiliateCampaignManageModal, { campaignId })
      : navigation.navigate('AffiliateNewCampaign', { campaignId });
  };
  const edit = useAction(
    async () => {
      // Cleared before any waiting, so the dot goes away on the press even if the request below
      // fails.
      affiliateOnboardingStoreActions().setEditCampaignDotIndicator(false);
      // A known answer, true or false, skips the request; undefined means the header's query has
      // no data yet.
      if (hasUsers !== undefined) return hasUsers;
      const users = await queryFetch(firstUserQuery(campaignId));
      return pagesFlat(users).length > 0;
    },
    { leadsTo: 'AffiliateNewCampaign', onDone: open },
  );

  return (
    <ButtonIcon
      accessibilityLabel={t('affiliate.campaign.edit')}
      Button={ButtonPlainPrimary}
      Icon={Pencil}
      onPress={() => edit.run()}
      testID="Edit"
    />
  );
}

function DeleteButton({ campaignId }: CampaignId) {
  const navigation = useNavigation();
  // The hook sits in the condition but runs on every render, as nothing returns before it.
  if (useIsPrimary(campaignId)) return null;
  const remove = async () => {
    // The screen is left only after the modal resolves; if it rejects, goBack isn't reached.
    await modalPresent(AffiliateCampaignDeleteModal, { campaignId });
    navigation.goBack();
  };
  return (
    <ButtonIcon
      accessibilityLabel={t('affiliate.campaign.delete.button')}
      Button={ButtonDeletePlain}
      Icon={Trash}
      onPress={remove}
      testID="Delete"
    />
  );
}

export function CampaignHeaderRight({ campaignId }: CampaignId) {
  const hasDot = useStore(affiliateOnboardingStore, (state) => state.isEditCampaignDotIndicator);
  const users = useQueryInfinite(firstUserQuery(campaignId)).data;
  // Has three states: undefined while loading, then true or false. The delete button compares with
  // false on purpose, since a plain negation would show it before the users are known.
  const hasUsers = users && pagesFlat(users).length > 0;
  return (
    <Line gap={SPACE.xl}>
      {hasUsers === false && <DeleteButton campaignId={campaignId} />}
      <AffiliateSingleCampaignOnboardingView>
        <EditButton campaignId={campaignId} hasUsers={hasUsers} />
      </AffiliateSingleCampaignOnboardingView>
      {hasDot && <AttentionDot right={-4} top={-4} />}
    </Line>
  );
}
