/*
 * Builds the small labels that tell something about the other person in a chat: linked, renamed or
 * blocked. The renamed and blocked labels can be pressed and open a modal that explains them,
 * while the linked one is plain. The row at the end picks the labels for a chat from its record,
 * and several can show together.
 */
import Info from 'lucide-react-native/icons/info';
import Link from 'lucide-react-native/icons/link';
import type { ComponentType } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  BadgeCritical,
  BadgeDefault,
  type BadgeMember,
  BadgeSimple,
  BadgeSuccess,
  ModalInfo,
  type ModalProps,
  modalPresent,
  Pressable,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { QuickTransferChatRecord } from '../../core/quickTransferRecords';
import { isTimestampOlderThanTenDays } from '../../utils/quickTransferResolveChatName';

type Styled = { style?: StyleProp<ViewStyle> };

/**
 * There is nothing to confirm here, so closing, which goes through onReject, is the one way out.
 * The same holds for the modal about blocking.
 */
function QuickTransferUserChangedNameModal({ onReject }: ModalProps) {
  return (
    <ModalInfo
      closeText={t('quickTransfer.userChangedName.modal.cancel')}
      onClose={onReject}
      testID="QuickTransferUserChangedNameModal"
      text={t('quickTransfer.modal.userChangedName.text')}
      title={t('quickTransfer.modal.userChangedName.title')}
    />
  );
}

function QuickTransferYouBlockUserModal({ onReject }: ModalProps) {
  return (
    <ModalInfo
      closeText={t('quickTransfer.youBlockUser.modal.cancel')}
      onClose={onReject}
      testID="QuickTransferYouBlockUserModal"
      text={t('quickTransfer.modal.youBlockUser.text')}
      title={t('quickTransfer.modal.youBlockUser.title')}
    />
  );
}

/**
 * Badge sets the look and Sheet is the modal to open. Sheet gets no payload, so it must be able to
 * explain itself without knowing the chat.
 */
type ExplainedProps = Styled & {
  Badge: BadgeMember;
  Sheet: ComponentType<ModalProps>;
  text: string;
};

/**
 * The style goes on the pressable, the outermost view, so that a caller's layout style places the
 * touch area together with the badge inside it.
 */
function ExplainedBadge({ Badge, Sheet, style, text }: ExplainedProps) {
  return (
    <Pressable accessibilityRole="button" onPress={() => void modalPresent(Sheet)} style={style}>
      <BadgeSimple Badge={Badge} IconRight={Info} text={text} />
    </Pressable>
  );
}

function QuickTransferBadgeUserChangedName({ style }: Styled) {
  return (
    <ExplainedBadge
      Badge={BadgeDefault}
      Sheet={QuickTransferUserChangedNameModal}
      style={style}
      text={t('quickTransfer.badge.changedNickname')}
    />
  );
}

function QuickTransferBadgeYouBlockUser({ style }: Styled) {
  return (
    <ExplainedBadge
      Badge={BadgeCritical}
      Sheet={QuickTransferYouBlockUserModal}
      style={style}
      text={t('quickTransfer.badge.youBlockUser')}
    />
  );
}

/**
 * Exported because the chat cell shows this badge alone, outside the row below.
 */
export function QuickTransferLinkedBadge({ style }: Styled) {
  const text = t('quickTransfer.badge.linkedAccount');
  return <BadgeSimple Badge={BadgeSuccess} IconLeft={Link} style={style} text={text} />;
}

/** What the user should know about somebody before paying them, if anything. */
export function QuickTransferChatBadges({ chat }: { chat: QuickTransferChatRecord }) {
  const isRenamed = isTimestampOlderThanTenDays(chat.nicknameChangedAt);
  // Returning null matters because an empty row would still take up its vertical padding. A flag
  // that is undefined counts as not set, so a chat with neither isBlocked nor isLinked gets a row
  // only through isRenamed.
  if (!isRenamed && !chat.isBlocked && !chat.isLinked) return null;
  return (
    <View style={styles.badges}>
      {chat.isLinked && <QuickTransferLinkedBadge />}
      {isRenamed && <QuickTransferBadgeUserChangedName />}
      {chat.isBlocked && <QuickTransferBadgeYouBlockUser />}
    </View>
  );
}

const styles = Styles.create({
  badges: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: SPACE.s,
    justifyContent: 'center',
    paddingVertical: SPACE.s,
  },
});
