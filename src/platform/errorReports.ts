// Reports of errors, in the form that Sentry takes: one request each, of three lines of JSON.
import { randomId } from './randomId';

type Details = Record<string, unknown>;

type ErrorReports = {
  /** Sends a report and gives its identifier. */
  report: (error: unknown, extra?: Details) => string;
  /** Whom later reports are about. */
  userSet: (id: string | null) => void;
};

/** Whoever reports an error may also throw it on, in the end to nobody. */
const reported = new WeakSet<object>();

/**
 * `dsn` names the project, as `https://<key>@<host>/<project>`. Without one, reports only get an
 * identifier.
 */
export function errorReportsMake({
  dsn,
  release,
}: {
  dsn?: string;
  release: string;
}): ErrorReports {
  let user: { id: string } | null = null;
  return {
    report: (error, extra) => {
      const id = randomId().replaceAll('-', '');
      if (error instanceof Error) reported.add(error);
      if (dsn) {
        const event = {
          event_id: id,
          timestamp: Date.now() / 1000,
          platform: 'javascript',
          level: 'error',
          release,
          user,
          exception: { values: [errorRead(error)] },
          extra,
        };
        const head = { event_id: id, sent_at: new Date().toISOString() };
        const lines = [JSON.stringify(head), '{"type":"event"}', eventText(event)];
        // As plain text, which browsers send without asking the service first.
        fetch(envelopeAddress(dsn), {
          method: 'POST',
          body: lines.join('\n'),
          keepalive: true,
        }).catch(() => {});
      }
      return id;
    },
    userSet: (next) => {
      user = next === null ? null : { id: next };
    },
  };
}

/** Hears of errors that nobody caught, unless they were reported before or are none. */
export function uncaughtErrorsListen(
  listener: (error: unknown) => void,
  isNone: (rejection: unknown) => boolean,
): void {
  const tell = (error: unknown) => {
    if (!reported.has(error as object)) listener(error);
  };
  window.addEventListener('error', ({ error }) => {
    // Without an error object it is a remark of the browser about its layout.
    if (error) tell(error);
  });
  window.addEventListener('unhandledrejection', (event) => {
    // The browser's console doesn't speak of it either.
    if (isNone(event.reason)) event.preventDefault();
    else tell(event.reason);
  });
}

function envelopeAddress(dsn: string): string {
  const { origin, pathname, username } = new URL(dsn);
  const [, path, project] = /^(.*)\/(.+)$/.exec(pathname)!;
  return `${origin}${path}/api/${project}/envelope/?sentry_version=7&sentry_key=${username}`;
}

/**
 * A line of a stack: "at name (address:1:2)" in Chrome, "name@address:1:2" in others. What follows the
 * address of a page may be a secret.
 */
const FRAME = /^\s*(?:at )?(?:(.*?)(?:@| \())?(\w+:\/\/[^\s?#]+)(?:[?#]\S*)?:(\d+):(\d+)\)?$/;

/** The outermost call first. */
function stackRead(stack = '') {
  const frames = stack
    .split('\n')
    .flatMap((line) => {
      const [, name, filename, lineno, colno] = FRAME.exec(line) ?? [];
      return filename
        ? { function: name || '?', filename, lineno: Number(lineno), colno: Number(colno) }
        : [];
    })
    .reverse();
  return frames.length > 0 ? { frames } : undefined;
}

function errorRead(error: unknown) {
  return error instanceof Error
    ? { type: error.name, value: error.message, stacktrace: stackRead(error.stack) }
    : { type: typeof error, value: String(error) };
}

/** Extra data may hold anything, also what JSON can't write. */
function eventText(event: Details): string {
  try {
    return JSON.stringify(event);
  } catch {
    return JSON.stringify({ ...event, extra: undefined });
  }
}
