/*
 * Tests the marketing topic sync and the notification switches through the real query layer, with
 * only the push token, the HTTP call and the error capture replaced. The mocks are cleared before
 * each test, but the notifications store is not, so the first test ends with no topic in it.
 */
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { type CaptureRuntime, captureInit } from '#/shared/capture/core/captureRuntime';
import { notificationsQuery } from './core/api/notificationsQuery';
import { notificationToggleMutation } from './core/api/notificationToggleMutation';
import { notificationsMarketingTopicSync } from './notificationsMarketingTopicSync';
import { notificationsStore } from './notificationsStore';

/**
 * Names that begin with "mock" may be used inside the jest.mock factories, which Jest lifts above
 * the imports. The arrow functions there read the mocks only when called, after they have been set
 * up.
 */
let mockFailure: Error | null = null;
const mockToken = jest.fn(async () => {
  if (mockFailure) throw mockFailure;
  return 'token';
});
const mockHttp = jest.fn();

jest.mock('#/platform/push', () => ({ pushTokenGet: () => mockToken() }));
jest.mock('#/shared/api/core/http/httpExecute', () => ({
  httpExecute: (request: object) => mockHttp(request),
}));

const onException = jest.fn(() => 'id');
captureInit({ onException } as Partial<CaptureRuntime> as CaptureRuntime);

beforeEach(() => {
  jest.clearAllMocks();
  mockFailure = null;
});

test('the phone is subscribed to one marketing topic at most', async () => {
  await notificationsMarketingTopicSync(null);
  // With no topic stored and none wanted, the sync ends before it asks for a token.
  expect(mockToken).not.toHaveBeenCalled();

  await notificationsMarketingTopicSync('news_en');
  await notificationsMarketingTopicSync('news_de');
  await notificationsMarketingTopicSync(null);
  // Changing from one topic to another first leaves the old one, so the two are never held
  // together.
  expect(mockHttp.mock.calls.map(([{ body }]) => body)).toEqual([
    { token: 'token', topic: 'news_en', isSubscribed: true },
    { token: 'token', topic: 'news_en', isSubscribed: false },
    { token: 'token', topic: 'news_de', isSubscribed: true },
    { token: 'token', topic: 'news_de', isSubscribed: false },
  ]);
  expect(notificationsStore.getState().marketingTopic).toBeNull();
});

test('a phone without push service is no fault; other failures are reported after three retries', async () => {
  jest.useFakeTimers();
  for (const message of ['MISSING_INSTANCEID_SERVICE', 'No connection']) {
    mockFailure = new Error(message);
    const end = notificationsMarketingTopicSync('news_en');
    // Fake time has to be moved on, or the waits between retries would hold the sync open.
    await jest.advanceTimersByTimeAsync(60_000);
    await end;
  }
  jest.useRealTimers();
  // Both messages are retried alike: two syncs of one attempt and three retries make 8 calls. They
  // differ only in what is reported at the end.
  expect(mockToken).toHaveBeenCalledTimes(8);
  expect(onException.mock.calls).toEqual([[new Error('No connection'), undefined]]);
});

test('settings come in groups; a refused switch goes back alone', async () => {
  const setting = (name: string, group_title: string, group_priority: number) => ({
    name,
    active: false,
    group_title,
    group_priority,
  });
  mockHttp.mockResolvedValueOnce([
    setting('a', 'Trading', 1),
    setting('b', 'Account', 5),
    setting('c', 'Trading', 1),
  ]);
  const config = notificationsQuery();
  const groups = await queryFetch(config);
  expect(groups.map(([title, items]) => [title, items.map(({ name }) => name)])).toEqual([
    ['Account', ['b']],
    ['Trading', ['a', 'c']],
  ]);

  // The first switch hangs until this is called, which lets the second one finish in between.
  let refuse: (error: Error) => void = () => {};
  mockHttp.mockReturnValueOnce(
    new Promise((_resolve, reject) => {
      refuse = reject;
    }),
  );
  mockHttp.mockResolvedValueOnce({});
  const toggle = (name: string) =>
    mutationExecute(notificationToggleMutation(), { notifications: [{ name, active: true }] });
  const refused = toggle('a');
  await toggle('b');
  refuse(new Error('Refused'));
  await expect(refused).rejects.toThrow('Refused');

  // Putting back a whole snapshot from before the first switch would have turned 'b' off as well.
  const active = queryGet(config)?.flatMap(([, items]) => items.filter((item) => item.active));
  expect(active?.map(({ name }) => name)).toEqual(['b']);
});
