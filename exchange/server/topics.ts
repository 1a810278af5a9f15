import type { Account } from '../engine/accounts';
import type { Session } from '../engine/sessions';

/** One request on the trade socket, as a feature sees it. */
type SocketCall = {
  /** Whom the connection is authorised for. Reading it refuses the request when it isn't. */
  readonly account: Account;
  params: unknown[];
  authorize: (session: Session) => void;
  /** Sends the params of one "<topic>.update". */
  push: (params: unknown) => void;
  /** Sends the params of an update of another name. */
  pushAs: (method: string, params: unknown) => void;
};

type Read = (call: SocketCall) => unknown;
/** Begins to push and returns what ends it. */
type Open = (call: SocketCall) => () => void;

/** Adds what a feature answers on the trade socket. */
export type Topics = {
  /** A one-shot request. */
  read: (method: string, answer: Read) => void;
  /** "<topic>.subscribe" opens it or replaces it, "<topic>.unsubscribe" ends it. */
  stream: (topic: string, open: Open) => void;
  /** The same, but each market, named by the first parameter, has a stream of its own. */
  marketStream: (topic: string, open: Open) => void;
};

export class TopicTable implements Topics {
  readonly reads = new Map<string, Read>();
  readonly streams = new Map<string, Open>();
  readonly byMarket = new Set<string>();

  read = (method: string, answer: Read) => void this.reads.set(method, answer);

  stream = (topic: string, open: Open) => void this.streams.set(topic, open);

  marketStream = (topic: string, open: Open) => {
    this.streams.set(topic, open);
    this.byMarket.add(topic);
  };
}
