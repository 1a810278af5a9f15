// What every start reads first is asked for while the app's scripts are still coming, by the page's own
// script (`src/shared/api/core/http/startReadSend.ts`). The app takes the answer over.

type StartRead = {
  address: string;
  init: RequestInit;
  /** As `performance.now()` has it. */
  sentAt: number;
  /** Whether the phone still knows the same session as then. */
  isCurrent: () => boolean;
  abort: () => void;
  /** Nothing if it failed. */
  answer: Promise<Response | undefined>;
};

/** Where the two scripts meet. */
export const startPage = globalThis as { __startReads?: StartRead[] };

/** What wasn't taken over by then tells of another time. */
const LIFETIME = 10_000;

/** The page doesn't know all that the app tells of itself, such as its language. */
function isAskedAlike(page: RequestInit, app: RequestInit): boolean {
  const headers = new Headers(app.headers);
  return (
    page.credentials === app.credentials &&
    [...new Headers(page.headers)].every(([name, value]) => headers.get(name) === value)
  );
}

/** The answer to this very request, once. Without one the caller asks by itself. */
export async function startReadTake(
  address: string,
  init: RequestInit = {},
): Promise<Response | undefined> {
  const reads = startPage.__startReads ?? [];
  const read = reads.find((each) => each.address === address);
  if (!read) return undefined;
  reads.splice(reads.indexOf(read), 1);
  const isFresh = performance.now() - read.sentAt < LIFETIME && read.isCurrent();
  if (isFresh && isAskedAlike(read.init, init)) {
    init.signal?.addEventListener('abort', read.abort);
    return read.answer;
  }
  read.abort();
  return undefined;
}

/** Once something may have changed that these answers don't tell. */
export function startReadsDrop(): void {
  for (const { abort } of startPage.__startReads?.splice(0) ?? []) abort();
}
