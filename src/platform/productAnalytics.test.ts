/** @jest-environment node */
jest.mock('./appState', () => ({
  appStateSubscribe: (listener: (state: string) => void) => {
    mockAppHide = () => listener('background');
  },
}));

import { testExchangeStart } from '../../exchange/testExchange';
import { productAnalyticsMake } from './productAnalytics';

/**
 * Does nothing until productAnalyticsMake subscribes and puts its listener here. Jest lifts the
 * mock above the imports, and its factory may refer to this variable because the name begins with
 * mock.
 */
let mockAppHide = () => {};

const HOUR = 3_600_000;

test('the service takes events and tells flags; a session ends with a pause, and with a day', async () => {
  const { control, url } = await testExchangeStart();
  await control('flag', { name: 'new-form', isOn: true });
  const analytics = productAnalyticsMake({
    key: 'development',
    url: `${url}/analytics`,
    identity: 'u1',
  });
  // Subscribing in the same tick as the making can't miss the flags, which arrive only after an
  // awaited answer.
  await new Promise<void>((resolve) => analytics.flagsSubscribe(resolve));
  expect(analytics.flagGet('new-form')).toBe(true);
  // Objects inherit this name, but only a flag of the answer's own counts.
  expect(analytics.flagGet('constructor')).toBeUndefined();

  const begun = Date.now();
  const now = jest.spyOn(Date, 'now');
  const capture = (name: string, hour: number) => {
    now.mockReturnValue(begun + hour * HOUR);
    analytics.capture(name, { amount: '1' });
  };
  analytics.register({ appMode: 'pro' });
  capture('first', 0);
  capture('soon', 0.4);
  capture('late', 1);
  // Steps of 24 minutes stay under the pause of 30, so only the age of 24 hours ends the session
  // that began at hour 1.
  for (let hour = 1.4; hour < 26; hour += 0.4) capture('busy', hour);
  analytics.reset();
  // Comes 12 minutes after the last event, so its new session is due to the reset alone.
  capture('guest', 26);
  now.mockRestore();
  // Sends the batch at once instead of after 5 seconds; nothing was awaited since the first
  // capture, so the events share one request.
  mockAppHide();

  const path = '/analytics/batch/';
  const sent = async () => control('requests', { path });
  while ((await sent()).length < 1) await new Promise((resolve) => setTimeout(resolve, 20));
  const [request] = await sent();
  expect(request).toMatchObject({ status: 200 });
  const { batch } = request!.body as { batch: { properties: Record<string, unknown> }[] };
  expect(batch[0]).toMatchObject({
    event: 'first',
    distinct_id: 'u1',
    properties: { amount: '1', appMode: 'pro', $process_person_profile: true },
  });
  expect(batch.at(-1)).toMatchObject({
    event: 'guest',
    distinct_id: expect.not.stringMatching('u1'),
    properties: { $process_person_profile: false },
  });
  expect(batch.at(-1)!.properties).not.toHaveProperty('appMode');
  const sessions = batch.map(({ properties }) => properties.$session_id);
  expect(sessions[1]).toBe(sessions[0]);
  // After the pause, after a day of use, and with the guest.
  expect(new Set(sessions).size).toBe(4);
});
