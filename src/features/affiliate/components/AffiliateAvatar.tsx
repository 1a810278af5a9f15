import type { ReactNode } from 'react';
import { Image, View, type ViewProps } from 'react-native';
import {
  BadgeCritical,
  BadgeDefault,
  BadgeInfo,
  BadgeNeutral,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  ButtonInfo,
  ButtonPlain,
  ModalInfo,
  type ModalProps,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { useTranslation } from '#/shared/localization/useTranslation';

const ANONYMOUS = '***';
const LEVEL_BADGES = [BadgeSuccess, BadgeInfo, BadgeWarning, BadgeCritical, BadgeNeutral];

type UserNameProps = { name?: string | null; tag?: string | null; size?: 's' | 'l' };

/** A name and its tag on one line; it is the name that gives way. */
export function AffiliateUserName({ name, size = 's', tag }: UserNameProps) {
  const styles = useStyles(sheet);
  const variant = size === 's' ? 'h4' : 'h4-marketing';
  return (
    <View style={styles.name} testID="AffiliateUserName">
      <Text numberOfLines={1} style={styles.namePart} variant={variant}>
        {name || ANONYMOUS}
      </Text>
      <Text color="text" style={styles.tagPart} variant={variant}>
        {envRegion().nicknameSeparator}
        {tag || ANONYMOUS}
      </Text>
    </View>
  );
}

export function AffiliateAvatar({ avatar, size }: { avatar: string; size: number }) {
  const uri = `${envRegion().cdnUrl}/static/img/avatars/${encodeURIComponent(avatar)}.svg`;
  return <Image source={{ uri }} style={{ width: size, height: size, borderRadius: size / 4 }} />;
}

export function LevelBadge({ level }: { level: number }) {
  const { t } = useTranslation();
  return (
    <BadgeSimple
      Badge={LEVEL_BADGES[level - 1] ?? BadgeDefault}
      size="l"
      text={`${t('affiliate.profile.levels.table.level')} ${level}`}
    />
  );
}

/** Explains something; it resolves however it is closed. */
export function AffiliateInfoModal({
  onResolve,
  payload,
}: ModalProps<{ title: string; description: string }>) {
  return (
    <ModalInfo
      onClose={onResolve}
      testID="AffiliateInfoModal"
      text={payload.description}
      title={payload.title}
    />
  );
}

type GridRowItemProps = { label: string; value: ReactNode; onInfoPress?: () => unknown };

export function GridRowItem({ label, onInfoPress, value }: GridRowItemProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.cell}>
      <Text adjustsFontSizeToFit numberOfLines={1}>
        {label}
      </Text>
      <Line gap={SPACE.xs}>
        {typeof value === 'string' ? (
          <Text adjustsFontSizeToFit color="textHead" numberOfLines={1} variant="body-l">
            {value}
          </Text>
        ) : (
          value
        )}
        {onInfoPress && (
          <ButtonInfo
            Button={ButtonPlain}
            onPress={onInfoPress}
            size="xs"
            testID={`${label}-Info`}
          />
        )}
      </Line>
    </View>
  );
}

type LineProps = ViewProps & { gap?: number; isSpread?: boolean };

/** Things side by side, level with each other. */
export function Line({ gap = SPACE.m, isSpread, style, ...props }: LineProps) {
  const styles = useStyles(sheet);
  return <View {...props} style={[styles.line, { gap }, isSpread && styles.spread, style]} />;
}

/** Calls attention to the top right corner of its parent. */
export function AttentionDot({ right = 0, top = 0 }) {
  const styles = useStyles(sheet);
  return <View pointerEvents="none" style={[styles.dot, { right, top }]} testID="AttentionDot" />;
}

const sheet = Styles.create(({ theme: { color } }) => ({
  name: { flexDirection: 'row', maxWidth: '90%' },
  namePart: { flexShrink: 1, lineHeight: 24 },
  tagPart: { flexShrink: 0, lineHeight: 24 },
  cell: {
    backgroundColor: color.bgLayer1,
    borderRadius: RADIUS.m,
    flex: 1,
    gap: SPACE.xxs,
    minWidth: 0,
    padding: SPACE.m,
  },
  line: { alignItems: 'center', flexDirection: 'row' },
  spread: { justifyContent: 'space-between' },
  dot: {
    backgroundColor: color.conditionError,
    borderRadius: 3,
    height: 6,
    position: 'absolute',
    width: 6,
  },
}));
