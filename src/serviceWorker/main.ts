// Serves the app's files, so that the installed app opens without a network and runs the newest
// accepted script package. `src/platform/serviceWorker.ts` talks to it.
import '#/platform/standIns';
import '../../public/notifications';
import { appFilesWork, buildFilesInstall, packageFilesKeep, pageHeadersAsk } from './appFiles';
import { appServe } from './appServe';
import { build } from './buildRecord';
import { packageOpen } from './packageOpen';
import { updateStateClear, updateStateConfirm, updateStateInstall } from './updateState';
import { updateStateChange, updateStateGet } from './updateStateStore';
import type { WorkerAnswer, WorkerCall, WorkerCalls } from './workerCalls';
import { worker } from './workerScope';

/**
 * Nothing is stored before packageOpen has checked the hash and the signature, so a refused
 * package leaves the caches as they were. The package isn't run yet either: that takes an
 * "install" call and then a start.
 */
async function packageDownload({ url, hash }: WorkerCalls['download'][0]): Promise<void> {
  const response = await fetch(url);
  if (!response.ok) throw new Error(`The package's server answered ${response.status}`);
  const content = new Uint8Array(await response.arrayBuffer());
  const files = await packageOpen(content, hash, build.updateKey);
  // Only the storing waits its turn in the queue, so a slow download doesn't hold up the cleaning
  // of old files.
  await appFilesWork.run(() => packageFilesKeep(hash, files));
}

function callRun({ name, argument }: WorkerCall): Promise<unknown> {
  switch (name) {
    case 'state':
      return updateStateGet();
    case 'download':
      return packageDownload(argument);
    case 'install':
      return updateStateChange((state) => updateStateInstall(state, argument));
    case 'confirm':
      return updateStateChange(updateStateConfirm);
    case 'clear':
      return updateStateChange(updateStateClear);
    case 'headers':
      return pageHeadersAsk();
    // Without this a new worker waits until no page uses the former one.
    case 'takeOver':
      return worker.skipWaiting();
    default:
      // An update's scripts may know more calls than the release's worker, and wait for an answer.
      return Promise.reject(new Error('The worker is older than that'));
  }
}

// When a file can't be had the promise rejects, the browser drops this worker, and one that was
// active before goes on serving.
worker.addEventListener('install', (event) => event.waitUntil(buildFilesInstall()));
// Pages that were opened without this worker would otherwise stay outside its control until they
// load again.
worker.addEventListener('activate', (event) => event.waitUntil(worker.clients.claim()));
worker.addEventListener('fetch', appServe);
worker.addEventListener('message', (event) => {
  const port = event.ports[0];
  // Without a port there is nowhere to answer, and the call isn't run at all.
  if (!port) return;
  const answer = callRun(event.data as WorkerCall).then(
    (result): WorkerAnswer => ({ result }),
    (error): WorkerAnswer => ({ error: error instanceof Error ? error.message : String(error) }),
  );
  // Failures have become messages by now, so the caller hears of them too. The browser may stop an
  // idle worker, hence the wait until the answer is posted.
  event.waitUntil(answer.then((message) => port.postMessage(message)));
});
