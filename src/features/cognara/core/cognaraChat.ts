// The rows of a chat, and what its footer offers.
import { find } from 'linkifyjs';
import { linkingExternalUrlIsAllowed } from '#/shared/navigation/links/linkingOpenExternalUrl';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { CognaraMessageRole } from './api/cognaraEnums';
import type { CognaraMessage } from './api/cognaraMessages';
import type { CognaraSession } from './api/cognaraSessions';

export const CognaraChatRowKind = {
  Greeting: 'greeting',
  Launched: 'launched',
  Message: 'message',
  Outgoing: 'outgoing',
  Suggestions: 'suggestions',
} as const;

export const CognaraChatAction = {
  Composer: 'composer',
  NewChat: 'newChat',
  None: 'none',
  StrategyDetails: 'strategyDetails',
} as const;
export type CognaraChatAction = EnumValue<typeof CognaraChatAction>;

export const CognaraChatSegmentKind = { Link: 'link', Text: 'text' } as const;

type CognaraChatSegment = { start: number; text: string } & (
  | { kind: 'link'; url: string }
  | { kind: 'text' }
);

export type CognaraChatRow = { key: string } & (
  | { kind: 'greeting' | 'launched' | 'suggestions' }
  | { kind: 'message'; message: CognaraMessage }
  /** `isDelivered`: the thread has the message itself, and only the answer is missing. */
  | { kind: 'outgoing'; content: string; isDelivered: boolean }
);

/** The latest message that the user has sent from this screen. */
export type CognaraChatSend = {
  content: string;
  /** The id of the newest message when it set out. */
  baseline: number | undefined;
  state: 'sending' | 'failed' | 'sent';
};

/** Only addresses that are written out in full become links, so a link shows where it leads. */
export function cognaraChatSegments(content: string): CognaraChatSegment[] {
  const segments: CognaraChatSegment[] = [];
  let done = 0;
  const textUntil = (end: number) => {
    if (end > done)
      segments.push({
        kind: CognaraChatSegmentKind.Text,
        start: done,
        text: content.slice(done, end),
      });
  };
  for (const { end, start, value } of find(content, 'url')) {
    if (!/^https?:\/\//i.test(value) || !linkingExternalUrlIsAllowed(value)) continue;
    textUntil(start);
    segments.push({ kind: CognaraChatSegmentKind.Link, start, text: value, url: value });
    done = end;
  }
  textUntil(content.length);
  return segments;
}

/** The messages come the newest first. */
export function cognaraNewestMessageId(messages: readonly CognaraMessage[]): number | undefined {
  return messages[0]?.id;
}

export function cognaraChatActionOf(
  session: CognaraSession | undefined,
  isChatOnly: boolean,
): CognaraChatAction {
  if (session?.launchedCardId && session.strategyId) return CognaraChatAction.StrategyDetails;
  if (!session?.isClosed) return CognaraChatAction.Composer;
  return isChatOnly ? CognaraChatAction.None : CognaraChatAction.NewChat;
}

/** What the thread holds of a send: even one that failed may have arrived, and got its answer. */
export function cognaraTurnFind(
  messages: readonly CognaraMessage[],
  send: Omit<CognaraChatSend, 'state'> | undefined,
) {
  const newer = send ? messages.filter(({ id }) => id > (send.baseline ?? 0)) : [];
  const sent = newer.findLast(
    ({ content, role }) => role === CognaraMessageRole.User && content === send?.content,
  );
  const answer =
    sent && newer.findLast(({ id, role }) => role === CognaraMessageRole.Assistant && id > sent.id);
  return { answer, sent };
}

type Thread = {
  /** The newest first. */
  messages: readonly CognaraMessage[];
  hasOlder: boolean;
  isLaunched: boolean;
  send: CognaraChatSend | undefined;
};

/** The rows, the oldest first, with the keys of the one to hold at the top and of the new one. */
export function cognaraChatRowsMake({ hasOlder, isLaunched, messages, send }: Thread) {
  const { Greeting, Launched, Message, Outgoing, Suggestions } = CognaraChatRowKind;
  const { answer, sent } = cognaraTurnFind(messages, send);

  const rows: CognaraChatRow[] = [];
  if (!hasOlder) rows.push({ key: Greeting, kind: Greeting });
  if (messages.length === 0) rows.push({ key: Suggestions, kind: Suggestions });
  for (const message of messages.toReversed())
    rows.push({ key: String(message.id), kind: Message, message });
  if (send && send.state !== 'sent' && !answer) {
    rows.push({ key: Outgoing, kind: Outgoing, content: send.content, isDelivered: Boolean(sent) });
  }
  if (isLaunched) rows.push({ key: Launched, kind: Launched });

  const pinnedKey = sent ? String(sent.id) : send && Outgoing;
  return {
    rows,
    pinnedKey: isLaunched ? undefined : pinnedKey,
    arrivedKey: answer ? String(answer.id) : send && Outgoing,
  };
}
