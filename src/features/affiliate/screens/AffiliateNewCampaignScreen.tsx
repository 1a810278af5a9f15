/*
 * Runs one form for two jobs, creating a campaign and editing one. The screen first settles the
 * user's level, which limits how a share is split, and loads the campaign if the route names one.
 * `valuesOf` turns a campaign into what the fields hold, and `termsOf` turns the fields back into
 * terms to send. Creating sends all the terms and then shows the new campaign; editing sends what
 * `campaignTermsChosen` picks and goes back.
 */
import { View } from 'react-native';
import { AffiliateOptionsModal } from '#/features/vipProgram/components/AffiliateOptionsModal';
import { recordFill } from '#/shared/api/core/answers/recordsWhole';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSecondary,
  ButtonSimple,
  Card,
  FieldDropList,
  FormFieldInputSimple,
  modalPresent,
  modalShow,
  Screen,
  SingleValueSlider,
  SPACE,
  Text,
  toastSuccessShow,
  useForm,
  useFormField,
  useFormState,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { AffiliateGate, AffiliateScreenAbsent } from '../components/affiliateStates';
import {
  CAMPAIGN_NAME_LENGTH_MAX,
  CampaignShareDataRow,
  campaignNameValidate,
} from '../components/campaigns/CampaignBadges';
import { AffiliateCampaignSuccessModal } from '../components/campaigns/campaignModals';
import { Line } from '../components/Line';
import {
  AFFILIATE_CAMPAIGN_DURATIONS,
  type AffiliateCampaignDuration,
} from '../core/affiliateEnums';
import { campaignSplit, campaignTermsChosen, percentFromShare } from '../core/affiliateShares';
import {
  type AffiliateCampaign,
  type AffiliateCampaignTerms,
  affiliateCampaignDetailsQuery,
  affiliateCreateCampaignMutation,
  affiliateEditCampaignMutation,
} from '../core/api/affiliateCampaigns';
import {
  type AffiliateLevel,
  affiliateLevelsQuery,
  affiliateProfileQuery,
} from '../core/api/affiliateProfile';
import { getAffiliateDurationText, shareFormat } from '../utils/affiliateFormat';
import { affiliateCaptureNewCampaignCreate } from '../utils/analytics/affiliateCapture';

/** The levels' limits are multiples of it. */
const PERCENT_STEP = 0.5;

type SplitFieldProps = { level: AffiliateLevel; onChange: (value: number) => void; value: number };

/** The slider sets the users' part, in percent; the rest of the level's share is the affiliate's. */
function SplitField({ level, onChange, value }: SplitFieldProps) {
  // The same function makes the terms on submit, so the shares shown are the ones sent. The form
  // itself stores only the percentage.
  const { bonus, discount } = campaignSplit(level, value);
  // The slider works in percent and the level holds shares, hence the conversion of the upper end.
  // The users' part can't be dragged above the level's discount.
  return (
    <Card style={{ marginBottom: SPACE.l }}>
      <Line isSpread>
        <View>
          <Text variant="body-s">{t('affiliate.campaign.bonus')}</Text>
          <Text testID="SplitBonus" variant="h2">
            {shareFormat(bonus)}
          </Text>
        </View>
        <View style={{ alignItems: 'flex-end' }}>
          <Text variant="body-s">{t('affiliate.campaign.discount')}</Text>
          <Text color="link" testID="SplitDiscount" variant="h2">
            {shareFormat(discount)}
          </Text>
        </View>
      </Line>
      <SingleValueSlider
        accessibilityLabel={t('affiliate.campaign.discount')}
        maxValue={percentFromShare(level.discount)}
        minValue={0}
        onChange={onChange}
        step={PERCENT_STEP}
        testID="Split"
        value={value}
      />
      <Text color="textHint" variant="body-s">
        {t('affiliate.campaign.splitHint', {
          bonus: shareFormat(level.bonus),
          discount: shareFormat(level.discount),
        })}
      </Text>
    </Card>
  );
}

type DurationFieldProps = {
  onChange: (duration: AffiliateCampaignDuration) => void;
  value: AffiliateCampaignDuration;
};

