/*
 * Draws the rows of the conversation list and of the search results on one shared frame of avatar,
 * title, time and a line of content. The exported rows differ in what they put on that content
 * line. All data comes through props, and the rows keep no state.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { SearchHit } from '#/features/support/chat/api/search';
import { snippetRuns } from '#/features/support/chat/base/text';
import { Counter, Pressable, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateFromMilliseconds } from '#/shared/time/date';
import { dateIsSameDay } from '#/shared/time/dateAlign';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import { dateNow } from '#/shared/time/dateNow';
import { SupportVipChatMessageStatus } from '../core/vipChatRules';
import {
  SupportVipChatAvatar,
  SupportVipChatMessageStatusIcon,
  SupportVipChatRuns,
} from './SupportVipChatAvatar';

/** As much of a time as tells it from now. */
function timeText(date: Date): string {
  // Both checks use one reading of the clock. With now at 5 March 2025, a time today shows as
  // 14:05, 2 January 2025 as 2 Jan, and 30 December 2024 as 30 Dec 2024.
  const now = dateNow();
  const dayMask = date.getFullYear() === now.getFullYear() ? 'D MMM' : 'D MMM YYYY';
  return dateFormatWithMask(date, { mask: dateIsSameDay(date, now) ? 'HH:mm' : dayMask });
}

type FrameProps = {
  id: string;
  title: string;
  /**
   * Null leaves the time out, and the title then takes the whole line.
   */
  at: Date | null;
  children: ReactNode;
  onPress: () => void;
  testID: string;
};

/**
 * `press` collects what is left of the props, `onPress` and `testID`, and hands it to the
 * pressable.
 */
function RowFrame({ at, children, id, title, ...press }: FrameProps) {
  // `||` also replaces an empty title, which `??` would let through. The avatar receives the same
  // fallback, so it matches the text beside it.
  const shownTitle = title || t('vipChat.conversation.header.untitled');
  return (
    <Pressable {...press} style={styles.row}>
      <SupportVipChatAvatar id={id} size={44} title={shownTitle} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.grows} variant="h5">
            {shownTitle}
          </Text>
          {at && (
            <Text color="textHint" variant="body-s">
              {timeText(at)}
            </Text>
          )}
        </View>
        <View style={styles.line}>{children}</View>
      </View>
    </Pressable>
  );
}

/**
 * Every status except Failed gets the "sending" text. A row that should show neither has to be
 * given a null status.
 */
function SupportVipChatListRowStatus({ status }: { status: SupportVipChatMessageStatus }) {
  const isFailed = status === SupportVipChatMessageStatus.Failed;
  return (
    <View style={styles.status}>
      <SupportVipChatMessageStatusIcon status={status} />
      <Text color={isFailed ? 'conditionError' : 'textHint'} variant="body-s">
        {t(isFailed ? 'vipChat.list.row.notSent' : 'vipChat.conversation.message.status.sending')}
      </Text>
    </View>
  );
}

type ListRowProps = {
  id: string;
  title: string;
  unread: number;
  lastMessageAt: Date | null;
  /**
   * Cut to one line in the row, so its length does not change the row's height.
   */
  preview: string;
  status: SupportVipChatMessageStatus | null;
  onPress: () => void;
};

/**
 * Takes out what belongs to the content line; `id`, `title` and `onPress` pass on to the frame. An
 * unread count above zero both darkens the preview and shows the counter.
 */
export function SupportVipChatListRow({
  lastMessageAt,
  preview,
  status,
  unread,
  ...frame
}: ListRowProps) {
  return (
    <RowFrame {...frame} at={lastMessageAt} testID="SupportVipChatListRow">
      <Text color={unread > 0 ? 'textHead' : 'text'} numberOfLines={1} style={styles.grows}>
        {preview}
      </Text>
      {status && <SupportVipChatListRowStatus status={status} />}
      {unread > 0 && <Counter count={unread} maxDigits={2} testID="SupportVipChatListUnread" />}
    </RowFrame>
  );
}

/**
 * Shows the time of the found message, not of the conversation's latest one. The snippet's runs
 * are nested in one text, so they wrap together and are cut after two lines.
 */
export function SupportVipChatHitRow({ hit, onPress }: { hit: SearchHit; onPress: () => void }) {
  return (
    <RowFrame
      at={dateFromMilliseconds(hit.createdAtMs)}
      id={hit.conversationId}
      onPress={onPress}
      testID="SupportVipChatHit"
      title={hit.conversationTitle}
    >
      <Text numberOfLines={2} style={styles.grows}>
        <SupportVipChatRuns runs={snippetRuns(hit.snippet)} />
      </Text>
    </RowFrame>
  );
}

/**
 * Nothing here depends on the theme, so the sheet is created once without a hook. `grows` takes
 * the spare width, which pushes the time, status and counter to the right edge.
 */
const styles = Styles.create({
  grows: { flex: 1 },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, paddingVertical: SPACE.m },
  status: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  texts: { flex: 1, gap: SPACE.xxs },
});
