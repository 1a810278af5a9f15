/*
 * Shows the user's alias, or the nickname where there is no alias, though a press hands over the
 * nickname either way.
 */
import { useUser } from '#/shared/api/core/session/useUser';
import { Pressable, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type HomeAccountNameProps = { onPress?: (nickname: string) => unknown };

export function HomeAccountName({ onPress }: HomeAccountNameProps) {
  const user = useUser().data;
  const name = user?.alias ?? user?.nickname;
  // Covers a user who is still being read, as well as one with neither name.
  if (!name) return null;
  return (
    <Pressable
      accessibilityLabel={t('home.nicknameCopy', { name })}
      disabled={!onPress}
      onPress={() => onPress?.(user?.nickname ?? '')}
      style={{ flexShrink: 1 }}
    >
      <Text color="accentWhite" font="InterMedium" numberOfLines={1} variant="body-l">
        {name}
      </Text>
    </Pressable>
  );
}
