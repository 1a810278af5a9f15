/*
 * Shows a row of four places for people to send money to, under a header that leads to the full
 * list. The parent loads and filters the chats; here a place becomes a skeleton, a person or a
 * blank, depending on whether the list is there and long enough. A press on a person opens that
 * chat by its id.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useQuickTransferNavigation } from '#/features/products/productNavigation';
import type { QuickTransferChatRecord } from '#/features/quickTransfer/core/quickTransferRecords';
import {
  BaseBone,
  BoneText,
  Pressable,
  Skeleton,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { LiteSection } from '../components/LiteSurfaces';
import { LiteSectionHeaderSmall } from '../components/liteSectionHeaders';

/**
 * Fixed places rather than the list itself, so the row has the same shape while loading and
 * afterwards. A fifth chat isn't shown.
 */
const CELLS = [0, 1, 2, 3];

type LiteMainQuickSendUserCellProps = {
  chat: QuickTransferChatRecord;
  displayName: string;
  onPress: (chat: QuickTransferChatRecord) => void;
  style?: StyleProp<ViewStyle>;
};

/**
 * Draws the first letter on the chat's colour, with the name on one line below. An empty name
 * falls back to an empty initial, so `toUpperCase` still has a string to work on.
 */
function LiteMainQuickSendUserCell(props: LiteMainQuickSendUserCellProps) {
  const { chat, displayName, onPress, style } = props;
  // By code points, so that an emoji stays whole.
  const [initial = ''] = displayName;
  return (
    <Pressable
      onPress={() => onPress(chat)}
      style={[styles.cell, style]}
      testID={`QuickSendUser/${chat.nickname}`}
    >
      <View style={[styles.avatar, { backgroundColor: chat.color }]}>
        <Text color="accentWhite" font="InterMedium" variant="h4">
          {initial.toUpperCase()}
        </Text>
      </View>
      <Text numberOfLines={1} style={styles.name} variant="body-s">
        {displayName}
      </Text>
    </Pressable>
  );
}

/**
 * Uses the same cell and avatar styles as a real person, so nothing jumps when the chats arrive.
 */
function LiteMainQuickSendUserCellSkeleton() {
  return (
    <Skeleton style={styles.cell}>
      <BaseBone style={styles.avatar} />
      <BoneText size="s" style={{ width: 40 }} />
    </Skeleton>
  );
}

/** The people to whom the user sends money, the pinned ones first; nothing while they load. */
export function LiteMainQuickSend({ chats }: { chats: QuickTransferChatRecord[] | undefined }) {
  const navigation = useNavigation();
  return (
    <LiteSection style={{ gap: SPACE.l }} testID="LiteQuickSend">
      <LiteSectionHeaderSmall
        onPress={useQuickTransferNavigation()}
        testID="LiteQuickSendAll"
        title={t('liteMain.quickSend.title')}
      />
      <View style={styles.cells}>
        {CELLS.map((index) => {
          // Undefined means still loading and gives four skeletons; an empty list is an answer and
          // gives none.
          if (!chats) return <LiteMainQuickSendUserCellSkeleton key={index} />;
          const chat = chats[index];
          // Blanks fill up a short list: with two chats, two empty cells follow, and as all share
          // the width equally, the people keep a quarter each instead of spreading over the row.
          // An empty `chatName` also gives way to the nickname.
          return chat ? (
            <LiteMainQuickSendUserCell
              chat={chat}
              displayName={chat.chatName || chat.nickname}
              key={chat.id}
              onPress={({ id }) => navigation.navigate('QuickTransferChat', { id })}
            />
          ) : (
            <View key={index} style={styles.cell} />
          );
        })}
      </View>
    </LiteSection>
  );
}

/**
 * The avatar's radius is half its size of 48, which makes it a circle.
 */
const styles = Styles.create({
  cells: { flexDirection: 'row', gap: SPACE.s },
  cell: { alignItems: 'center', flex: 1, gap: SPACE.s },
  avatar: {
    alignItems: 'center',
    borderRadius: 24,
    height: 48,
    justifyContent: 'center',
    width: 48,
  },
  name: { maxWidth: '100%', textAlign: 'center' },
});
