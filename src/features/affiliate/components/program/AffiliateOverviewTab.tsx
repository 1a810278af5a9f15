/*
 * Builds the overview tab: a profile section with payouts and two tiles, the affiliate details
 * below it, and an invite button under the scrolling content. The tab loads the profile and hands
 * it down, while the invite button works from its own campaign query. The profile row, the tiles
 * and the invite button are each wrapped in an onboarding view, so the tour can point at them by
 * step.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { Ref } from 'react';
import { type ScrollView, View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonInfo,
  ButtonSimple,
  Icon,
  LoadAbsent,
  modalPresent,
  Pressable,
  RADIUS,
  Screen,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { FORMAT_MISSING, formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { AffiliateTab } from '../../core/affiliateEnums';
import { AffiliateTabsOnboardingStep as Step } from '../../core/affiliateOnboarding';
import { affiliatePrimaryCampaignQuery } from '../../core/api/affiliateCampaigns';
import { type AffiliateProfile, affiliateProfileQuery } from '../../core/api/affiliateProfile';
import { shareFormat, useWorthFormat } from '../../utils/affiliateFormat';
import { affiliateCaptureOverviewProfile } from '../../utils/analytics/affiliateCapture';
import { AffiliateAvatar, AffiliateUserName, LevelBadge } from '../AffiliateAvatar';
import { AffiliateTabsOnboardingView } from '../affiliateTours';
import { AffiliateInviteUsersModal } from '../campaigns/AffiliateInviteUsersModal';
import { AffiliateInfoModal } from '../GridRowItem';
import { Line } from '../Line';
import { AffiliateDetails } from '../statistics/AffiliateDetails';

/**
 * The step both ties the tile to the onboarding tour and forms its testID, so two tiles can't
 * share one.
 */
type TileProps = { label: string; onPress: () => unknown; step: Step; value: string };

/**
 * A value equal to FORMAT_MISSING is left out altogether, and the tile then shows just its label
 * and the arrow. This is how a profile without a level or a campaign count still gets usable
 * tiles.
 */
function Tile({ label, onPress, step, value }: TileProps) {
  const styles = useStyles(sheet);
  return (
    <AffiliateTabsOnboardingView step={step} style={styles.grow}>
      <Pressable onPress={onPress} style={styles.tile} testID={`Overview/${step}`}>
        <View style={styles.grow}>
          <Text numberOfLines={1} variant="body-s">
            {label}
          </Text>
          {value !== FORMAT_MISSING && <Text variant="h4">{value}</Text>}
        </View>
        <Icon color="textHint" Icon={ChevronRight} size={20} />
      </Pressable>
    </AffiliateTabsOnboardingView>
  );
}

function AffiliateOverviewProfileSection({ profile }: { profile: AffiliateProfile }) {
  const styles = useStyles(sheet);
  const navigation = useNavigation();
  const worthFormat = useWorthFormat();
  // Several of these can be absent, and each is handled on its own: no level drops the badge, and
  // the payouts row disappears only when both earned and nextPayout are missing. With just one of
  // them, its block fills the row.
  const { avatar, campaignCount, earned, level, name, nextPayout, tag } = profile;

  // The press is captured before leaving for the profile screen.
  const profileOpen = () => {
    affiliateCaptureOverviewProfile();
    navigation.navigate('AffiliateProfile');
  };
  // Runs on a press of the info button, which is drawn only when there is a nextPayout. The time
  // is formatted at that moment and put into the description.
  const payoutExplain = () =>
    modalPresent(AffiliateInfoModal, {
      title: t('affiliate.overview.nextPayout'),
      description: t('affiliate.overview.nextPayoutInfo', {
        time: dateFormatSeconds(nextPayout?.at),
      }),
    });

  // The two tiles move in different ways: the bonus one opens the levels screen, while the
  // campaigns one only sets the tab parameter of the current screen.
  return (
    <>
      <AffiliateTabsOnboardingView step={Step.PersonalData}>
        <Pressable onPress={profileOpen} style={styles.tile} testID="AffiliateProfileOpen">
          <AffiliateAvatar avatar={avatar} size={48} />
          <View style={styles.who}>
            <AffiliateUserName name={name} tag={tag} />
            {level && <LevelBadge level={level.position} />}
          </View>
          <Icon color="textHint" Icon={ChevronRight} size={20} />
        </Pressable>
      </AffiliateTabsOnboardingView>
      {(earned || nextPayout) && (
        <Line gap={SPACE.s} style={styles.payouts}>
          {earned && (
            <View style={styles.payout}>
              <Text variant="body-s">{t('affiliate.overview.earned')}</Text>
              <Text adjustsFontSizeToFit numberOfLines={1} testID="Earned" variant="h4">
                {worthFormat(earned)}
              </Text>
            </View>
          )}
          {nextPayout && (
            <View style={styles.payout}>
              <Line gap={SPACE.xs}>
                <Text variant="body-s">{t('affiliate.overview.nextPayout')}</Text>
                <ButtonInfo onPress={payoutExplain} size="xs" testID="NextPayoutInfo" />
              </Line>
              <Text adjustsFontSizeToFit numberOfLines={1} testID="NextPayout" variant="h4">
                {worthFormat(nextPayout.amount)}
              </Text>
            </View>
          )}
        </Line>
      )}
      <Line gap={SPACE.s}>
        <Tile
          label={t('affiliate.overview.maxBonus')}
          onPress={() => navigation.navigate('AffiliateLevels')}
          step={Step.MaxAffiliateBonus}
          value={shareFormat(level?.bonus)}
        />
        <Tile
          label={t('affiliate.program.tab.campaigns')}
          onPress={() => navigation.setParams({ tab: AffiliateTab.Campaigns })}
          step={Step.Campaigns}
          value={formatNumber(campaignCount)}
        />
      </Line>
    </>
  );
}

