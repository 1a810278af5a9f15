/*
 * Shows one chat as a row with an avatar, a name, a note and its badges. Pressing the row hands
 * the chat to the parent, while a long press or the button at the end opens the menu of chat
 * actions.
 */
import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical';
import Pin from 'lucide-react-native/icons/pin';
import { useRef } from 'react';
import { View } from 'react-native';
import { ButtonIcon, Icon, Pressable, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { QuickTransferChatRecord } from '../../core/quickTransferRecords';
import { quickTransferResolveChatName } from '../../utils/quickTransferResolveChatName';
import { QuickTransferLinkedBadge } from '../chat/badges';
import { quickTransferChatMenuPresent } from '../chat/chatActions';
import { QuickTransferAvatarChart } from '../people';

type Props = {
  chat: QuickTransferChatRecord;
  onPress: (chat: QuickTransferChatRecord) => void;
  /**
   * Takes away both ways to the menu, the long press and the button.
   */
  popoverDisabled?: boolean;
};

export function QuickTransferChatCell({ chat, onPress, popoverDisabled }: Props) {
  // Wraps the menu button, so the popover appears beside it even when a long press on the row
  // opened it.
  const anchor = useRef<View>(null);
  const { color, isBlocked, isLinked, isPinned, nickname } = chat;
  const name = quickTransferResolveChatName(chat);
  // Being blocked comes first. Otherwise the nickname is shown only when the name differs from it:
  // a chat named "Mum" with the nickname "anna7" gets "anna7" below, and one named "anna7" gets
  // false, which renders no second line.
  const note = isBlocked ? t('quickTransfer.chat.blocked') : name !== nickname && nickname;
  // The promise is dropped because the row has nothing to do once the menu is finished.
  const menuOpen = () => void quickTransferChatMenuPresent(chat, anchor);
  return (
    <View style={styles.row} testID={`QuickTransferChatCell-${nickname}`}>
      <Pressable
        accessibilityRole="button"
        onLongPress={popoverDisabled ? undefined : menuOpen}
        onPress={() => onPress(chat)}
        style={[styles.row, styles.face]}
      >
        <QuickTransferAvatarChart color={color} isBlocked={isBlocked} name={name} />
        <View style={styles.names}>
          <Text color="textHead" font="InterMedium" numberOfLines={1} variant="body-l">
            {name}
          </Text>
          {note && (
            <Text color="textHint" numberOfLines={1} variant="body-s">
              {note}
            </Text>
          )}
        </View>
        {isLinked && <QuickTransferLinkedBadge style={styles.badge} />}
        {isPinned && <Icon color="iconSecondary" Icon={Pin} size={16} />}
      </Pressable>
      {!popoverDisabled && (
        <View ref={anchor}>
          <ButtonIcon
            accessibilityLabel={t('quickTransfer.actions.menu', { name })}
            Icon={EllipsisVertical}
            onPress={menuOpen}
            size="m"
            testID="QuickTransferChatMenu"
          />
        </View>
      )}
    </View>
  );
}

const styles = Styles.create({
  badge: { alignSelf: 'center' },
  face: { flex: 1, minHeight: 64 },
  names: { flex: 1 },
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
});
