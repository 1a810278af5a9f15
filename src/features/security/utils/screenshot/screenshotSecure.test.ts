/*
 * Checks that nested holders set the window's protection once and clear it once.
 */
import { ScreenshotModule } from '#/platform/ScreenshotModule';
import { screenshotSecureRelease, screenshotSecureRetain } from './screenshotSecure';

test('the window is protected from the first holder to the last', () => {
  const calls: string[] = [];
  jest.spyOn(ScreenshotModule, 'androidSetSecure').mockImplementation(() => calls.push('set'));
  jest.spyOn(ScreenshotModule, 'androidClearSecure').mockImplementation(() => calls.push('clear'));

  // A release without a holder must neither clear anything nor use up the retain that follows.
  screenshotSecureRelease();
  screenshotSecureRetain();
  screenshotSecureRetain();
  screenshotSecureRelease();
  expect(calls).toEqual(['set']);
  screenshotSecureRelease();
  expect(calls).toEqual(['set', 'clear']);
});
