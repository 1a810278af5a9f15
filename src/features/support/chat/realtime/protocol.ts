/*
 * Turns command objects into socket text and socket text back into typed replies. Incoming text
 * goes through decodeReplies, which classifies it line by line, and the transport then hands a
 * reply's body to the matching read function. Those readers return null when the body isn't of
 * their kind, so a caller can try several in turn. Fields of a wrong type become 0 or an empty
 * string instead of throwing. The functions keep no state.
 */
import { isRecord } from '../base/ChatError';
import type { ChatSide } from '../wire/vocabulary';

// A socket message holds JSON objects, one to a line. A reply carries its command's id.

export const CONNECT_COMMAND_ID = 1;

/** Why the server refuses a command. */
export const ReplyCode = {
  Unauthorized: 101,
  AccessChanged: 103,
  AlreadySubscribed: 105,
  BadRequest: 107,
  TokenExpired: 109,
  Resubscribe: 110,
} as const;

/** Why a connection ended. From `TerminalFirst` to `TerminalLast`, it must not be opened again. */
export const CloseCode = {
  Abnormal: 1006,
  Reconnect: 3000,
  NoSocket: 3004,
  TokenExpired: 3005,
  TokenInvalid: 3500,
  TerminalFirst: 3501,
  TerminalLast: 3999,
  Watchdog: 4000,
} as const;

type Body = Record<string, unknown>;

export type Reply =
  | { kind: 'ping' | 'unknown' }
  | { kind: 'push'; channel: string; body: Body }
  | { kind: 'error'; id: number; code: number; message: string; temporary: boolean }
  | { kind: 'reply'; id: number; body: Body };

const numberOf = (value: unknown) => (typeof value === 'number' ? value : 0);
const stringOf = (value: unknown, other = '') => (typeof value === 'string' ? value : other);

export function encodeCommands(commands: object[]): string {
  return commands.map((command) => JSON.stringify(command)).join('\n');
}

/**
 * The order of the tests decides. An empty object is a ping, a push wins over an id, and an error
 * without an id is still an error, with id 0. Whatever else lacks an id is unknown.
 */
function parseReply(value: unknown): Reply {
  if (!isRecord(value)) return { kind: 'unknown' };
  if (Object.keys(value).length === 0) return { kind: 'ping' };
  const { push, error } = value;
  if (isRecord(push)) return { kind: 'push', channel: stringOf(push.channel), body: push };
  const id = numberOf(value.id);
  if (isRecord(error)) {
    const message = stringOf(error.message, 'unknown error');
    const temporary = error.temporary === true;
    return { kind: 'error', id, code: numberOf(error.code), message, temporary };
  }
  return id === 0 ? { kind: 'unknown' } : { kind: 'reply', id, body: value };
}

/**
 * Parses inside the loop's try, so a bad line adds one to the count and its neighbours survive.
 * Blank lines are skipped uncounted.
 */
export function decodeReplies(text: string): { replies: Reply[]; malformed: number } {
  const replies: Reply[] = [];
  let malformed = 0;
  for (const line of text.split('\n')) {
    try {
      if (line.trim()) replies.push(parseReply(JSON.parse(line)));
    } catch {
      malformed += 1;
    }
  }
  return { replies, malformed };
}

export function readConnectReply({ connect }: Body) {
  if (!isRecord(connect)) return null;
  // The server gives seconds: 25 becomes 25,000 ms. A missing value becomes 0, for which the
  // transport keeps no ping watch.
  return { clientId: stringOf(connect.client), pingIntervalMs: numberOf(connect.ping) * 1000 };
}

export function readDisconnectPush({ disconnect }: Body) {
  if (!isRecord(disconnect)) return null;
  return { code: numberOf(disconnect.code), reason: stringOf(disconnect.reason) };
}

export function readPresencePush({ join, leave }: Body) {
  const change = join ?? leave;
  if (!isRecord(change)) return null;
  const actorId = isRecord(change.info) ? stringOf(change.info.user) : '';
  return { online: change === join, actorId };
}

export function conversationChannel(conversationId: string, side: ChatSide): string {
  return `chat:conv:${conversationId}:${side}`;
}

/** Null for a channel that carries no conversation, as those of the inbox and of presence. */
export function conversationIdOfChannel(channel: string): string | null {
  // For "chat:conv:42:user" the result is "42". An id with a colon in it doesn't match.
  return /^chat:conv:([^:]+):(?:user|staff)$/.exec(channel)?.[1] ?? null;
}
