// The rows of a chat, and what its footer offers.
import { find } from 'linkifyjs';
import { linkingExternalUrlIsAllowed } from '#/shared/navigation/links/linkingOpenExternalUrl';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { CognaraCard } from './api/cognaraCards';
import { CognaraMessageRole } from './api/cognaraEnums';
import type { CognaraMessage } from './api/cognaraMessages';
import type { CognaraSession } from './api/cognaraSessions';
import type { CognaraStrategy } from './api/cognaraStrategies';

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
  /** Of its row, which stays the same one once the thread has the message. */
  key: string;
  content: string;
  /** The id of the newest message when it set out. */
  baseline: string | undefined;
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
export function cognaraNewestMessageId(messages: readonly CognaraMessage[]): string | undefined {
  return messages[0]?.id;
}

/**
 * The strategies that were launched from a chat, by their cards. Where the chat itself doesn't tell, they
 * name it, and each is of one card of its market: of several, the one that is `known` to be launched, or
 * else has its leverage.
 */
export function cognaraLaunchedOf(
  session: CognaraSession | undefined,
  cards: readonly CognaraCard[],
  strategies: readonly CognaraStrategy[],
  known: readonly string[],
): Record<string, string> {
  if (!session) return {};
  const { id: sessionId, launchedCardId, strategyId } = session;
  if (launchedCardId !== undefined) {
    return launchedCardId && strategyId ? { [launchedCardId]: strategyId } : {};
  }
  const own = strategies.filter((strategy) => strategy.sessionId === sessionId);
  const launched: Record<string, string> = {};
  for (const { id, leverage, markets } of own) {
    const offers = cards.filter((card) => !launched[card.id] && card.tickers[0] === markets[0]);
    const card =
      cards.find((each) => each.id === id) ??
      offers.find((each) => known.includes(each.id)) ??
      offers.find((each) => each.leverage === leverage) ??
      offers[0];
    if (card) launched[card.id] = id;
  }
  return launched;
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
  send: Pick<CognaraChatSend, 'baseline' | 'content'> | undefined,
) {
  const known = messages.findIndex(({ id }) => id === send?.baseline);
  const newer = send ? messages.slice(0, known < 0 ? undefined : known) : [];
  const sent = newer.findLast(
    ({ content, role }) => role === CognaraMessageRole.User && content === send?.content,
  );
  const answers = sent ? newer.slice(0, newer.indexOf(sent)) : [];
  const answer = answers.findLast(({ role }) => role !== CognaraMessageRole.User);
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
  for (const message of messages.toReversed()) {
    const key = send && message === sent ? send.key : message.id;
    rows.push({ key, kind: Message, message });
  }
  if (send && send.state !== 'sent' && !answer) {
    const key = sent ? Outgoing : send.key;
    rows.push({ key, kind: Outgoing, content: send.content, isDelivered: Boolean(sent) });
  }
  if (isLaunched) rows.push({ key: Launched, kind: Launched });

  return {
    rows,
    pinnedKey: isLaunched ? undefined : send?.key,
    arrivedKey: answer ? answer.id : send?.key,
  };
}
