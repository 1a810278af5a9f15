/*
 * Shows one message as a row that can be pressed and, once it is read, swiped to reveal an action
 * that marks it unread. Both ways send the message's id through notificationCenterMark, and the
 * cell keeps no read state of its own: it draws what its prop says. Navigation leaves the cell as
 * a deeplink event on the event bus.
 */
import MailOpen from 'lucide-react-native/icons/mail';
import { View } from 'react-native';
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import { Icon, Pressable, Text, useTheme } from '#/shared/designSystem';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { t } from '#/shared/localization/t';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import type { NotificationCenterMessage } from '../core/NotificationCenterMessage';
import { notificationCenterMark } from '../core/notificationCenterMarkAllRead';

export function NotificationCenterListCellUnreadAction({ onPress }: { onPress: () => void }) {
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

/** A press opens what the message tells of and marks it as read; a swipe offers to undo the mark. */
export function NotificationCenterListCell({ message }: { message: NotificationCenterMessage }) {
  const { color } = useTheme();
  // A message without isReaded counts as unread, as it does in the unread counter.
  const { id, title, text, date, isReaded = false, route } = message;

  // The mark is not awaited, so the link opens at once; notificationCenterMark catches a failed
  // request itself, which is why its promise can be dropped. A message already read sends no
  // request, and one without a route is only marked.
  const open = () => {
    if (!isReaded) void notificationCenterMark([id], true);
    if (route) eventBusEmit('deeplink', [route]);
  };

  const unreadAction = (_progress: unknown, _offset: unknown, row: SwipeableMethods) => (
    <NotificationCenterListCellUnreadAction
      onPress={() => {
        // The row closes before the mark is sent, because the message then becomes unread and
        // swiping is enabled for read messages only.
        row.close();
        void notificationCenterMark([id], false);
      }}
    />
  );

  // The press is disabled for a read message without a route, since open would have nothing to do.
  // The dot turns transparent instead of being removed, so the text does not shift when the mark
  // changes.
  return (
    <Swipeable enabled={isReaded} overshootRight={false} renderRightActions={unreadAction}>
      <Pressable
        disabled={isReaded && !route}
        onPress={open}
        style={{ backgroundColor: color.bg, flexDirection: 'row', gap: 12, paddingVertical: 16 }}
        testID={`NotificationCenter/message/${id}`}
      >
        <View
          style={{
            backgroundColor: isReaded ? 'transparent' : color.accentBlue,
            borderRadius: 4,
            height: 8,
            marginTop: 8,
            width: 8,
          }}
        />
        <View style={{ flex: 1, gap: 4 }}>
          <View style={{ flexDirection: 'row', gap: 12, justifyContent: 'space-between' }}>
            <Text color="textHead" variant="body-l" style={{ flexShrink: 1 }}>
              {title}
            </Text>
            <Text variant="body-s" style={{ marginTop: 3 }}>
              {dateFormatWithMask(date, { mask: 'HH:mm' })}
            </Text>
          </View>
          <Text variant="body">{text}</Text>
        </View>
      </Pressable>
    </Swipeable>
  );
}
