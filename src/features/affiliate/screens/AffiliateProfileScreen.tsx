/*
 * Shows the affiliate's own profile: avatar and name on top, then the key figures, then the
 * levels. One profile query feeds these parts, each of which gets the same object as a prop. The
 * VIP level is the exception and comes from a query of its own, so it can be missing while the
 * rest is there. Choosing an avatar, the preview and the explanation of the volume open as modals
 * over the screen.
 */
import Eye from 'lucide-react-native/icons/eye';
import Pencil from 'lucide-react-native/icons/pencil';
import { View } from 'react-native';
import { VipProgramLevelSquareIcon } from '#/features/vipProgram/components/VipProgramLevelSquareIcon';
import { vipMembershipSettingsQuery } from '#/features/vipProgram/core/api/vipMembership';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonPlainLink,
  ButtonSimple,
  Icon,
  modalPresent,
  Pressable,
  Screen,
  SPACE,
  Styles,
  Text,
  TooltipProvider,
  useStyles,
  useTooltip,
} from '#/shared/designSystem';
import { FORMAT_MISSING, formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { dayFormat } from '#/shared/time/dateFormat';
import { AffiliateAvatar, AffiliateUserName } from '../components/AffiliateAvatar';
import { AffiliateGate, AffiliateScreenAbsent } from '../components/affiliateStates';
import {
  AffiliatePersonalDetailsOnboardingView,
  useAffiliatePersonalDetailsCopilotInit,
} from '../components/affiliateTours';
import { GridRowItem } from '../components/GridRowItem';
import { Line } from '../components/Line';
import { AffiliateLevels } from '../components/profile/AffiliateLevels';
import {
  AffiliateAvatarModal,
  AffiliateDisplayInfoModal,
  AffiliateTotalTradingVolumeModal,
} from '../components/profile/profileModals';
import { useRaisedHeader } from '../components/useRaisedHeader';
import { type AffiliateProfile, affiliateProfileQuery } from '../core/api/affiliateProfile';
import { shareFormat, useWorthFormat } from '../utils/affiliateFormat';

type ProfileProps = { profile: AffiliateProfile };

/**
 * Depends on nothing from a render, so it lives outside the component and stays the same function
 * throughout.
 */
const affiliateProfileShowPreview = () => modalPresent(AffiliateDisplayInfoModal);

function TopCard({ profile: { avatar, avatars, name, tag } }: ProfileProps) {
  const styles = useStyles(sheet);
  // A missing list and an empty one both count as no choice. The flag governs the press and the
  // pencil together, so the avatar never looks editable when pressing it does nothing.
  const canChoose = !!avatars?.length;
  return (
    <Screen.TopSection>
      <AffiliatePersonalDetailsOnboardingView style={styles.top}>
        <Pressable
          accessibilityLabel={t('affiliate.profile.avatar')}
          disabled={!canChoose}
          onPress={() => modalPresent(AffiliateAvatarModal)}
          testID="EditAvatar"
        >
          <AffiliateAvatar avatar={avatar} size={80} />
          {canChoose && (
            <View style={styles.edit}>
              <Icon Icon={Pencil} size={14} />
            </View>
          )}
        </Pressable>
        <View style={styles.who}>
          <AffiliateUserName name={name} size="l" tag={tag} />
          <ButtonSimple
            Button={ButtonPlainLink}
            IconLeft={Eye}
            onPress={affiliateProfileShowPreview}
            size="s"
            testID="Preview"
            text={t('affiliate.profile.preview')}
          />
        </View>
      </AffiliatePersonalDetailsOnboardingView>
    </Screen.TopSection>
  );
}

/**
 * Has a query of its own, so a slow or failed VIP request affects this one cell and not the whole
 * profile.
 */
function VipLevel() {
  const settings = useQuery(vipMembershipSettingsQuery()).data;
  // Settings without an active membership mean level 0. Missing settings give 0 here as well, but
  // the markup below checks for them and shows the missing sign instead, so that an unknown level
  // is not passed off as 0.
  const level = settings?.activeMembership?.tier ?? 0;
  return (
    <>
      {settings && <VipProgramLevelSquareIcon level={level} size={24} />}
      <Text color="textHead" variant="body-l">
        {settings ? `${t('affiliate.profile.levels.table.level')} ${level}` : FORMAT_MISSING}
      </Text>
    </>
  );
}

/**
 * Three lines of two cells each. Money goes through worthFormat, the count through formatNumber
 * and the bonus through shareFormat, which has to cope with undefined because a profile may have
 * no level.
 */
function Figures({ profile }: ProfileProps) {
  const worthFormat = useWorthFormat();
  return (
    <View style={{ gap: SPACE.s }}>
      <Line gap={SPACE.s}>
        <GridRowItem label={t('affiliate.overview.earned')} value={worthFormat(profile.earned)} />
        <GridRowItem
          label={t('affiliate.profile.volume')}
          onInfoPress={() => modalPresent(AffiliateTotalTradingVolumeModal)}
          value={worthFormat(profile.tradingVolume)}
        />
      </Line>
      <Line gap={SPACE.s}>
        <GridRowItem
          label={t('affiliate.invitedUsers.title')}
          value={formatNumber(profile.invitedCount)}
        />
        <GridRowItem
          label={t('affiliate.overview.maxBonus')}
          value={shareFormat(profile.level?.bonus)}
        />
      </Line>
      <Line gap={SPACE.s}>
        <GridRowItem label={t('affiliate.profile.since')} value={dayFormat(profile.createdAt)} />
        <GridRowItem label={t('affiliate.profile.vip')} value={<VipLevel />} />
      </Line>
    </View>
  );
}

/**
 * Mounted only with a loaded profile, so the tour that is set up here has real content to point
 * at.
 */
function Profile({ profile }: ProfileProps) {
  // One ref serves both sides: the provider below fills it, and the tour hook uses it to reach the
  // tooltips. They must be given the same one.
  const tooltip = useTooltip();
  useRaisedHeader();
  useAffiliatePersonalDetailsCopilotInit(tooltip);
  return (
    <TooltipProvider ref={tooltip}>
      <Screen testID="AffiliateProfile">
        <Screen.Content contentContainerStyle={{ gap: SPACE.l }} withRefresh>
          <TopCard profile={profile} />
          <Figures profile={profile} />
          <AffiliateLevels profile={profile} />
        </Screen.Content>
      </Screen>
    </TooltipProvider>
  );
}

/** Who the affiliate is, what they have achieved, and how far the next level is. */
export function AffiliateProfileScreen() {
  // Only the data is checked, not the error. A profile that is still held after a failed refresh
  // stays on the screen, and the absent state is for when there is none at all.
  const query = useQuery(affiliateProfileQuery());
  return (
    <AffiliateGate>
      {query.data ? <Profile profile={query.data} /> : <AffiliateScreenAbsent query={query} />}
    </AffiliateGate>
  );
}

/**
 * The pencil's badge is 30 by 30 with a radius of 15, which makes it a circle. It is placed
 * against the avatar's Pressable, and the offsets of -4 let it stick out past the bottom right
 * corner. Changing its size means changing the radius with it.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  top: { alignItems: 'center', flexDirection: 'row', gap: SPACE.l },
  who: { alignItems: 'flex-start', flex: 1, gap: SPACE.s },
  edit: {
    alignItems: 'center',
    backgroundColor: color.bgLayer3,
    borderColor: color.bgLayer1,
    borderRadius: 15,
    borderWidth: 2,
    bottom: -4,
    height: 30,
    justifyContent: 'center',
    position: 'absolute',
    right: -4,
    width: 30,
  },
}));