function DurationField({ onChange, value }: DurationFieldProps) {
  const title = t('affiliate.campaign.durationLabel');
  const choose = async () => {
    // A duration without a text is shown by its own code. No option is dropped, so positions in
    // the modal match positions in the constant.
    const { selectedIndex } = await modalPresent(AffiliateOptionsModal, {
      options: AFFILIATE_CAMPAIGN_DURATIONS.map((each) => getAffiliateDurationText(each) ?? each),
      selectedIndex: AFFILIATE_CAMPAIGN_DURATIONS.indexOf(value),
      title,
    });
    // The `!` relies on the modal answering with an index into the options it was given.
    onChange(AFFILIATE_CAMPAIGN_DURATIONS[selectedIndex]!);
  };
  return (
    <FieldDropList
      label={title}
      onPress={choose}
      size="l"
      testID="Duration"
      value={getAffiliateDurationText(value)}
    />
  );
}

/**
 * `onPress` may return anything, so the promise of `handleSubmit` can be passed straight through.
 */
type NewActionsProps = { buttonTitle: string; isLoading: boolean; onPress: () => unknown };

function AffiliateCampaignNewActions({ buttonTitle, isLoading, onPress }: NewActionsProps) {
  const navigation = useNavigation();
  return (
    <Screen.ButtonContainer backgroundColor="bgLayer1" horizontal>
      <ButtonSimple
        loading={isLoading}
        onPress={onPress}
        style={{ flex: 1 }}
        testID="SaveCampaign"
        text={buttonTitle}
      />
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => navigation.goBack()}
        style={{ flex: 1 }}
        testID="Cancel"
        text={t('global.action.cancel')}
      />
    </Screen.ButtonContainer>
  );
}

/**
 * The presence of `campaign` sets the mode: with it the form edits, without it the form creates.
 * The level is needed in both, because the terms can't be worked out from the percentage alone.
 */
function CampaignForm({
  campaign,
  level,
}: {
  campaign?: AffiliateCampaign;
  level: AffiliateLevel;
}) {
  const navigation = useNavigation();

  const onCreate = async (terms: AffiliateCampaignTerms) => {
    // Captured before the request, so an attempt that fails is counted too.
    affiliateCaptureNewCampaignCreate();
    const created = await mutationExecute(affiliateCreateCampaignMutation(), terms);
    // `createdShow` reads `duration` and `isAnonymous` from this record, so the terms just sent
    // are handed over along with the answer.
    return recordFill<AffiliateCampaign>(created, terms);
  };
  const onEdit = async (campaignId: string, terms: Partial<AffiliateCampaignTerms>) => {
    // The id is written after the spread, so nothing in `terms` can replace it.
    await mutationExecute(affiliateEditCampaignMutation(), { ...terms, campaign: campaignId });
    toastSuccessShow(t('affiliate.campaign.saved'));
    // Undefined tells `onDone` that nothing was created, and it goes back instead of opening the
    // success modal.
    return undefined;
  };
  // However the modal is closed, the filled form doesn't stay.
  const createdShow = async (created: AffiliateCampaign) => {
    // Without an id there are no details to open, so a toast and a step back take the place of the
    // modal.
    if (!created.externalId) {
      toastSuccessShow(t('affiliate.campaign.created'));
      return navigation.goBack();
    }
    await modalShow(AffiliateCampaignSuccessModal, {
      campaignDetails: created,
      duration: getAffiliateDurationText(created.duration) ?? FORMAT_MISSING,
      shareData: !created.isAnonymous,
    });
    // `replace` puts the details where the form was, so going back from them can't lead to a
    // second submit of the same entries.
    navigation.replace('AffiliateCampaignDetails', { campaignId: created.externalId });
  };

  // Called with no campaign, it gives the start of a new one: '3M', an empty name, a discount
  // share of 0.1 turned into percent, and sharing switched on, since `!undefined` is true. An
  // existing record that lacks one of these fields gets the same defaults.
  const valuesOf = (now?: AffiliateCampaign) => ({
    duration: now?.duration ?? '3M',
    name: now?.name ?? '',
    shareData: !now?.isAnonymous,
    userPercent: percentFromShare(now?.discount ?? '0.1'),
  });
  // Sharing is the opposite of `isAnonymous`, so the flag is turned here and turned back in
  // `valuesOf`; the two have to change together. The percentage becomes a bonus and a discount
  // that depend on the level.
  const termsOf = ({ duration, name, shareData, userPercent }: ReturnType<typeof valuesOf>) => ({
    ...campaignSplit(level, userPercent),
    duration,
    isAnonymous: !shareData,
    name,
  });
  // Without a campaign `edits` is undefined and the form starts from the defaults. With one, the
  // form gets the record, a way to read it through the details query, and `valuesOf` to map it to
  // fields.
  const form = useForm({
    defaultValues: valuesOf(),
    edits: campaign && {
      record: campaign,
      read: recordRead(affiliateCampaignDetailsQuery({ campaignId: campaign.externalId })),
      values: valuesOf,
    },
    validators: { onSubmit: campaignNameValidate },
    onSubmit: ({ record, value }): Promise<AffiliateCampaign | undefined> => {
      const terms = termsOf(value);
      if (!campaign) return onCreate(terms);
      // The third argument is the record taken through the same conversion as the form, which
      // gives a baseline for untouched fields. If the record has no duration, for example, the
      // untouched form holds '3M' and so does the baseline, so the two agree although the record
      // itself differs.
      return onEdit(
        campaign.externalId,
        campaignTermsChosen(terms, record, termsOf(valuesOf(record))),
      );
    },
    action: {
      whereToLook: t('affiliate.campaign.whereToLook'),
      leadsTo: 'AffiliateCampaignDetails',
      onDone: (created) => (created ? createdShow(created) : navigation.goBack()),
      onUnknown: navigation.goBack,
    },
  });
  // These three are bound by hand because their controls take a plain value and a callback; the
  // name field binds itself through `form`.
  const userPercent = useFormField({ form, name: 'userPercent' });
  const duration = useFormField({ form, name: 'duration' });
  const shareData = useFormField({ form, name: 'shareData' });
  const { isSubmitting } = useFormState(form);

  return (
    <Screen testID="AffiliateNewCampaign">
      <Screen.Content>
        <Text.Heading style={{ marginBottom: SPACE.l }}>
          {t(campaign ? 'affiliate.campaign.edit' : 'affiliate.campaign.new')}
        </Text.Heading>
        <FormFieldInputSimple
          form={form}
          label={t('affiliate.campaign.name')}
          maxLength={CAMPAIGN_NAME_LENGTH_MAX}
          name="name"
          placeholder={t('affiliate.campaign.namePlaceholder')}
          size="l"
          testID="CampaignName"
        />
        <SplitField level={level} onChange={userPercent.handleChange} value={userPercent.value} />
        <DurationField onChange={duration.handleChange} value={duration.value} />
        <CampaignShareDataRow onValueChange={shareData.handleChange} value={shareData.value} />
      </Screen.Content>
      <AffiliateCampaignNewActions
        buttonTitle={t(campaign ? 'global.action.save' : 'affiliate.campaign.create')}
        isLoading={isSubmitting}
        onPress={() => form.handleSubmit()}
      />
    </Screen>
  );
}

