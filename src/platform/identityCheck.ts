// The identity check is an outside service's page in a frame. The two sides speak in JSON texts:
// tokens travel in these and never in the address, and only that frame at that origin is heard.
import { frameMessageListen, frameMessageParse } from './webViewFrame';

type FromPage =
  | { type: 'ready' }
  | { type: 'tokenExpired' }
  | { type: 'event'; event: unknown }
  | { type: 'status'; change: unknown }
  | { type: 'close' };

type ToPage =
  | { type: 'start'; token: string; locale?: string; isAnalyticsEnabled: boolean }
  | { type: 'token'; token: string }
  | { type: 'tokenFailed' };

type Handlers = {
  onEvent?: (event: unknown) => void;
  /** The record is the service's own, and may be anything. */
  onStatusChanged?: (change: unknown) => void;
};

type Settings = Handlers & {
  token: string;
  tokenRenew: () => Promise<string>;
  locale?: string;
  isAnalyticsEnabled: boolean;
};

/** What the app needs to show a running check. */
export type IdentityCheckPage = {
  url: string;
  /** Speaks with the page in this frame; returns the way to stop. */
  connect: (frame: HTMLIFrameElement | null, onReady: () => void) => () => void;
  /** Resolves when the check is over and has to leave the screen. */
  ended: Promise<void>;
};

type Launch = {
  url: string;
  /** Shows the page; resolves when the user has closed it. */
  show: (page: IdentityCheckPage) => Promise<unknown>;
};

let running: IdentityCheck | undefined;

class IdentityCheck {
  private end?: () => void;

  constructor(private readonly settings: Settings) {}

  /** Resolves when the check has closed, whatever the outcome. */
  async launch({ url, show }: Launch): Promise<void> {
    const { origin } = new URL(url);
    const ended = new Promise<void>((resolve) => {
      this.end = resolve;
    });
    running = this;
    const connect: IdentityCheckPage['connect'] = (frame, onReady) => {
      const send = (message: ToPage) =>
        frame?.contentWindow?.postMessage(JSON.stringify(message), origin);
      return frameMessageListen(frame, (text, sender) => {
        const message =
          sender === origin && running === this ? frameMessageParse<FromPage>(text) : undefined;
        if (message) this.hear(message, send);
        if (message?.type === 'ready') onReady();
      });
    };
    await Promise.race([show({ url, connect, ended }), ended]).finally(() => this.dismiss());
  }

  dismiss(): void {
    if (running === this) running = undefined;
    this.end?.();
  }

  private hear(message: FromPage, send: (message: ToPage) => void): void {
    const { token, tokenRenew, locale, isAnalyticsEnabled, onEvent, onStatusChanged } =
      this.settings;
    switch (message.type) {
      case 'ready':
        send({ type: 'start', token, locale, isAnalyticsEnabled });
        break;
      case 'tokenExpired':
        tokenRenew().then(
          (renewed) => send({ type: 'token', token: renewed }),
          () => send({ type: 'tokenFailed' }),
        );
        break;
      case 'event':
        onEvent?.(message.event);
        break;
      case 'status':
        onStatusChanged?.(message.change);
        break;
      case 'close':
        this.dismiss();
        break;
    }
  }
}

type Builder = {
  withHandlers: (handlers: Handlers) => Builder;
  withLocale: (locale: string) => Builder;
  withAnalyticsEnabled: (isAnalyticsEnabled: boolean) => Builder;
  build: () => IdentityCheck;
};

function builderMake(settings: Settings): Builder {
  return {
    withHandlers: (handlers) => builderMake({ ...settings, ...handlers }),
    withLocale: (locale) => builderMake({ ...settings, locale }),
    withAnalyticsEnabled: (isAnalyticsEnabled) => builderMake({ ...settings, isAnalyticsEnabled }),
    build: () => new IdentityCheck(settings),
  };
}

export const identityCheck = {
  /** Closes the check that is open, if any. */
  reset: (): void => running?.dismiss(),
  /** `tokenRenew` is asked whenever the token has expired. */
  init: (token: string, tokenRenew: () => Promise<string>): Builder =>
    builderMake({ token, tokenRenew, isAnalyticsEnabled: true }),
};
