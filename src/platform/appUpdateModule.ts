import { appRestart } from './appRestart';
import { serviceWorkerCall } from './serviceWorker';

// A browser's store is the exchange's own server: a new build of the app lies there, is fetched in
// the background, and takes over at the next start, or at once when the user wants it.

const INSTALLED: ReadonlySet<ServiceWorkerState> = new Set([
  'installed',
  'activating',
  'activated',
]);
/** So that the user can read how it went. */
const RESTART_DELAY = 1_500;
const TAKE_OVER_TIME = 3_000;

type Update = { build: ServiceWorker; registration: ServiceWorkerRegistration };

async function updateFind(): Promise<Update | null> {
  const registration = await globalThis.navigator?.serviceWorker?.getRegistration();
  if (!registration?.active) return null;
  await registration.update();
  const build = registration.waiting ?? registration.installing;
  return build && { build, registration };
}

function installed(build: ServiceWorker): Promise<boolean> {
  return new Promise((resolve) => {
    const check = () => {
      if (build.state === 'redundant') resolve(false);
      else if (INSTALLED.has(build.state)) resolve(true);
    };
    build.addEventListener('statechange', check);
    check();
  });
}

/**
 * Some browsers keep a new worker waiting for minutes when the old one was at work just then. Without
 * either, the next start comes from the server, and installs the new build again.
 */
async function takeOver({ build, registration }: Update): Promise<void> {
  const isLate = await Promise.race([
    serviceWorkerCall(build, 'takeOver', undefined),
    new Promise((resolve) => setTimeout(resolve, TAKE_OVER_TIME, true)),
  ]);
  if (isLate) await registration.unregister();
}

export const AppUpdateModule = {
  /** Whether this installation can be updated now. */
  async isUpdateAvailable(): Promise<boolean> {
    return (await updateFind()) !== null;
  },

  /** -1: done, and the app restarts; 0: the user cancelled; 1 and more: failed. */
  async startUpdate(): Promise<number> {
    try {
      const update = await updateFind();
      if (!update || !(await installed(update.build))) return 1;
      await takeOver(update);
      setTimeout(appRestart, RESTART_DELAY);
      return -1;
    } catch {
      return 1;
    }
  },
};
