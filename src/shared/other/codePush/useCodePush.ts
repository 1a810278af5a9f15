/*
 * Looks for a package at mount and whenever the app becomes active, then downloads and installs
 * it. One sync runs at a time for each effect, and its errors end there. The options hear of the
 * download through their callbacks and set how often a rolled back package is retried.
 */
import { useEffect } from 'react';
import { appStateSubscribe } from '#/platform/appState';
import { scriptPackages } from '#/platform/scriptPackages';
import { noop } from '#/shared/other/core/noop';
import type { CodePushRemotePackage } from './codePushClient';
import type { CodePushOptions } from './codePushOptions';

type Retry = CodePushOptions['rollbackRetry'];

/** A package that was rolled back is tried again only so often. */
function isWanted({ failure }: CodePushRemotePackage, retry: Retry): boolean {
  if (!failure) return true;
  // With attemptsMax 2, a count of 2 still passes and 3 doesn't; the delay since the failure must
  // be over as well.
  return (
    retry !== undefined &&
    failure.count <= retry.attemptsMax &&
    Date.now() - failure.time >= retry.delay
  );
}

async function sync(options: CodePushOptions): Promise<void> {
  if (!(await scriptPackages())) return;
  // Not for the first screen.
  const { codePushCheck } = await import('./codePushClient');
  const remote = await codePushCheck();
  if (!remote || !isWanted(remote, options.rollbackRetry)) return;
  try {
    options.onDownloadStart?.();
    const local = await remote.download();
    // Called before the install, so it speaks of the download alone. A failed install still
    // reaches onDownloadError below.
    options.onDownloadSuccess?.(local.label);
    await local.install();
  } catch (error) {
    options.onDownloadError?.();
    throw error;
  }
}

/** Keeps the app's scripts up to date while the root is mounted. */
export function useCodePush(options: CodePushOptions): void {
  // Pass a lasting object: a new one at each render would subscribe anew and start another check
  // with a fresh flag.
  useEffect(() => {
    if (options.checkFrequency === 'manual') return;
    let isRunning = false;
    const run = () => {
      // A resume during a sync is dropped, not queued.
      if (isRunning) return;
      isRunning = true;
      void sync(options)
        .catch(noop)
        .finally(() => {
          isRunning = false;
        });
    };
    run();
    return appStateSubscribe((status) => {
      if (status === 'active') run();
    });
  }, [options]);
}
