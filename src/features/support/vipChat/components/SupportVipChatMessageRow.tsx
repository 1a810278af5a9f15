/*
 * Draws one message of a VIP conversation: a bubble with an optional file, text and link blocks,
 * and a line with time or status. `describeMessage` splits the record into these parts, and the
 * row adds the gestures around them. Links and files open on press through handlers of their own,
 * a failed message is sent again by pressing the row, and a long press opens the copy menu. One
 * style sheet at the end serves all the pieces.
 */
import ArrowUpRight from 'lucide-react-native/icons/arrow-up-right';
import Copy from 'lucide-react-native/icons/copy';
import FileText from 'lucide-react-native/icons/file-text';
import { type ReactNode, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { highlight as highlightRuns } from '#/features/support/chat/base/text';
import {
  describeMessage,
  type FileInfo,
  type MessageSegment,
} from '#/features/support/chat/view/message';
import type { TimelineMessageRow } from '#/features/support/chat/view/timeline';
import { millisecondsOf } from '#/features/support/chat/wire/vocabulary';
import { browserOpen } from '#/platform/browserOpen';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import {
  clipboardWrite,
  Icon,
  Pressable,
  popoverPresent,
  RADIUS,
  Row,
  SPACE,
  Styles,
  Text,
  TOUCH_AREA_MIN,
  toastErrorShow,
  useStyles,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { LINKING_PREFIX } from '#/shared/navigation/links/linkingSplitPrefix';
import { dateFromMilliseconds } from '#/shared/time/date';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import { supportVipChatLinkOpen } from '../core/vipChatLinkOpen';
import {
  SupportVipChatMessageStatus as Status,
  supportVipChatMessageBlocks,
} from '../core/vipChatRules';
import { supportVipChatClientQuery } from '../core/vipChatState';
import { SupportVipChatMessageStatusIcon, SupportVipChatRuns } from './SupportVipChatAvatar';

type BubbleProps = { children: ReactNode; isOwn: boolean; style?: StyleProp<ViewStyle> };

export function SupportVipChatBubble({ children, isOwn, style }: BubbleProps) {
  const styles = useStyles(sheet);
  // The caller's `style` comes last and so wins over the side's look.
  return <View style={[styles.bubble, isOwn ? styles.own : styles.peer, style]}>{children}</View>;
}

/**
 * Without a search text the string is drawn as it is; the splitting into runs is done only when
 * there is something to mark.
 */
function SupportVipChatMessageText({ highlight, text }: { highlight?: string; text: string }) {
  return (
    <Text color="textHead" testID="SupportVipChatMessageText" variant="body-s">
      {highlight ? <SupportVipChatRuns runs={highlightRuns(text, highlight)} /> : text}
    </Text>
  );
}

/**
 * The card doesn't know how links open: it hands its `url` back to `onPress`.
 */
type LinkCardProps = {
  label: string;
  siteName: string;
  url: string;
  onPress: (url: string) => void;
};

function SupportVipChatLinkCard({ label, onPress, siteName, url }: LinkCardProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="link"
      onPress={() => onPress(url)}
      style={styles.card}
      testID="SupportVipChatLinkCard"
    >
      <Text color="textHint" numberOfLines={1} variant="body-s">
        {siteName}
      </Text>
      <View style={styles.link}>
        <Text color="link" numberOfLines={2} style={styles.label} variant="body-s">
          {label}
        </Text>
        <Icon color="link" Icon={ArrowUpRight} size={12} />
      </View>
    </Pressable>
  );
}

function Block({ block, highlight }: { block: MessageSegment; highlight?: string }) {
  if (block.kind === 'text') {
    // Trimmed before the search text is marked, so the runs are cut from the same string that is
    // shown.
    return <SupportVipChatMessageText highlight={highlight} text={block.value.trim()} />;
  }
  const { card, host, label, url } = block;
  // A link into the app itself has no site worth naming, so it gets a translated label. For others
  // the card's site name is used, and `||` falls back to the host when that name is missing or
  // empty.
  const isInApp = url.startsWith(LINKING_PREFIX);
  return (
    <SupportVipChatLinkCard
      label={label}
      onPress={supportVipChatLinkOpen}
      siteName={isInApp ? t('vipChat.conversation.message.appLink') : card?.siteName || host}
      url={url}
    />
  );
}

/**
 * The address is requested at the moment of the press and isn't kept, so each press asks the
 * client for a new one. Rejects if the client or the address can't be had; the file card turns
 * that into a toast.
 */
async function attachmentOpen(attachmentId: string): Promise<void> {
  const client = await queryEnsure(supportVipChatClientQuery());
  browserOpen(await client.createAttachmentUrl(attachmentId));
}

function FileCard({ file: { attachmentId, name, sizeBytes } }: { file: FileInfo }) {
  const styles = useStyles(sheet);
  // Counted in thousands of bytes and rounded up, so a file of 1 byte shows as 1 kilobyte and not
  // 0. From 1000 on, megabytes with one decimal are shown: 1,234,567 bytes give 1235, then
  // `Math.round(12.35) / 10`, which is 1.2. A file of 999,001 bytes rounds up to 1000 and already
  // shows as 1 megabyte.
  const kilobytes = Math.ceil(sizeBytes / 1000);
  // Catches here because the press handler's promise has nobody waiting for it.
  const open = (id: string) =>
    attachmentOpen(id).catch(() => toastErrorShow(t('vipChat.conversation.file.failed')));
  // Without an `attachmentId` there is nothing to ask an address for, so the card shows name and
  // size but can't be pressed.
  return (
    <Pressable
      accessibilityRole="link"
      onPress={attachmentId ? () => open(attachmentId) : null}
      style={styles.file}
      testID="SupportVipChatFile"
    >
      <Icon color="link" Icon={FileText} size={28} />
      <View style={styles.shrinks}>
        <Text color="textHead" font="InterSemiBold" numberOfLines={2} variant="body-s">
          {name}
        </Text>
        <Text color="textHint" variant="body-s">
          {kilobytes < 1000
            ? t('vipChat.conversation.file.kilobytes', { size: formatNumber(kilobytes) })
            : t('vipChat.conversation.file.megabytes', {
                size: formatNumber(Math.round(kilobytes / 100) / 10),
              })}
        </Text>
      </View>
    </Pressable>
  );
}

type MetaProps = { isOwn: boolean; sentAt: Date; status: Status | null };

/**
 * Under a message being sent or failed the status in words takes the place of the time. The loader
 * stands before that text, every other mark after it: a failed message reads as text and then
 * alert icon.
 */
function SupportVipChatMessageMeta({ isOwn, sentAt, status }: MetaProps) {
  const styles = useStyles(sheet);
  const isSending = status === Status.Sending;
  const isFailed = status === Status.Failed;
  // A null status gives no mark, and the line then holds the time alone.
  const mark = status && <SupportVipChatMessageStatusIcon status={status} />;
  return (
    <View style={[styles.meta, isOwn && styles.atEnd]}>
      {isSending && mark}
      <Text color={isFailed ? 'conditionError' : 'textHint'} variant="body-s">
        {isSending || isFailed
          ? t(`vipChat.conversation.message.status.${status}`)
          : dateFormatWithMask(sentAt, { mask: 'D MMM HH:mm' })}
      </Text>
      {!isSending && mark}
    </View>
  );
}

function SupportVipChatMessageMenu(props: { copyText: string; onClose: () => void }) {
  const styles = useStyles(sheet);
  const copy = () => {
    // Closes the menu first, so it doesn't stay open while the clipboard is written.
    props.onClose();
    void clipboardWrite(props.copyText);
  };
  return (
    <Row.Container style={styles.menu} testID="SupportVipChatMessageMenu">
      <Row onPress={copy} style={styles.menuRow} testID="SupportVipChatMessageMenuCopy">
        <Row.TextBlock title={t('vipChat.v2.conversation.message.copy')} />
        <Icon Icon={Copy} size={20} />
      </Row>
    </Row.Container>
  );
}

/**
 * `highlight` is the search text to mark in text blocks; link labels and file names are drawn
 * without it.
 */
type MessageRowProps = {
  row: TimelineMessageRow;
  highlight?: string;
  onRetry: (clientMsgId: string) => unknown;
};

/** One message. A press sends a failed one again; a long press offers its menu. */
export function SupportVipChatMessageRow({ highlight, onRetry, row }: MessageRowProps) {
  const styles = useStyles(sheet);
  // The popover takes its position from this view, so the ref has to sit on the pressable that
  // wraps the bubble.
  const from = useRef<View>(null);
  const { ourSide: isOwn, record, status } = row;
  const { copyText, file, segments } = describeMessage(record);
  // The event's time is preferred. A message without an event, or with a time that can't be read,
  // falls back to the moment when it was queued, so there is always something to show.
  const sentAt = millisecondsOf(record.event?.createdAt) ?? record.queuedAtMs;
  // Takes the text as a parameter because `copyText` may be null; the check at `onLongPress`
  // settles that before the menu can be asked for.
  const menuPresent = (text: string) =>
    popoverPresent(SupportVipChatMessageMenu, { copyText: text }, { from });
  const isFailed = status === Status.Failed;
  // The row can be reached by keyboard only when it has failed, as otherwise a press on it does
  // nothing. Messages without copyable text get no long press at all.
  return (
    <Pressable
      onLongPress={copyText === null ? null : () => menuPresent(copyText)}
      onPress={isFailed ? () => onRetry(record.clientMsgId) : null}
      pressIndication={null}
      ref={from}
      style={[styles.message, isOwn && styles.atEnd]}
      tabIndex={isFailed ? 0 : -1}
      testID="SupportVipChatMessage"
    >
      <SupportVipChatBubble isOwn={isOwn}>
        {file && <FileCard file={file} />}
        {supportVipChatMessageBlocks(segments).map((block, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a message's blocks never change places
          <Block block={block} highlight={highlight} key={index} />
        ))}
        <SupportVipChatMessageMeta
          isOwn={isOwn}
          sentAt={dateFromMilliseconds(sentAt)}
          status={status}
        />
      </SupportVipChatBubble>
    </Pressable>
  );
}

/**
 * The widths work together: `message` limits the row to 85% and `bubble` fills at most that, so in
 * a list 300 wide a bubble reaches 255. `own` and `peer` each flatten the bottom corner on their
 * side, and `atEnd` moves both the row and its status line to the right for own messages.
 */
const sheet = Styles.create(({ theme: { color, shadow } }) => ({
  atEnd: { alignSelf: 'flex-end' },
  bubble: {
    ...shadow.m,
    borderRadius: RADIUS.m,
    gap: SPACE.xs,
    maxWidth: '100%',
    paddingHorizontal: SPACE.m,
    paddingVertical: SPACE.s,
  },
  card: { justifyContent: 'center', minHeight: TOUCH_AREA_MIN },
  file: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, minHeight: TOUCH_AREA_MIN },
  label: { flexShrink: 1, textDecorationLine: 'underline' },
  link: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xxs },
  menu: {
    backgroundColor: color.bgLayer1,
    borderColor: color.border,
    minWidth: 200,
    overflow: 'hidden',
  },
  menuRow: { alignItems: 'center', minHeight: 48, paddingHorizontal: SPACE.m },
  message: { alignSelf: 'flex-start', maxWidth: '85%' },
  meta: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  own: { alignSelf: 'flex-end', backgroundColor: color.bgLayer1, borderBottomRightRadius: 0 },
  peer: { alignSelf: 'flex-start', backgroundColor: color.bgLayer3, borderBottomLeftRadius: 0 },
  shrinks: { flexShrink: 1 },
}));
