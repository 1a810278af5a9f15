type Log = (message: string, fields?: Record<string, unknown>) => void;

export type ChatLogger = Record<'debug' | 'info' | 'warn' | 'error', Log>;

/** Keeps a failure that repeats at every attempt from filling the log. */
export class WarnOnce {
  private isOpen = true;

  constructor(
    private readonly logger: Pick<ChatLogger, 'warn'>,
    private readonly message: string,
  ) {}

  warn(fields?: Record<string, unknown>): void {
    if (!this.isOpen) return;
    this.isOpen = false;
    this.logger.warn(this.message, fields);
  }

  reset(): void {
    this.isOpen = true;
  }
}
