import { randomId } from './randomId';

type Details = Record<string, unknown>;

type ErrorReports = {
  /** Sends a report and gives its identifier. */
  report: (error: unknown, extra?: Details) => string;
  /** Whom later reports are about. */
  userSet: (user: Details | null) => void;
};

/** Whoever reports an error may also throw it on, in the end to nobody. */
const reported = new WeakSet<object>();

/** Reports go to the address as JSON. Without one they only get an identifier. */
export function errorReportsMake({
  url,
  release,
}: {
  url?: string;
  release: string;
}): ErrorReports {
  let user: Details | null = null;
  return {
    report: (error, extra) => {
      const id = randomId();
      if (error instanceof Error) reported.add(error);
      if (url) {
        const report = { id, release, user, time: Date.now(), ...errorRead(error), extra };
        fetch(url, {
          method: 'POST',
          headers: { 'Content-Type': 'application/json' },
          body: reportText(report),
          keepalive: true,
        }).catch(() => {});
      }
      return id;
    },
    userSet: (next) => {
      user = next;
    },
  };
}

/** Hears of errors that nobody caught, unless they were reported before. */
export function uncaughtErrorsListen(listener: (error: unknown) => void): void {
  const tell = (error: unknown) => {
    if (!reported.has(error as object)) listener(error);
  };
  window.addEventListener('error', ({ error }) => {
    // Without an error object it is a remark of the browser about its layout.
    if (error) tell(error);
  });
  window.addEventListener('unhandledrejection', ({ reason }) => tell(reason));
}

function errorRead(error: unknown) {
  return error instanceof Error
    ? { name: error.name, message: error.message, stack: error.stack }
    : { name: typeof error, message: String(error) };
}

/** Extra data may hold anything, also what JSON can't write. */
function reportText(report: Details): string {
  try {
    return JSON.stringify(report);
  } catch {
    return JSON.stringify({ ...report, extra: undefined });
  }
}
