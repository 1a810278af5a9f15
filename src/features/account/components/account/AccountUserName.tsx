/*
 * Heads the account page with the user's avatar, up to two lines of text and, for B2B accounts, a
 * business badge. The `user` comes in from the caller, while the VIP tier is fetched here and
 * handed to the avatar.
 */
import BriefcaseBusiness from 'lucide-react-native/icons/briefcase-business';
import { View } from 'react-native';
import { AccountUserCategory } from '#/features/kyc/core/kycEnums';
import { vipMembershipSettingsQuery } from '#/features/vipProgram/core/api/vipMembership';
import { useQuery } from '#/shared/api/core/query/useQuery';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { BadgeDefault, BadgeSimple, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AccountAvatar } from './AccountAvatar';

/** Whose account it is. */
export function AccountUserName({ user }: { user: ApiUser }) {
  // Undefined until the query has data, and also without an active membership, so the avatar must
  // cope without a tier.
  const vipTier = useQuery(vipMembershipSettingsQuery()).data?.activeMembership?.tier;
  // With a nickname "Kim" and no alias, "Kim" is the heading and the email stands below; with
  // neither, the email becomes the heading and isn't repeated.
  const name = user.alias ?? user.nickname;
  return (
    <View style={styles.header} testID="AccountUserName">
      <AccountAvatar size={48} vipTier={vipTier} />
      <View style={styles.texts}>
        <Text.Heading numberOfLines={1} variant="h4">
          {name || user.email}
        </Text.Heading>
        {name && <Text numberOfLines={1}>{user.email}</Text>}
      </View>
      {user.category === AccountUserCategory.B2B && (
        <BadgeSimple
          Badge={BadgeDefault}
          IconLeft={BriefcaseBusiness}
          text={t('account.business')}
        />
      )}
    </View>
  );
}

const styles = Styles.create({
  header: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  texts: { flex: 1 },
});
