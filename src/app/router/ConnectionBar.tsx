import { View } from 'react-native';
import { useStore } from 'zustand';
import { connectionLossStore } from '#/shared/api/core/maintenance/connectionLossStore';
import { Styles, Text, useStyles } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Stays under every screen while the exchange is out of reach: what they show stands still. */
export function ConnectionBar() {
  const { t } = useTranslation();
  const styles = useStyles(sheet);
  const isLost = useStore(connectionLossStore, (state) => state.isLost);
  if (!isLost) return null;
  return (
    <View style={styles.bar} testID="ConnectionBar">
      <Text color="accentWhite" numberOfLines={1} style={styles.text} variant="body-s">
        {t('toast.message.internet.connection.lost')}
      </Text>
    </View>
  );
}

const sheet = Styles.create(({ insets: { safeArea }, theme: { color } }) => ({
  bar: {
    backgroundColor: color.accentRed,
    paddingBottom: 4 + safeArea.bottom,
    paddingHorizontal: 16,
    paddingTop: 4,
  },
  text: { textAlign: 'center' },
}));
