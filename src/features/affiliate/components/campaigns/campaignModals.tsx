/*
 * Holds the modals for a campaign that already exists: the summary shown after creation, two edit
 * modals and the delete confirmation. Both edit modals wrap ManageModal, which loads the campaign
 * by its id, fills a form and sends a patch; they differ only in what they pass as children below
 * the fields. In all of them onResolve means the step went through and onReject means the user
 * left. The two mutations are awaited before the success toast, so a failed request neither shows
 * it nor resolves the modal from there.
 */
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonDelete,
  ButtonSimple,
  FormFieldInputSimple,
  FormModal,
  Modal,
  ModalConfirmResult,
  type ModalProps,
  ResultSimple,
  ResultSuccess,
  RowSimple,
  SPACE,
  Text,
  toastSuccessShow,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  type AffiliateCampaign,
  affiliateCampaignDetailsQuery,
  affiliateCampaignLink,
  affiliateDeleteCampaignMutation,
  affiliatePatchCampaignMutation,
} from '../../core/api/affiliateCampaigns';
import { shareFormat } from '../../utils/affiliateFormat';
import { AffiliateProgramInfoRow } from '../AffiliateProgramInfoRow';
import { CampaignLinkRows } from './AffiliateInviteUsersModal';
import {
  CAMPAIGN_NAME_LENGTH_MAX,
  CampaignShareDataRow,
  campaignNameValidate,
} from './CampaignBadges';

type CampaignId = { campaignId: string };

/**
 * Takes duration as ready text and shareData as a plain boolean beside the campaign, and reads
 * neither from the record. The link rows appear only when affiliateCampaignLink gives something
 * for this campaign. Pressing the button resolves, while closing rejects, so the caller can tell
 * whether to open the campaign.
 */
