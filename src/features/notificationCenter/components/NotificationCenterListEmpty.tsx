/*
 * Centres a heading and a subtitle below EmptyNotificationsList. flexGrow lets the block take its
 * parent's free height, without which there would be no room to centre in; the header role lets
 * screen readers announce the title as a heading.
 */
import { View } from 'react-native';
import { Text } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { EmptyNotificationsList } from './EmptyNotificationsList';

export function NotificationCenterListEmpty() {
  const { t } = useTranslation();
  return (
    <View style={{ flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 16 }}>
      <EmptyNotificationsList />
      <Text accessibilityRole="header" variant="h2" style={{ marginTop: 24, textAlign: 'center' }}>
        {t('notificationCenter.main.empty.title')}
      </Text>
      <Text variant="body-l" style={{ marginTop: 8, textAlign: 'center' }}>
        {t('notificationCenter.main.empty.subTitle')}
      </Text>
    </View>
  );
}
