/*
 * Exchanges JSON messages with the parent window. A request gets a running id and waits for the
 * reply that carries it; a message without an id is a push and goes to the handler of its method,
 * or else to onOther.
 */
import type {
  TradeChartMessage,
  TradeChartPush,
  TradeChartReply,
} from '#/features/trade/core/chart/bridge/TradeChartMessage';

type Push<Method> = Extract<TradeChartPush, { method: Method }>;
type Request = Extract<TradeChartMessage, { id: number }>;
/**
 * Distributes over the union, so each request loses its id separately and keeps its own fields.
 */
type WithoutId<Message> = Message extends Request ? Omit<Message, 'id'> : never;

/** The app around the page. All that the page knows comes from it, as JSON texts. */
export class Host {
  private lastId = 0;
  private readonly answers = new Map<number, (payload: unknown) => void>();
  private readonly handlers = new Map<string, (payload: unknown) => void>();
  /** Takes the pushes that no handler is named for. */
  onOther: (message: { method: string; payload: unknown }) => void = () => {};

  constructor() {
    window.addEventListener('message', ({ data, origin, source }) => {
      // Messages from other windows or origins are ignored, as is data that isn't text.
      if (source === window.parent && origin === window.location.origin && typeof data === 'string')
        this.receive(JSON.parse(data));
    });
  }

  post(message: TradeChartMessage): void {
    window.parent.postMessage(JSON.stringify(message), window.location.origin);
  }

  /** Never settles when the app has no answer. */
  request<Result>(message: WithoutId<Request>): Promise<Result> {
    const id = ++this.lastId;
    return new Promise((resolve) => {
      // Registered before posting, so the reply finds it. The payload's type is taken on trust.
      this.answers.set(id, (payload) => resolve(payload as Result));
      this.post({ ...message, id });
    });
  }

  on<Method extends TradeChartPush['method']>(
    method: Method,
    handler: (payload: Push<Method>['payload']) => void,
  ): void {
    // One handler per method: a later one replaces the earlier.
    this.handlers.set(method, handler as (payload: unknown) => void);
  }

  private receive(message: TradeChartReply | { method: string; payload: unknown }): void {
    if ('id' in message) {
      this.answers.get(message.id)?.(message.payload);
      this.answers.delete(message.id);
      return;
    }
    const handler = this.handlers.get(message.method);
    if (handler) handler(message.payload);
    else this.onOther(message);
  }
}