function CampaignEditForm({ campaignId, level }: { campaignId: string; level: AffiliateLevel }) {
  const query = useQuery(affiliateCampaignDetailsQuery({ campaignId }));
  // The form mounts only with a loaded campaign, so its mode is settled from its first render.
  if (!query.data) return <AffiliateScreenAbsent query={query} />;
  return <CampaignForm campaign={query.data} level={level} />;
}

/** Creates a campaign, or edits one that nobody has joined. */
export function AffiliateNewCampaignScreen() {
  const campaignId = useRoute<'AffiliateNewCampaign'>().params?.campaignId;
  const profile = useQuery(affiliateProfileQuery());
  // Whose level isn't known has the first at least; the exchange judges.
  const isUnknown = profile.data && !profile.data.level;
  // The list of levels is needed only when a loaded profile names no level. Otherwise the query is
  // skipped by its config, since the hook itself has to be called on each render.
  const levels = useQuery(isUnknown ? affiliateLevelsQuery() : queryConfigSkip());
  // The profile's own level wins over the first of the list. An empty list leaves this undefined,
  // and no form is shown.
  const level = profile.data?.level ?? levels.data?.[0];
  // The absent state follows the query being waited for: the profile first, then the levels if the
  // profile has none. The form needs a level, and a route without a campaign id leads to creating.
  return (
    <AffiliateGate>
      {!level && <AffiliateScreenAbsent query={isUnknown ? levels : profile} />}
      {level &&
        (campaignId ? (
          <CampaignEditForm campaignId={campaignId} level={level} />
        ) : (
          <CampaignForm level={level} />
        ))}
    </AffiliateGate>
  );
}
