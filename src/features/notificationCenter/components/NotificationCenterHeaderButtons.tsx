/*
 * Provides the three icon buttons in the header of the notification center. Two of them present a
 * modal and leave the rest to it; the third navigates to another screen. Marking everything as
 * read happens in the confirmation modal defined here, not in the button that opens it.
 */
import CheckCheck from 'lucide-react-native/icons/check-check';
import ListFilter from 'lucide-react-native/icons/list-filter';
import Settings from 'lucide-react-native/icons/settings';
import { View } from 'react-native';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  ModalConfirm,
  type ModalProps,
  modalPresent,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { notificationCenterMarkAllRead } from '../core/notificationCenterMarkAllRead';
import { NotificationCenterNotificationDisplayModal } from './NotificationCenterNotificationDisplayModal';

/** Asks before every message is marked as read, and does it. */
export function NotificationCenterNotificationReadAllModal({ onResolve, onReject }: ModalProps) {
  // The modal resolves only after the marking has finished. If that fails, onResolve isn't
  // reached, and the rejected promise goes back to ModalConfirm, which called this function.
  const confirm = async () => {
    await notificationCenterMarkAllRead();
    onResolve();
  };
  return (
    <ModalConfirm
      confirmText={t('global.modal.confirm')}
      onClose={onReject}
      onConfirm={confirm}
      testID="NotificationCenterNotificationReadAllModal"
      text={t('notificationCenter.readAll.subTitle')}
      title={t('notificationCenter.readAll.title')}
    />
  );
}

/**
 * Changes nothing by itself: closing the modal leaves the messages as they are.
 */
export function NotificationCenterMarkAllReadButton() {
  return (
    <ButtonIcon
      accessibilityLabel={t('notificationCenter.header.markAllRead')}
      Button={ButtonPlainPrimary}
      Icon={CheckCheck}
      onPress={() => modalPresent(NotificationCenterNotificationReadAllModal)}
      testID="NotificationCenter/markAllRead"
    />
  );
}

/**
 * Despite its name it sorts nothing here; it opens the modal with the display options.
 */
export function NotificationCenterSortButton() {
  return (
    <ButtonIcon
      accessibilityLabel={t('notificationCenter.header.sort')}
      Button={ButtonPlainPrimary}
      Icon={ListFilter}
      onPress={() => modalPresent(NotificationCenterNotificationDisplayModal)}
      testID="NotificationCenter/sort"
    />
  );
}

/**
 * Leads to the 'Notifications' route, so it needs the navigation hook where the other two buttons
 * don't.
 */
export function NotificationCenterSettingsButton() {
  const navigation = useNavigation();
  return (
    <ButtonIcon
      accessibilityLabel={t('notificationCenter.header.settings')}
      Button={ButtonPlainPrimary}
      Icon={Settings}
      onPress={() => navigation.navigate('Notifications')}
      testID="NotificationCenter/settings"
    />
  );
}

/**
 * The order here is the order on screen, from left to right.
 */
export function NotificationCenterHeaderButtons() {
  return (
    <View style={{ flexDirection: 'row', gap: 12 }}>
      <NotificationCenterMarkAllReadButton />
      <NotificationCenterSortButton />
      <NotificationCenterSettingsButton />
    </View>
  );
}
