/*
 * Checks when the first-run question about notifications is due, and that a link held back for it
 * comes out unchanged. The platform is mocked by two flags, while the welcome step lives in the
 * real store and carries over from one expectation to the next.
 */
import { generalStore, WelcomeStep } from '#/shared/other/store/generalStore';
import {
  welcomeNotificationIsPending,
  welcomeNotificationLink,
  welcomeNotificationShouldShow,
} from './welcomeNotification';

let mockDoExist = false;
let mockIsPermitted = false;
jest.mock('#/platform/systemNotifications', () => ({
  systemNotificationsArePermitted: () => mockIsPermitted,
  systemNotificationsExist: () => mockDoExist,
}));

test('the question is due until it was answered or needn’t be asked, unless the phone has none', async () => {
  const state = { routes: [{ name: 'Tabs' }, { name: 'WelcomeNotification' }] };
  expect(await welcomeNotificationShouldShow()).toBe(false);
  mockDoExist = true;
  expect(await welcomeNotificationShouldShow()).toBe(true);
  expect(welcomeNotificationIsPending(state)).toBe(true);
  expect(welcomeNotificationIsPending({ routes: [{ name: 'Tabs' }] })).toBe(false);
  expect(welcomeNotificationIsPending(undefined)).toBe(false);

  // A granted permission finishes the step as a side effect. That is why the question stays away
  // below, although the permission is gone again.
  mockIsPermitted = true;
  expect(await welcomeNotificationShouldShow()).toBe(false);
  expect(generalStore.getState().welcomeStep).toBe(WelcomeStep.Finished);

  mockIsPermitted = false;
  expect(await welcomeNotificationShouldShow()).toBe(false);
});

test('the held-back link survives whole', () => {
  // Unescaped, the "&" would end the value at "mode=bots" and make "code" a parameter of the outer
  // link.
  const link = 'korvex://trade?mode=bots&code=a b';
  const { searchParams } = new URL(welcomeNotificationLink(link));
  expect(searchParams.get('deeplink')).toBe(link);
});
