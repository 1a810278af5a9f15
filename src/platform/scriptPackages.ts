import type { PackageFailure, PackageInfo, UpdateState } from '#/serviceWorker/updateState';
import type { WorkerCalls } from '#/serviceWorker/workerCalls';
import { serviceWorkerActive, serviceWorkerCall } from './serviceWorker';

// Packages that replace the app's scripts. The app's worker keeps them, checks them, and runs them
// from the next start on.

export type ScriptPackageInfo = PackageInfo;
export type ScriptPackageFailure = PackageFailure;

export type ScriptPackage = PackageInfo & {
  /** It runs for the first time. */
  isFirstRun: boolean;
  isFailedInstall: boolean;
};

export type ScriptPackages = {
  running: ScriptPackage | null;
  /** Runs from the next start on. */
  pending: ScriptPackage | null;
  /** Rolled back packages by their hashes. */
  failures: Record<string, ScriptPackageFailure>;
};

async function call<Name extends keyof WorkerCalls>(
  name: Name,
  argument: WorkerCalls[Name][0],
): Promise<WorkerCalls[Name][1]> {
  const worker = await serviceWorkerActive();
  if (!worker) throw new Error('The app is not installed yet');
  return serviceWorkerCall(worker, name, argument);
}

/** What this window runs. Another one that opens later may begin with something else. */
let own: UpdateState['running'] | undefined;

function packagesRead({ running, pending, failures }: UpdateState): ScriptPackages {
  if (own === undefined) own = running;
  const next = pending ?? (running?.hash === own?.hash ? null : running);
  return {
    running: own && { ...own, isFailedInstall: own.isFailed },
    pending: next && { ...next, isFirstRun: false, isFailedInstall: false },
    failures,
  };
}

/** Nothing where packages can't be installed: before the app itself is, and in development. */
export async function scriptPackages(): Promise<ScriptPackages | null> {
  if (await serviceWorkerActive()) return packagesRead(await call('state', undefined));
  own = null;
  return null;
}

/** Fetches a package and checks its content and signature. */
export async function scriptPackageDownload(info: PackageInfo, url: string): Promise<void> {
  await call('download', { ...info, url });
}

/** Lets a downloaded package run from the next start on. */
export async function scriptPackageInstall(info: PackageInfo): Promise<void> {
  await call('install', info);
}

/** What runs now goes on doing so at the next start. */
export async function scriptPackagePendingDrop(): Promise<void> {
  await call('install', null);
}

/** The running package has shown a screen: without that it is rolled back, now or a few starts later. */
export async function scriptPackageConfirm(): Promise<void> {
  await call('confirm', undefined);
}

/** From the next start on the app runs its own scripts again. */
export async function scriptPackagesClear(): Promise<void> {
  if (await serviceWorkerActive()) await call('clear', undefined);
}