export function AffiliateCampaignSuccessModal({
  onReject,
  onResolve,
  payload: { campaignDetails: campaign, duration, shareData },
}: ModalProps<{ campaignDetails: AffiliateCampaign; duration: string; shareData: boolean }>) {
  return (
    <Modal onClose={onReject} testID="AffiliateCampaignSuccessModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.m }}>
        <ResultSimple
          Result={ResultSuccess}
          size="l"
          text={campaign.name}
          title={t('affiliate.campaign.created')}
        />
        <View>
          <RowSimple text={shareFormat(campaign.bonus)} title={t('affiliate.campaign.bonus')} />
          <RowSimple
            text={shareFormat(campaign.discount)}
            title={t('affiliate.campaign.discount')}
          />
          <RowSimple text={duration} title={t('affiliate.campaign.duration')} />
          <RowSimple
            text={t(shareData ? 'affiliate.campaign.named' : 'affiliate.campaign.anonymous')}
            title={t('affiliate.campaign.identity')}
          />
        </View>
        {affiliateCampaignLink(campaign) && <CampaignLinkRows campaign={campaign} />}
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve()}
          testID="OpenCampaign"
          text={t('affiliate.campaign.open')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * The wrapping modal supplies children and testID; the rest is handed through from its own modal
 * props.
 */
type ManageProps = ModalProps<CampaignId> & { children: ReactNode; testID: string };

/** What can always be changed: the name, and whether users are told who invited them. */
function ManageModal({
  children,
  onReject,
  onResolve,
  payload: { campaignId },
  testID,
}: ManageProps) {
  // One config serves both useQuery and recordRead below, so the form's record and its read
  // concern the same campaign.
  const config = affiliateCampaignDetailsQuery({ campaignId });
  const { data: campaign } = useQuery(config);
  const form = useForm({
    edits: {
      record: campaign,
      read: recordRead(config),
      // Only an explicit false turns the switch on. An isAnonymous of true, null or undefined all
      // shows as off, so onSubmit must look at the record again to tell "anonymous" from "not
      // told". Before the record is there, the name is an empty string.
      values: (now) => ({ name: now?.name ?? '', shareData: now?.isAnonymous === false }),
    },
    validators: { onSubmit: campaignNameValidate },
    onSubmit: async ({ record: now, value }) => {
      // Who has only changed the name leaves as it is what the exchange doesn't tell.
      const isUntold = now?.isAnonymous == null && !value.shareData;
      // Undefined stands for "leave as is". With null in the record and the switch off it is
      // undefined; with null and the switch on it is false; with false in the record and the
      // switch turned off it is true. Sending !value.shareData in every case would make an untold
      // campaign anonymous on a mere rename.
      const isAnonymous = isUntold ? undefined : !value.shareData;
      const change = { isAnonymous, name: value.name };
      await mutationExecute(affiliatePatchCampaignMutation(), { ...change, campaign: campaignId });
      toastSuccessShow(t('affiliate.campaign.saved'));
    },
    action: { whereToLook: t('affiliate.campaign.whereToLook'), onDone: () => onResolve() },
  });
  // CampaignShareDataRow takes a value and a handler, not the form, so the field is bound here by
  // hand. The name input binds itself.
  const shareData = useFormField({ form, name: 'shareData' });
  return (
    <FormModal form={form} onClose={onReject} submitText={t('global.action.save')} testID={testID}>
      <Modal.Content contentContainerStyle={{ gap: SPACE.m }}>
        <Modal.Title>{t('affiliate.campaign.edit')}</Modal.Title>
        <View>
          <FormFieldInputSimple
            form={form}
            label={t('affiliate.campaign.name')}
            maxLength={CAMPAIGN_NAME_LENGTH_MAX}
            name="name"
            size="l"
            testID="CampaignName"
          />
          <CampaignShareDataRow onValueChange={shareData.handleChange} value={shareData.value} />
        </View>
        {children}
      </Modal.Content>
    </FormModal>
  );
}

function TermsFixedNote() {
  return <Text variant="body-s">{t('affiliate.campaign.termsFixed')}</Text>;
}

export function AffiliateCampaignManageModal(modal: ModalProps<CampaignId>) {
  return (
    <ManageModal {...modal} testID="AffiliateCampaignManageModal">
      <TermsFixedNote />
    </ManageModal>
  );
}

/**
 * Once the campaign has users, the fixed-terms note replaces the row that leads to changing the
 * terms. The caller decides this through hasUsers; nothing here checks it.
 */
export function AffiliateCampaignPrimaryManageModal(
  modal: ModalProps<CampaignId & { hasUsers: boolean }>,
) {
  const navigation = useNavigation();
  const { campaignId, hasUsers } = modal.payload;
  const termsOpen = () => {
    // Closes this modal as rejected before navigating, since nothing was saved here. Edits typed
    // into the name or the switch are not submitted on this path.
    modal.onReject();
    navigation.navigate('AffiliateNewCampaign', { campaignId });
  };
  return (
    <ManageModal {...modal} testID="AffiliateCampaignPrimaryManageModal">
      {hasUsers ? (
        <TermsFixedNote />
      ) : (
        <AffiliateProgramInfoRow
          Icon={SlidersHorizontal}
          onPress={termsOpen}
          testID="ChangeTerms"
          title={t('affiliate.campaign.changeTerms')}
        />
      )}
    </ManageModal>
  );
}

/** Resolves when the campaign is gone, or may be: the list tells. */
export function AffiliateCampaignDeleteModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<CampaignId>) {
  const remove = async () => {
    await mutationExecute(affiliateDeleteCampaignMutation(), payload);
    toastSuccessShow(t('affiliate.campaign.delete.done'));
    onResolve();
  };
  // An unknown outcome shares onResolve with a confirmed deletion, but without the success toast,
  // which only remove shows. Closing the dialog rejects.
  return (
    <ModalConfirmResult
      action={{
        onUnknown: onResolve,
        whereToLook: t('affiliate.campaign.whereToLook'),
      }}
      Button={ButtonDelete}
      confirmText={t('affiliate.campaign.delete.button')}
      horizontal
      onClose={onReject}
      onConfirm={remove}
      testID="AffiliateCampaignDeleteModal"
      text={t('affiliate.campaign.delete.text')}
      title={t('affiliate.campaign.delete.title')}
    />
  );
}
