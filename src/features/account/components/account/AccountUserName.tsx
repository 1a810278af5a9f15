import { View } from 'react-native';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { SPACE, Styles, Text } from '#/shared/designSystem';
import { AccountAvatar } from './AccountAvatar';

/** Whose account it is. */
export function AccountUserName({ user }: { user: ApiUser }) {
  const name = user.alias ?? user.nickname;
  return (
    <View style={styles.header} testID="AccountUserName">
      <AccountAvatar size={48} />
      <View style={styles.texts}>
        <Text accessibilityRole="header" numberOfLines={1} variant="h4">
          {name || user.email}
        </Text>
        {name && <Text numberOfLines={1}>{user.email}</Text>}
      </View>
    </View>
  );
}

const styles = Styles.create({
  header: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  texts: { flex: 1 },
});
