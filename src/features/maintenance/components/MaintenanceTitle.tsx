import { View } from 'react-native';
import { Styles, Text } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { Bullhead } from './Bullhead';

export function MaintenanceTitle() {
  const { t } = useTranslation();
  return (
    <View style={styles.title}>
      <Bullhead />
      <Text accessibilityRole="header" style={styles.text} variant="h3">
        {t('maintenance.title')}
      </Text>
    </View>
  );
}

const styles = Styles.create({
  title: { alignItems: 'center', gap: 32, paddingVertical: 12 },
  text: { textAlign: 'center' },
});
