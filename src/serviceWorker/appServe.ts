import {
  appFileFind,
  appFileGet,
  appFilesClean,
  appFilesWork,
  pageHeadersGet,
  START_PAGE,
} from './appFiles';
import { build } from './buildRecord';
import {
  type UpdateState,
  updateStateFail,
  updateStateOverdue,
  updateStateStart,
} from './updateState';
import { updateStateChange, updateStateGet } from './updateStateStore';
import { type WorkerFetchEvent, worker } from './workerScope';

/** A start takes less until its first screen, also on a slow phone with a slow exchange. */
const SCREEN_TIME = 10_000;

const topOf = (path: string) => path.split('/')[1]!;
const appTops = new Set(Object.keys(build.files).map(topOf));

/**
 * A page, from the build or a package, keeps to what the server says of the one in its place. No other
 * origin may frame it.
 */
async function pageGuard(file: Response, path: string): Promise<Response> {
  if (!file.headers.get('Content-Type')?.startsWith('text/html')) return file;
  const headers = new Headers((await pageHeadersGet(path)) ?? file.headers);
  headers.append('Content-Security-Policy', "frame-ancestors 'self'");
  return new Response(file.body, { headers });
}

/** A full phone can't note the start; the app opens all the same. */
function startNote(): Promise<UpdateState> {
  return updateStateChange((state) => updateStateStart(state, Date.now())).catch(updateStateGet);
}

/** The start page of the package that is to run from now on, or of the build. */
async function pageServe(request: Request): Promise<Response> {
  const { running } = await startNote();
  if (running && !running.isFailed) {
    const page = await appFileGet(START_PAGE, running.hash);
    if (page) return pageGuard(page, START_PAGE);
    await updateStateChange((state) => updateStateFail(state, Date.now()));
  }
  const page = await appFileGet(START_PAGE);
  return page ? pageGuard(page, START_PAGE) : fetch(request);
}

/** Notes when a package has left its page without a screen. */
async function pageWatch(pageId: string): Promise<void> {
  const { running } = await updateStateGet();
  if (!running || running.isConfirmed) return;
  await new Promise((resolve) => setTimeout(resolve, SCREEN_TIME));
  const page = await worker.clients.get(pageId);
  if (page?.visibilityState === 'visible') await updateStateChange(updateStateOverdue);
}

async function fileServe(request: Request, path: string): Promise<Response> {
  const { running } = await updateStateGet();
  const own = await appFileGet(path, running && !running.isFailed ? running.hash : undefined);
  const file = own ?? (await appFileFind(path));
  return file ? pageGuard(file, path) : fetch(request);
}

function packagesInUse({ running, previous, pending }: UpdateState): string[] {
  return [running, previous, pending].flatMap((each) => each?.hash ?? []);
}

/** Open pages may still need files of what they run, and a new build its own. */
async function clean(pageId: string): Promise<void> {
  const { installing, waiting } = worker.registration;
  const pages = await worker.clients.matchAll({ type: 'window', includeUncontrolled: true });
  if (installing || waiting || pages.some(({ id }) => id !== pageId)) return;
  await appFilesClean(packagesInUse(await updateStateGet()));
}

/** Answers for the app's own files. Everything else goes its way untouched. */
export function appServe(event: WorkerFetchEvent): void {
  const { request, resultingClientId } = event;
  const { origin, pathname } = new URL(request.url);
  if (request.method !== 'GET' || origin !== globalThis.location.origin) return;

  if (request.mode === 'navigate' && request.destination === 'document') {
    if (worker.FOREIGN_PAGE.test(pathname)) return;
    const page = pageServe(request);
    event.respondWith(page);
    event.waitUntil(appFilesWork.run(() => page.then(() => clean(resultingClientId))));
    event.waitUntil(page.then(() => pageWatch(resultingClientId)));
  } else if (pathname !== '/' && appTops.has(topOf(pathname))) {
    event.respondWith(fileServe(request, pathname));
  }
}
