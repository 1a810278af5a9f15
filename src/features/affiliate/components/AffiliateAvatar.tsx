/*
 * Draws the pieces that identify an affiliate: the name with its tag, the avatar and the level
 * badge. Each has a fallback for missing data, so callers can pass on what they have without
 * checking it first. The name separator and the avatar host come from the region's settings.
 */
import UserRound from 'lucide-react-native/icons/user-round';
import { Image, View } from 'react-native';
import {
  BadgeCritical,
  BadgeDefault,
  BadgeInfo,
  BadgeNeutral,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  IconFramed,
  Styles,
  Text,
} from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';

const ANONYMOUS = '***';
/**
 * Ordered by level, starting from 1: level 1 takes index 0, `BadgeSuccess`, and level 5 takes
 * index 4, `BadgeNeutral`. Level 0 or 6 falls outside the array and gets `BadgeDefault`.
 */
const LEVEL_BADGES = [BadgeSuccess, BadgeInfo, BadgeWarning, BadgeCritical, BadgeNeutral];

type UserNameProps = { name?: string | null; tag?: string | null; size?: 's' | 'l' };

/** A name and its tag on one line; it is the name that gives way. A large one heads the screen about them. */
export function AffiliateUserName({ name, size = 's', tag }: UserNameProps) {
  const variant = size === 's' ? 'h4' : 'h4-marketing';
  return (
    <View style={styles.name} testID="AffiliateUserName">
      <Text
        accessibilityRole={size === 'l' ? 'header' : undefined}
        numberOfLines={1}
        style={styles.namePart}
        variant={variant}
      >
        {name || ANONYMOUS}
      </Text>
      <Text color="text" style={styles.tagPart} variant={variant}>
        {envRegion().nicknameSeparator}
        {tag || ANONYMOUS}
      </Text>
    </View>
  );
}

export function AffiliateAvatar({ avatar, size }: { avatar?: string; size: number }) {
  // An empty string counts as no avatar too.
  if (!avatar) return <IconFramed Icon={UserRound} size={size} />;
  // Encoded so that a slash or a question mark in the value can't change the shape of the URL.
  const uri = `${envRegion().cdnUrl}/static/img/avatars/${encodeURIComponent(avatar)}.svg`;
  // The corner radius is a quarter of the size, so a 48-point avatar has corners of 12.
  return <Image source={{ uri }} style={{ width: size, height: size, borderRadius: size / 4 }} />;
}

export function LevelBadge({ level }: { level: number }) {
  return (
    <BadgeSimple
      Badge={LEVEL_BADGES[level - 1] ?? BadgeDefault}
      size="l"
      text={`${t('affiliate.profile.levels.table.level')} ${level}`}
    />
  );
}

const styles = Styles.create({
  name: { flexDirection: 'row', maxWidth: '90%' },
  namePart: { flexShrink: 1, lineHeight: 24 },
  tagPart: { flexShrink: 0, lineHeight: 24 },
});
