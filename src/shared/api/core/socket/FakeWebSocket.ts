/** The exchange's end of a connection, moved by a test. */
export class FakeWebSocket {
  static readonly CONNECTING = 0;
  static readonly OPEN = 1;
  static readonly CLOSED = 3;
  static all: FakeWebSocket[] = [];

  static install(): void {
    FakeWebSocket.all = [];
    // biome-ignore lint/style/noRestrictedGlobals: tests put this in the place of the real one.
    globalThis.WebSocket = FakeWebSocket as unknown as typeof WebSocket;
  }

  static last(): FakeWebSocket {
    return FakeWebSocket.all.at(-1)!;
  }

  readyState = FakeWebSocket.CONNECTING;
  answersPings = true;
  pingTime = 0;
  sent: { id: number; method: string; params: unknown[] }[] = [];
  onopen: (() => void) | null = null;
  onmessage: ((event: { data: unknown }) => void) | null = null;
  onclose: ((event: { code: number }) => void) | null = null;

  constructor(readonly url: string) {
    FakeWebSocket.all.push(this);
  }

  send(text: string): void {
    const request = JSON.parse(text);
    this.sent.push(request);
    if (request.method === 'server.ping' && this.answersPings) {
      const answer = { id: request.id, result: 'pong', error: null };
      setTimeout(() => this.receive(answer), this.pingTime);
    }
  }

  close(): void {
    this.readyState = FakeWebSocket.CLOSED;
  }

  /** The methods sent so far, in order. */
  methods(): string[] {
    return this.sent.map(({ method }) => method);
  }

  open(): void {
    this.readyState = FakeWebSocket.OPEN;
    this.onopen?.();
  }

  drop(code = 1006): void {
    this.readyState = FakeWebSocket.CLOSED;
    this.onclose?.({ code });
  }

  receive(frame: unknown): void {
    this.onmessage?.({ data: JSON.stringify(frame) });
  }

  /** Answers the last request of a method. */
  answer(method: string, answer: { result?: unknown; error?: unknown } = {}): void {
    const { id } = this.sent.findLast((request) => request.method === method)!;
    this.receive({ id, result: null, error: null, ...answer });
  }
}
