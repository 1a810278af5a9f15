/*
 * Tests the life of a script package: the check with the server, download, rollback, and the
 * confirmation of a run. The network, the restart and the package storage are mocked; the client,
 * mutations, hooks and stores are real. Each test sets what is installed through `mockPackages`
 * and what the server says through `answer`, then looks at the calls that reach the platform.
 */
import { act, renderHook } from '@testing-library/react';
import { appRestart } from '#/platform/appRestart';
import { networkFetch } from '#/platform/networkFetch';
import {
  type ScriptPackages,
  scriptPackageConfirm,
  scriptPackageDownload,
  scriptPackagePendingDrop,
  scriptPackagesClear,
} from '#/platform/scriptPackages';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { envVersionGet } from '#/shared/env/core/envVersion';
import { devSettingsStore, devSettingsStoreActions } from '#/shared/env/store/devSettingsStore';
import { firstScreenTell } from '#/shared/navigation/core/firstScreen';
import { sleep } from '#/shared/other/core/sleep';
import { codePushCheck } from './codePushClient';
import { codePushInstallMutation } from './codePushInstallMutation';
import { CodePushOptionsNextRestart } from './codePushOptions';
import { codePushState } from './codePushState';
import { codePushUpdateMutation } from './codePushUpdateMutation';
import { codePushVersionFromPackage } from './codePushVersionFromPackage';
import { useCodePush } from './useCodePush';
import { useCodePushReportDeploy } from './useCodePushReportDeploy';

jest.mock('#/platform/networkFetch', () => ({ networkFetch: jest.fn() }));
jest.mock('#/platform/appRestart', () => ({ appRestart: jest.fn() }));
jest.mock('#/shared/capture/core/captureRuntime', () => ({ captureException: jest.fn() }));
jest.mock('#/platform/scriptPackages', () => ({
  // Read at call time, so a test can change what is installed after the mock was made. Jest lifts
  // the mock above the variable's declaration and permits the reference because the name starts
  // with "mock".
  scriptPackages: async () => mockPackages,
  scriptPackageDownload: jest.fn(),
  scriptPackageInstall: jest.fn(),
  scriptPackageConfirm: jest.fn(async () => {}),
  scriptPackagePendingDrop: jest.fn(async () => {}),
  scriptPackagesClear: jest.fn(async () => {}),
}));

let mockPackages: ScriptPackages | null;

/**
 * The hash differs from the running package's "old", so this counts as something new to take.
 */
const offer = { package_hash: 'new', download_url: '/new.zip', label: 'v2', is_available: true };

function answer(update_info: object, status = 200) {
  jest.mocked(networkFetch).mockResolvedValue({
    ok: status < 400,
    status,
    statusText: 'Text',
    json: async () => ({ update_info }),
  } as Response);
}

/**
 * Reads the first request since the mocks were last cleared. A test that checks twice must clear
 * them in between, or it would see the old parameters.
 */
const askedFor = () => new URL(jest.mocked(networkFetch).mock.calls[0]![0]).searchParams;

beforeEach(() => {
  // Forgets the calls but keeps the implementations, so an answer set by one test stays until
  // another replaces it.
  jest.clearAllMocks();
  const running = { hash: 'old', label: 'v1', description: '', appVersion: '3.90.0' };
  mockPackages = {
    running: { ...running, isFirstRun: false, isFailedInstall: false },
    pending: null,
    failures: {},
  };
  // Undefined means that no key was entered; an empty string would count as one.
  devSettingsStoreActions().setCodePushDeploymentKey(undefined);
});

it('asks for the region’s key unless a developer entered another, even an empty one', async () => {
  answer(offer);
  expect((await codePushCheck())?.label).toBe('v2');
  expect(Object.fromEntries(askedFor())).toMatchObject({
    deployment_key: 'global-android',
    app_version: envVersionGet(),
    package_hash: 'old',
  });
  expect(codePushState.getState().isRemoteUpdateAvailable).toBe(true);

  jest.clearAllMocks();
  devSettingsStore.setState({ codePushDeploymentKey: '' });
  await codePushCheck();
  expect(askedFor().get('deployment_key')).toBe('');
});

