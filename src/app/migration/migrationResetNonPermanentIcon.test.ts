/*
 * Runs the icon migration on the real store with empty storage, while the icon module and the
 * modal are mocked. Each row sets the stored version and icon, then checks whether the notice and
 * the icon change happened.
 */
import { AppIconModule } from '#/platform/appIcon';
import { modalShow } from '#/shared/designSystem';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { generalStore } from '#/shared/other/store/generalStore';
import { migrationResetNonPermanentIcon } from './migrationResetNonPermanentIcon';

jest.mock('#/shared/designSystem/store/modal/modalPresent', () => ({
  modalShow: jest.fn(async () => {}),
}));
jest.mock('./RestartRequiredModal', () => ({ RestartRequiredModal: () => null }));
jest.mock('#/platform/appIcon', () => ({
  AppIconModule: { getIcon: jest.fn(), changeIconWithoutModal: jest.fn(async () => {}) },
}));

// 3.37.0 itself is no longer an older version. 'DEFAULT' matches in any case, but permanent names
// match only in lower case, so 'Neon' counts as seasonal.
test.each([
  ['3.36.9', 'garland', true],
  ['3.36.9', 'Neon', true],
  ['3.36.9', 'neon', false],
  ['3.36.9', 'DEFAULT', false],
  ['3.37.0', 'garland', false],
  [undefined, 'garland', false],
])('from version %s with the icon "%s": reset %s', async (appVersion, icon, isReset) => {
  // Clears the counts of the row before but keeps the mock implementations.
  jest.clearAllMocks();
  storeInit({ storage: { getItem: () => null, setItem: () => {}, removeItem: () => {} } });
  generalStore.setState({ appVersion, appIcon: icon });
  jest.mocked(AppIconModule.getIcon).mockResolvedValue(icon);

  await migrationResetNonPermanentIcon('3.90.0');

  expect(modalShow).toHaveBeenCalledTimes(isReset ? 1 : 0);
  expect(AppIconModule.changeIconWithoutModal).toHaveBeenCalledTimes(isReset ? 1 : 0);
  expect(generalStore.getState()).toMatchObject({
    appIcon: isReset ? null : icon,
    appVersion: '3.90.0',
  });
});
