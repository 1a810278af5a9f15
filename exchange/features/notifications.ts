import type { Exchange } from '../engine/Exchange';
import { failField } from '../engine/fail';
import { Notices } from '../engine/notices';
import type { Routes } from '../server/routes';

const KINDS: [group: string, priority: number, kinds: [name: string, title: string][]][] = [
  [
    'Account',
    30,
    [
      ['login', 'New logins'],
      ['security', 'Security changes'],
      ['verification', 'Verification status'],
    ],
  ],
  [
    'Money',
    20,
    [
      ['deposit', 'Deposits'],
      ['withdrawal', 'Withdrawals'],
      ['earn', 'Earn payouts'],
    ],
  ],
  [
    'Trading',
    10,
    [
      ['order_filled', 'Filled orders'],
      ['margin_call', 'Margin calls'],
      ['price_alert', 'Price alerts'],
    ],
  ],
];

const SETTINGS = KINDS.flatMap(([group_title, group_priority, kinds]) =>
  kinds.map(([name, title]) => ({ name, title, group_title, group_priority })),
);

/** Which kinds of notification each account receives: all but those switched off. */
export function notificationsRoutes({ get, post }: Routes, { inbox, product }: Exchange) {
  const notices = product(Notices);

  get('/v2/notifications', ({ account }) => ({
    data: SETTINGS.map((setting) => ({
      ...setting,
      active: notices.isOn(account, setting.name),
    })),
  }));

  post('/v2/notifications', ({ account, body }) => {
    const wanted = Array.isArray(body.notifications) ? body.notifications : [];
    if (wanted.length === 0 || wanted.some(({ name }) => !SETTINGS.some((s) => s.name === name))) {
      failField('notifications', 'Unknown kind of notification');
    }
    for (const { name, active } of wanted) notices.switch(account, name, Boolean(active));
  });

  /** What the exchange has written to the user. */
  get('/v2/notifications/messages', ({ account }) => ({ data: inbox.of(account) }));

  post('/v2/notifications/messages', ({ account, body }) => {
    const ids = Array.isArray(body.ids) ? body.ids : failField('ids', 'Name the messages');
    for (const message of inbox.of(account).filter(({ id }) => ids.includes(id))) {
      message.isReaded = body.isReaded === true;
    }
  });
}
