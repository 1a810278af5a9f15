import type { WorkerAnswer, WorkerCalls } from '#/serviceWorker/workerCalls';

// A built app has the worker that serves its files; the development server only offers the one that
// takes push messages.
const isBuilt = '__build' in globalThis;
const WORKER = isBuilt ? '/worker.js' : '/notifications.js';
/** Keeping the app's files must not slow the first screen down. */
const INSTALL_DELAY = 3_000;

const workers = globalThis.navigator?.serviceWorker as ServiceWorkerContainer | undefined;

function serviceWorkerRegister(): Promise<ServiceWorkerRegistration> {
  return workers!.register(WORKER, { updateViaCache: 'none' });
}

async function appFollow(): Promise<void> {
  await serviceWorkerRegister();
  const worker = await serviceWorkerActive();
  if (worker) await serviceWorkerCall(worker, 'headers', undefined);
}

/**
 * Installs the app on the phone, or looks for a new build of it and for new rules of its pages, once
 * the start is over.
 */
export function serviceWorkerInstall(): void {
  if (workers) setTimeout(() => void appFollow().catch(() => {}), INSTALL_DELAY);
}

/** The worker that serves the app, or nothing before it is installed. */
export async function serviceWorkerActive(): Promise<ServiceWorker | null> {
  if (!isBuilt || !workers) return null;
  return (await workers.getRegistration())?.active ?? null;
}

export function serviceWorkerCall<Name extends keyof WorkerCalls>(
  worker: ServiceWorker,
  name: Name,
  argument: WorkerCalls[Name][0],
): Promise<WorkerCalls[Name][1]> {
  const { port1, port2 } = new MessageChannel();
  return new Promise((resolve, reject) => {
    port1.onmessage = ({ data }: MessageEvent<WorkerAnswer>) => {
      port1.close();
      if ('error' in data) reject(new Error(data.error));
      else resolve(data.result as WorkerCalls[Name][1]);
    };
    worker.postMessage({ name, argument }, [port2]);
  });
}
