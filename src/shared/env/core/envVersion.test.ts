/*
 * Checks the comparison of versions and the notice of an update, with each launch of the app
 * played by a fresh copy of the module over the same local storage.
 */
import { EnvVersionCompareResult, envVersionCompare } from './envVersion';

const { GreaterThan, Equal, LessThan } = EnvVersionCompareResult;

it.each([
  ['3.10.0', '3.9.9', GreaterThan],
  ['3.90', '3.90.0', Equal],
  ['3.83.0', '3.83.1', LessThan],
  ['3.9beta', '3.9', Equal],
  ['3.beta9', '3.1', LessThan],
])('compares %s with %s', (a, b, result) => {
  expect(envVersionCompare(a, b)).toBe(result);
});

type VersionModule = typeof import('./envVersion');

function launch(): VersionModule {
  let module: VersionModule | undefined;
  // The previous version is remembered in a module variable, so a second launch needs a module
  // registry of its own.
  jest.isolateModules(() => {
    module = require('./envVersion');
  });
  return module!;
}

it('announces an update once, and never on a fresh installation', () => {
  localStorage.clear();
  const fresh = launch();
  expect(fresh.envVersionShouldNotify()).toBe(false);
  expect(fresh.envVersionGetPrevious()).toBe('3.83.0');
  expect(launch().envVersionShouldNotify()).toBe(false);

  localStorage.setItem('storage/mmkv.default/appVersion', '3.89.0');
  const updated = launch();
  // The first call already stores the running version; the second still says true because the
  // previous one was remembered before that.
  expect([updated.envVersionShouldNotify(), updated.envVersionShouldNotify()]).toEqual([
    true,
    true,
  ]);
  expect(updated.envVersionGetPrevious()).toBe('3.89.0');
  expect(launch().envVersionShouldNotify()).toBe(false);
});
