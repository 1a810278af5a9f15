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

async function updateFind(): Promise<{ build: ServiceWorker } | null> {
  const registration = await globalThis.navigator?.serviceWorker?.getRegistration();
  if (!registration?.active) return null;
  await registration.update();
  const build = registration.waiting ?? registration.installing;
  return build && { build };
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
      await serviceWorkerCall(update.build, 'takeOver', undefined);
      setTimeout(appRestart, RESTART_DELAY);
      return -1;
    } catch {
      return 1;
    }
  },
};
