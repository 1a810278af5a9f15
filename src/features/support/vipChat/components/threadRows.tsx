/*
 * Maps each timeline row to what the thread shows for it, and draws the typing bubble that the
 * thread places below the rows. Row kinds are told apart in one switch, and a row that should stay
 * hidden renders as null. Message drawing itself is delegated, with the highlight and retry
 * handler passed through.
 */
import { View } from 'react-native';
import type { TimelineRow } from '#/features/support/chat/view/timeline';
import { actorTypeOf } from '#/features/support/chat/wire/vocabulary';
import { motion, SPACE, Styles, Text, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { SupportVipChatBubble, SupportVipChatMessageRow } from './SupportVipChatMessageRow';

function SystemLine({ text }: { text: string }) {
  const styles = useStyles(sheet);
  return (
    <Text color="textHint" style={styles.system} variant="body-s">
      {text}
    </Text>
  );
}

/**
 * The two rules share the free width equally, which keeps the label centred whatever its length in
 * the current language.
 */
function SupportVipChatUnreadDivider() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.divider} testID="SupportVipChatUnreadDivider">
      <View style={styles.rule} />
      <Text color="textHint" variant="body-s">
        {t('vipChat.conversation.unreadDivider')}
      </Text>
      <View style={styles.rule} />
    </View>
  );
}

type ThreadRowProps = {
  row: TimelineRow;
  highlight?: string;
  onRetry: (clientMsgId: string) => unknown;
};

/**
 * `message` holds the remaining props, `highlight` and `onRetry`, which matter to message rows
 * alone.
 */
export function SupportVipChatThreadRow({ row, ...message }: ThreadRowProps) {
  const styles = useStyles(sheet);
  switch (row.kind) {
    // A message grouped with the one before it gets the small gap, any other the larger one, so a
    // run reads as one block.
    case 'message':
      return (
        <View style={row.groupedWithPrevious ? styles.grouped : styles.apart}>
          <SupportVipChatMessageRow {...message} row={row} />
        </View>
      );
    case 'system': {
      if (row.system === 'closed') {
        return <SystemLine text={t('vipChat.v2.conversation.system.closed')} />;
      }
      // The actor is optional at each step, since a record may carry no event or no actor.
      const isByStaff = actorTypeOf(row.record.event?.actor?.type) === 'staff';
      // A join is announced only for staff. The customer's own joining would otherwise show up as
      // a line too.
      if (row.system === 'joined' && !isByStaff) return null;
      return <SystemLine text={t('vipChat.conversation.system.joined')} />;
    }
    case 'unread':
      return <SupportVipChatUnreadDivider />;
    default:
      return null;
  }
}

/**
 * Each dot starts 200 ms after the one before: 0, 200 and 400 ms.
 */
function SupportVipChatTypingDot({ index }: { index: number }) {
  const styles = useStyles(sheet);
  return <View style={[styles.dot, motion({ animationDelay: `${index * 200}ms` })]} />;
}

/**
 * The dots carry no text, so the label and the `status` role are what a screen reader has to go
 * by.
 */
export function SupportVipChatTyping() {
  const styles = useStyles(sheet);
  return (
    <View aria-label={t('vipChat.v2.conversation.typing')} role="status" style={styles.apart}>
      <SupportVipChatBubble isOwn={false} style={styles.dots}>
        {[0, 1, 2].map((index) => (
          <SupportVipChatTypingDot index={index} key={index} />
        ))}
      </SupportVipChatBubble>
    </View>
  );
}

/**
 * A dot peaks at 30% of 1200 ms, is dim again at 60% and rests until the end. With the delays, the
 * first peaks fall at 360, 560 and 760 ms. The base opacity equals the first frame's, so a dot
 * waiting for its delay does not jump when it starts.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  apart: { paddingTop: SPACE.m },
  divider: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.s,
    paddingHorizontal: SPACE.l,
    paddingTop: SPACE.l,
  },
  dot: motion({
    animationDuration: '1200ms',
    animationIterationCount: 'infinite',
    animationKeyframes: {
      '0%': { opacity: 0.3 },
      '30%': { opacity: 1 },
      '60%': { opacity: 0.3 },
      '100%': { opacity: 0.3 },
    },
    backgroundColor: color.textHead,
    borderRadius: 3,
    height: 6,
    opacity: 0.3,
    width: 6,
  }),
  dots: { alignItems: 'center', flexDirection: 'row', height: 34, justifyContent: 'center' },
  grouped: { paddingTop: SPACE.xs },
  rule: { backgroundColor: color.border, flex: 1, height: 1 },
  system: { paddingHorizontal: SPACE.l, paddingTop: SPACE.l, textAlign: 'center' },
}));
