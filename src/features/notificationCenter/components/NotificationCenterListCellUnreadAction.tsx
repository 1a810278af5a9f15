/*
 * Draws a green button of fixed width, with an icon above a short label, to be revealed beside a
 * swiped row. It keeps no state and sends nothing itself: what a press does is left to onPress.
 */
import MailOpen from 'lucide-react-native/icons/mail';
import { Icon, Pressable, Text, useTheme } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

export function NotificationCenterListCellUnreadAction({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  const { color } = useTheme();
  return (
    <Pressable
      onPress={onPress}
      style={{
        width: 80,
        alignItems: 'center',
        justifyContent: 'center',
        gap: 4,
        backgroundColor: color.accentGreen,
      }}
    >
      <Icon Icon={MailOpen} color="accentWhite" />
      <Text color="accentWhite" variant="body-s" style={{ textAlign: 'center' }}>
        {t('notificationCenter.cell.swipeUnread')}
      </Text>
    </Pressable>
  );
}