function AffiliateInviteUsers() {
  // Has the campaign ready for the press.
  useQuery(affiliatePrimaryCampaignQuery());
  // The press asks for the same query that the hook above has already started, so the campaign is
  // usually at hand. The modal opens from onDone, with the campaign that the action returned, so
  // it never opens without one. The void drops the modal's result, as nothing here depends on how
  // it closes.
  const invite = useAction(() => queryEnsure(affiliatePrimaryCampaignQuery()), {
    onDone: (campaign) => void modalPresent(AffiliateInviteUsersModal, { campaign }),
  });
  // The onboarding view wraps just the button, so that step marks the button and not the whole
  // bar.
  return (
    <Screen.ButtonContainer backgroundColor="bgLayer1">
      <AffiliateTabsOnboardingView step={Step.InviteNewUsers}>
        <ButtonSimple
          onPress={() => invite.run()}
          testID="Invite"
          text={t('affiliate.invite.inviteModal.title')}
        />
      </AffiliateTabsOnboardingView>
    </Screen.ButtonContainer>
  );
}

/**
 * The ref goes to the scrolling content, which lets the parent control its scroll position. The
 * invite bar sits outside that content and so doesn't scroll away with it.
 */
export function AffiliateOverviewTab({ scrollViewRef }: { scrollViewRef: Ref<ScrollView> }) {
  // Only the top section waits for the profile. The details below are drawn either way and get an
  // undefined syncedAt until it arrives, and the invite button doesn't depend on it at all.
  const profile = useQuery(affiliateProfileQuery());
  return (
    <Screen>
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }} ref={scrollViewRef} withRefresh>
        <Screen.TopSection style={{ gap: SPACE.s }}>
          {profile.data ? (
            <AffiliateOverviewProfileSection profile={profile.data} />
          ) : (
            <LoadAbsent height={200} query={profile} title={t('affiliate.failed.profile')} />
          )}
        </Screen.TopSection>
        <AffiliateDetails syncedAt={profile.data?.syncedAt} />
      </Screen.Content>
      <AffiliateInviteUsers />
    </Screen>
  );
}

/**
 * In payout, flex: 1 gives both blocks equal halves and minWidth: 0 lets them become narrower than
 * their text. A long amount then shrinks on its single line instead of pushing the other block
 * aside. The tile style is shared by the profile row and both tiles.
 */
const sheet = Styles.create(({ theme }) => ({
  grow: { flex: 1 },
  who: { alignItems: 'flex-start', flex: 1, gap: SPACE.xxs },
  tile: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.m,
    flexDirection: 'row',
    gap: SPACE.m,
    padding: SPACE.m,
  },
  payouts: { paddingVertical: SPACE.s },
  payout: { flex: 1, minWidth: 0, paddingLeft: SPACE.m },
}));
