import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { type CaptureRuntime, captureInit } from '#/shared/capture/core/captureRuntime';
import { generalStore } from '#/shared/other/store/generalStore';
import { notificationsQuery } from './core/api/notificationsQuery';
import { notificationToggleMutation } from './core/api/notificationToggleMutation';
import { notificationsInit } from './notificationsInit';
import { notificationsMarketingTopicSync } from './notificationsMarketingTopicSync';
import { notificationsStore } from './notificationsStore';
import type { PushMessage } from './PushMessage';

let mockService: string[] = [];
let mockFailure: Error | null = null;
let mockDeliver: (message: PushMessage) => void;
let mockTokenRenew: (token: string) => void;
function mockCall(name: string) {
  return async (value: string) => {
    mockService.push(value ? `${name} ${value}` : name);
    if (mockFailure) throw mockFailure;
  };
}
const mockDisplay = jest.fn(async (_shown: object) => {});
const mockHttp = jest.fn();

jest.mock('#/platform/push', () => ({
  pushTopicSubscribe: mockCall('join'),
  pushTopicUnsubscribe: mockCall('leave'),
  pushMessagesListen: (listener: typeof mockDeliver) => {
    mockDeliver = listener;
  },
}));
jest.mock('#/platform/pushStream', () => ({
  pushConnect() {},
  pushTokenGet: mockCall('token'),
  pushTokenListen: (listener: typeof mockTokenRenew) => {
    mockTokenRenew = listener;
  },
}));
jest.mock('#/platform/localNotifications', () => ({
  localNotificationDisplay: (shown: object) => mockDisplay(shown),
  notificationChannelCreate: async () => {},
}));
jest.mock('#/shared/api/core/http/httpExecute', () => ({
  httpExecute: (request: object) => mockHttp(request),
}));

const onException = jest.fn(() => 'id');
captureInit({ onException } as Partial<CaptureRuntime> as CaptureRuntime);

beforeEach(() => {
  mockService = [];
  mockFailure = null;
});

test('the phone is subscribed to one marketing topic at most', async () => {
  await notificationsMarketingTopicSync(null);
  expect(mockService).toEqual([]);

  await notificationsMarketingTopicSync('news_en');
  await notificationsMarketingTopicSync('news_de');
  await notificationsMarketingTopicSync(null);
  expect(mockService).toEqual([
    'token',
    'join news_en',
    'token',
    'leave news_en',
    'join news_de',
    'token',
    'leave news_de',
  ]);
  expect(notificationsStore.getState().marketingTopic).toBeNull();
});

test('a phone without push service is no fault; other failures are reported after three retries', async () => {
  jest.useFakeTimers();
  for (const message of ['MISSING_INSTANCEID_SERVICE', 'No connection']) {
    mockFailure = new Error(message);
    const end = notificationsMarketingTopicSync('news_en');
    await jest.advanceTimersByTimeAsync(60_000);
    await end;
  }
  jest.useRealTimers();
  expect(mockService).toHaveLength(8);
  expect(onException.mock.calls).toEqual([[new Error('No connection'), undefined]]);
});

test('a message in front of the user is shown by the app, with the sender’s wishes', () => {
  notificationsInit();
  mockDeliver({ data: { event: 'other' } });
  expect(mockDisplay).not.toHaveBeenCalled();

  const data = { route: 'trade' };
  mockDeliver({ data, notification: { title: 'Margin call', android: { channelId: 'liq0' } } });
  expect(mockDisplay).toHaveBeenCalledWith(
    expect.objectContaining({
      title: 'Margin call',
      data,
      android: { channelId: 'liq0', importance: 'high', smallIcon: 'notification_icon' },
    }),
  );
});

test('a renewed token replaces only one that is in use', () => {
  notificationsInit();
  mockTokenRenew('first');
  expect(generalStore.getState().fcmToken).toBeUndefined();
  generalStore.setState({ fcmToken: 'old' });
  mockTokenRenew('second');
  expect(generalStore.getState().fcmToken).toBe('second');
  generalStore.setState({ fcmTokenOptions: { appName: 'staging' } });
  mockTokenRenew('third');
  expect(generalStore.getState().fcmToken).toBe('second');
});

test('settings come in groups; a refused switch goes back alone', async () => {
  const setting = (name: string, group_title: string, group_priority: number) => ({
    name,
    active: false,
    group_title,
    group_priority,
  });
  mockHttp.mockResolvedValueOnce({
    data: [setting('a', 'Trading', 1), setting('b', 'Account', 5), setting('c', 'Trading', 1)],
  });
  const config = notificationsQuery();
  const groups = await queryFetch(config);
  expect(groups.map(([title, items]) => [title, items.map(({ name }) => name)])).toEqual([
    ['Account', ['b']],
    ['Trading', ['a', 'c']],
  ]);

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

  const active = queryGet(config)?.flatMap(([, items]) => items.filter((item) => item.active));
  expect(active?.map(({ name }) => name)).toEqual(['b']);
});
