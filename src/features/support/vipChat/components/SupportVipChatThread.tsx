/*
 * Renders one conversation as a list of timeline rows and keeps the scroll position, read tracking
 * and paging in step with it. Rows are derived from `conversation` on every render, so this
 * component holds no messages of its own; page loads and reopening go through `client`, and their
 * results come back as a new `conversation`. The list reports view changes by row index, which are
 * mapped back to message seqs for the client. Jumping to the newest message may first need a
 * reload, so the scroll is split between the press handler and a later layout effect.
 */
import { useIsFocused } from '@react-navigation/native';
import ArrowDown from 'lucide-react-native/icons/arrow-down';
import {
  type Ref,
  type RefObject,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { View } from 'react-native';
import { useIsPinActive } from '#/features/security/utils/pin/useIsPinActive';
import type { UserChatClient } from '#/features/support/chat/createUserChatClient';
import type { ConversationState } from '#/features/support/chat/state/ConversationState';
import {
  buildTimelineRows,
  countNewBelow,
  messageStatusOf,
  type TimelineRow,
} from '#/features/support/chat/view/timeline';
import { useAppState } from '#/platform/useAppState';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonRetry,
  Counter,
  Icon,
  Loader,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  ThreadList,
  type ThreadListHandle,
  TOUCH_AREA_MIN,
  toastErrorShow,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { supportVipChatRetryMutation } from '../core/vipChatRequests';
import { SupportVipChatThreadRow, SupportVipChatTyping } from './threadRows';

/**
 * Gives null for a missing row as well as for a row kind that has no `seq` field, so callers need
 * one check for both.
 */
function seqOf(row: TimelineRow | undefined): bigint | null {
  return row && 'seq' in row ? row.seq : null;
}

function keyOf({ key }: TimelineRow): string {
  return key;
}

/**
 * `setHours` returns the timestamp of local midnight, so 09:15 and 23:40 on one local day give the
 * same number.
 */
function dayKey(milliseconds: number): number {
  return new Date(milliseconds).setHours(0, 0, 0, 0);
}

/**
 * `useState` takes its initial value on the first render, so the unread boundary belongs to the
 * conversation the component was mounted with. It is null when nothing was unread then.
 */
function useRows(conversation: ConversationState, selfActorId: string): TimelineRow[] {
  const { messages, myCursor, peerCursor, unread } = conversation;
  // Where the user had stopped reading: it stays while they read on.
  const [unreadBoundarySeq] = useState(unread > 0 ? myCursor.lastReadSeq : null);
  const peerRead = peerCursor.lastReadSeq;
  // Day rows are filtered out here, before the list sees them. Indexes reported by the list
  // therefore refer to this filtered array and have to be looked up in it.
  return buildTimelineRows(messages, {
    dayKey,
    selfActorId,
    selfActorType: 'user',
    // Statuses depend on the peer's read position, so own messages are judged anew when that
    // cursor moves.
    statusOf: (record) => messageStatusOf(record, peerRead),
    unreadBoundarySeq,
  }).filter(({ kind }) => kind !== 'day');
}

/** Tells the client what the user can see. Gives the function that tells it again. */
function useReading(
  client: UserChatClient,
  id: string,
  rows: TimelineRow[],
  list: RefObject<ThreadListHandle | null>,
): () => void {
  const isFocused = useIsFocused();
  // The conversation does not count as visible under the PIN screen, even if its own screen still
  // has focus.
  const conversationVisible = !useIsPinActive() && isFocused;
  const appVisible = useAppState().appState === 'active';
  const report = () => {
    // Turns list indexes into seqs. Rows without a seq are dropped: if indexes 4 and 5 are visible
    // and row 4 has none, one entry is sent, for row 5. Before the list is mounted there is no
    // handle, and an empty list is reported.
    const visible = list.current?.visibleRowsGet().flatMap(({ fraction, index }) => {
      const seq = seqOf(rows[index]);
      return seq === null ? [] : { seq, visibleFraction: fraction };
    });
    client.observeVisibleRows(id, visible ?? []);
  };
  // An effect event sees the latest `rows` without being a dependency. With plain `report`, the
  // effect below would have to rerun whenever the rows change.
  const reportNow = useEffectEvent(report);
  useEffect(() => {
    // The signals are set before the rows are reported, so the client already knows the new
    // visibility when the report arrives.
    client.setReadSignals(id, { appVisible, conversationVisible, windowFocused: appVisible });
    reportNow();
  }, [appVisible, client, conversationVisible, id]);
  // Kept apart from the effect above, so tracking is dropped on unmount or a change of
  // conversation, but not when the app merely goes to the background.
  useEffect(() => () => client.forgetReadTracking(id), [client, id]);
  return report;
}

/** One end of the loaded messages. After a failure only the user asks again. */
function usePaging(hasMore: boolean, isLoading: boolean, pageLoad: () => Promise<void>) {
  const styles = useStyles(sheet);
  const [isFailed, setIsFailed] = useState(false);
  // Clearing the failure first swaps the retry button for the loader. It also serves as the retry
  // handler.
  const load = () => {
    setIsFailed(false);
    pageLoad().catch(() => setIsFailed(true));
  };
  // `onReached` is undefined while a page is loading or after a failure. Otherwise staying at the
  // edge could start a second load, or repeat a failing one without end. `edge` is false when
  // there is nothing more to load.
  return {
    edge: hasMore && (
      <View style={styles.edge}>
        {isFailed ? <ButtonRetry onPress={load} size="s" /> : <Loader size={20} />}
      </View>
    ),
    onReached: hasMore && !isLoading && !isFailed ? load : undefined,
  };
}

/**
 * The count goes into the spoken label too: with 3 new messages it reads as the label followed by
 * ": 3", with none as the label alone.
 */
function ToNewestButton({ count, onPress }: { count: number; onPress: () => unknown }) {
  const styles = useStyles(sheet);
  const label = t('vipChat.conversation.toNewest');
  return (
    <Pressable
      accessibilityLabel={count > 0 ? `${label}: ${count}` : label}
      onPress={onPress}
      style={styles.toNewest}
      testID="SupportVipChatToNewest"
    >
      <Icon Icon={ArrowDown} size={20} />
      {count > 0 && (
        <View style={styles.count}>
          <Counter count={count} maxDigits={2} />
        </View>
      )}
    </Pressable>
  );
}

/**
 * Lets the parent trigger the same jump as the button does. Failures are handled inside, so the
 * result need not be awaited.
 */
export type SupportVipChatThreadHandle = { toNewest: () => unknown };

type ThreadProps = {
  client: UserChatClient;
  conversation: ConversationState;
  selfActorId: string;
  /** The search text to mark. */
  highlight?: string;
  /** The message to open at; without one, the first that is unread. */
  target: bigint | null;
  ref: Ref<SupportVipChatThreadHandle>;
};

export function SupportVipChatThread(props: ThreadProps) {
  const { client, conversation, highlight, ref, selfActorId, target } = props;
  const { hasMoreNewer, hasMoreOlder, id, loadingNewer, loadingOlder } = conversation;
  const styles = useStyles(sheet);
  const list = useRef<ThreadListHandle>(null);
  // Starts as true, so the button does not flash up before the list has reported its first view.
  const [atBottom, setAtBottom] = useState(true);
  const rows = useRows(conversation, selfActorId);
  const readingReport = useReading(client, id, rows, list);
  // A null oldest seq means no page is loaded yet, so there is no point from which to page back.
  const hasWindow = conversation.oldestLoadedSeq !== null;
  const older = usePaging(hasMoreOlder && hasWindow, loadingOlder, () => client.loadOlder(id));
  const newer = usePaging(hasMoreNewer, loadingNewer, () => client.loadNewer(id));

  // Stays undefined until the wanted row exists, for example until the row with seq 120n is loaded
  // for target 120n. Without a target it is the unread divider, and with no such row no opening
  // scroll happens.
  const openingKey = rows.find((row) =>
    target === null ? row.kind === 'unread' : seqOf(row) === target,
  )?.key;
  // Remembers the row already scrolled to. Without it, a rerun of the effect for the same row
  // would pull the user back there.
  const shownKey = useRef<string>(undefined);
  useLayoutEffect(() => {
    if (!openingKey || openingKey === shownKey.current) return;
    shownKey.current = openingKey;
    // The opening jump to the unread divider is instant, while a jump to a chosen message is
    // animated.
    list.current?.scrollToRow(openingKey, { animated: target !== null });
  }, [openingKey, target]);

  // Set between the request for the newest page and the scroll to its end. A ref is enough, since
  // nothing rendered depends on it.
  const isReturning = useRef(false);
  const toNewest = async () => {
    // With the newest page loaded, scrolling is all that is needed. Otherwise the conversation is
    // opened again, and the layout effect below scrolls once the newest rows are in place.
    if (!hasMoreNewer) return list.current?.scrollToEnd();
    isReturning.current = true;
    await client.openConversation(id).catch(() => {
      // If the flag stayed set after a failure, reaching the newest page later by ordinary paging
      // would cause an unexpected jump to the end.
      isReturning.current = false;
      toastErrorShow(t('vipChat.v2.conversation.error.title'));
    });
  };
  // Runs when `hasMoreNewer` changes and scrolls only if `toNewest` asked for it. Normal paging
  // that arrives at the newest page leaves the position alone.
  useLayoutEffect(() => {
    if (hasMoreNewer || !isReturning.current) return;
    isReturning.current = false;
    list.current?.scrollToEnd();
  }, [hasMoreNewer]);
  // Has no dependency list, so the handle is renewed on every render and its `toNewest` sees the
  // current `hasMoreNewer`.
  useImperativeHandle(ref, () => ({ toNewest }));

  // The rejection ends here in a toast, so rows can call this without handling errors.
  const retry = (clientMsgId: string) =>
    mutationExecute(supportVipChatRetryMutation(), { clientMsgId, conversationId: id }).catch(() =>
      toastErrorShow(t('vipChat.conversation.composer.error')),
    );
  const seen = { conversationId: id, seq: conversation.myCursor.lastReadSeq };
  // Away from the newest page, new messages have no rows to count.
  const newBelow = hasMoreNewer
    ? conversation.unread
    : countNewBelow({ atBottom, conversationId: id, rows, seen });

  return (
    <View style={styles.thread}>
      <ThreadList
        contentStyle={styles.rows}
        data={rows}
        footer={newer.edge || (conversation.peerTyping && <SupportVipChatTyping />)}
        hasNewer={hasMoreNewer}
        header={older.edge}
        keyExtractor={keyOf}
        onEndReached={newer.onReached}
        onStartReached={older.onReached}
        onViewChange={(isAtEnd) => {
          // One event serves both uses: the end flag shows or hides the button, and the same view
          // change sends a new read report.
          setAtBottom(isAtEnd);
          readingReport();
        }}
        ref={list}
        renderItem={({ item }) => (
          <SupportVipChatThreadRow highlight={highlight} onRetry={retry} row={item} />
        )}
        testID="SupportVipChatThread"
      />
      {!atBottom && <ToNewestButton count={newBelow} onPress={toNewest} />}
    </View>
  );
}

/**
 * `flexGrow` with `flex-end` keeps a short conversation at the bottom of the screen. The count
 * sits 12 above the top of its button, overlapping its edge.
 */
const sheet = Styles.create(({ theme: { color, shadow } }) => ({
  count: { position: 'absolute', top: -12 },
  edge: { alignItems: 'center', height: 56, justifyContent: 'center' },
  rows: {
    flexGrow: 1,
    justifyContent: 'flex-end',
    paddingBottom: SPACE.m,
  },
  thread: { flex: 1 },
  toNewest: {
    ...shadow.m,
    alignItems: 'center',
    backgroundColor: color.bgLayer1,
    borderColor: color.border,
    borderRadius: RADIUS.pill,
    borderWidth: 1,
    bottom: SPACE.m,
    height: TOUCH_AREA_MIN,
    justifyContent: 'center',
    position: 'absolute',
    right: 0,
    width: TOUCH_AREA_MIN,
  },
}));