// The disabled package is the running one here, by its hash "old", so the packages are cleared and
// the app restarts.
it('leaves a package that the server disabled, and takes it no more', async () => {
  jest.useFakeTimers();
  answer({ ...offer, is_disabled: true, package_hash: 'old' });
  await codePushCheck();
  // Lets the timers that the check has started run out before the calls are counted.
  await jest.runAllTimersAsync();
  expect(scriptPackagesClear).toHaveBeenCalledTimes(1);
  expect(appRestart).toHaveBeenCalledTimes(1);
  expect(codePushState.getState().isRemoteUpdateAvailable).toBe(false);

  // As after that restart, no package is running. The same answer must not clear again, so the
  // count stays at one over both checks.
  mockPackages = { running: null, pending: null, failures: {} };
  expect(await codePushCheck()).toBeNull();
  expect(scriptPackagesClear).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

it('drops a package that is disabled before its first run, and keeps the one that runs', async () => {
  // The disabled hash "new" now belongs to the waiting package, while "old" runs. Only the waiting
  // one may go; clearing all would take the running one along.
  mockPackages!.pending = { ...mockPackages!.running!, hash: 'new' };
  answer({ ...offer, is_disabled: true });
  expect(await codePushCheck()).toBeNull();
  expect(scriptPackagePendingDrop).toHaveBeenCalledTimes(1);
  expect(scriptPackagesClear).not.toHaveBeenCalled();
});

// The second number is how often the error is reported: a 404 is, a 500 isn't. The user's check
// fails with the same message form either way.
it.each([
  [404, 1],
  [500, 0],
])('fails on an answer %i and reports it %i times', async (status, reports) => {
  answer({}, status);
  await expect(mutationExecute(codePushUpdateMutation(), undefined)).rejects.toMatchObject({
    name: 'CodePushUpdateError',
    message: `[CodePush] update_check failed: ${status} Text`,
  });
  expect(captureException).toHaveBeenCalledTimes(reports);
});

it('says when the newest package is for another version of the app', async () => {
  answer({ ...offer, update_app_version: true });
  await expect(mutationExecute(codePushUpdateMutation(), undefined)).rejects.toThrow('version');
});

// Code 2 stands for an invalid signature, told by the error's message or by its domain; another
// failure to download gets code 1. The report keeps the original reason and adds the label.
it.each([
  [new Error('Signature Verification failed'), 'CPIE-2'],
  [Object.assign(new Error('No'), { domain: 'io.jwt' }), 'CPIE-2'],
  [new Error('Offline'), 'CPIE-1'],
])('tells why a download failed (%#)', async (reason, code) => {
  answer(offer);
  const pkg = (await codePushCheck())!;
  jest.mocked(scriptPackageDownload).mockRejectedValue(reason);
  // Turns the rejection into a value, so that its code can be read.
  const error = await mutationExecute(codePushInstallMutation(), { pkg }).catch((caught) => caught);
  expect(error.fmtCode()).toBe(code);
  expect(captureException).toHaveBeenCalledWith(reason, { codePushLabel: 'v2' });
});

// A version in brackets counts only at the end of the description, with a small "v"; spaces may
// follow. Otherwise the label is taken.
it.each([
  ['Fixes (v12)  ', 'v12'],
  ['Fixes (v12) and more', 'v7'],
  ['Fixes (V12)', 'v7'],
])('names the version of a package described as "%s"', (description, version) => {
  expect(codePushVersionFromPackage({ label: 'v7', description })).toBe(version);
});

it('takes a package by itself, and one that was rolled back only after an hour', async () => {
  answer(offer);
  // The download always fails, so each round ends there and only the attempts count.
  const fail = () => Promise.reject(new Error('Offline'));
  jest.mocked(scriptPackageDownload).mockImplementation(fail);
  // Counts the downloads that one mount of the hook starts. Clearing the mock resets the count but
  // leaves the failing download in place. The wait gives the work time to get there, since it goes
  // on after the unmount.
  const sync = async () => {
    jest.mocked(scriptPackageDownload).mockClear();
    renderHook(() => useCodePush(CodePushOptionsNextRestart)).unmount();
    await act(() => sleep(20));
    return jest.mocked(scriptPackageDownload).mock.calls.length;
  };
  expect(await sync()).toBe(1);
  expect(codePushState.getState().isBackgroundDownloading).toBe(false);

  const hour = 3_600_000;
  // Filed under "new", the hash of the offered package; `age` is how long ago it failed.
  const failure = (count: number, age: number) => {
    mockPackages!.failures = { new: { count, time: Date.now() - age } };
  };
  // One failure half an hour ago is too recent. Two are tried again after an hour, but a third
  // ends it, even with the hour over.
  failure(1, hour / 2);
  expect(await sync()).toBe(0);
  failure(2, hour);
  expect(await sync()).toBe(1);
  failure(3, hour);
  expect(await sync()).toBe(0);
});

it('confirms a first run once a screen is there, although its report hangs', async () => {
  mockPackages!.running!.isFirstRun = true;
  // Never settles. If the confirmation waited for the report, it would not come at all.
  jest.mocked(networkFetch).mockReturnValue(new Promise(() => {}));
  renderHook(useCodePushReportDeploy);
  await act(() => sleep(20));
  // Nothing is confirmed before a screen has shown, even though the hook is mounted.
  expect(scriptPackageConfirm).not.toHaveBeenCalled();
  firstScreenTell();
  await act(() => sleep(20));
  expect(networkFetch).toHaveBeenCalledTimes(1);
  expect(scriptPackageConfirm).toHaveBeenCalledTimes(1);
});

// Here isFirstRun is false, as beforeEach sets it, so the network must stay untouched while the
// confirmation still goes out.
it('confirms every later start, too, without another report', async () => {
  renderHook(useCodePushReportDeploy);
  await act(() => sleep(20));
  expect(scriptPackageConfirm).toHaveBeenCalledTimes(1);
  expect(networkFetch).not.toHaveBeenCalled();
});
