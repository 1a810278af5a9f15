/*
 * Serves the switches for each kind of notification and the messages in the account's inbox. A
 * single table of groups drives both directions: reading flattens it into one list in the user's
 * language, and writing accepts only names found in it. The switches themselves are kept by the
 * shared notices object, while messages are read and marked directly in the inbox.
 */
import type { Exchange } from '../engine/Exchange';
import { failField } from '../engine/fail';
import type { Phrase } from '../engine/languages';
import { Notices } from '../engine/notices';
import type { Routes } from '../server/routes';

/**
 * The keys of kinds are the names that clients send back and that the notices are switched by; the
 * phrases are only for display.
 */
type Group = { title: Phrase; priority: number; kinds: Record<string, Phrase> };

const GROUPS: Group[] = [
  {
    title: { en: 'Account', uk: 'Акаунт', zh: '账户' },
    priority: 30,
    kinds: {
      login: { en: 'New logins', uk: 'Нові входи', zh: '新登录' },
      security: { en: 'Security changes', uk: 'Зміни безпеки', zh: '安全设置变更' },
      verification: { en: 'Verification status', uk: 'Статус верифікації', zh: '认证状态' },
    },
  },
  {
    title: { en: 'Money', uk: 'Гроші', zh: '资金' },
    priority: 20,
    kinds: {
      deposit: { en: 'Deposits', uk: 'Поповнення', zh: '充值' },
      withdrawal: { en: 'Withdrawals', uk: 'Виведення', zh: '提现' },
      earn: { en: 'Earn payouts', uk: 'Виплати Заробітку', zh: '理财收益' },
    },
  },
  {
    title: { en: 'Trading', uk: 'Торгівля', zh: '交易' },
    priority: 10,
    kinds: {
      order_filled: { en: 'Filled orders', uk: 'Виконані ордери', zh: '已成交订单' },
      order_cancelled: { en: 'Cancelled orders', uk: 'Скасовані ордери', zh: '已取消订单' },
      margin_call: { en: 'Margin calls', uk: 'Маржин-коли', zh: '追加保证金通知' },
      price_alert: { en: 'Price alerts', uk: 'Сповіщення про ціну', zh: '价格提醒' },
    },
  },
];

/** Which kinds of notification each account receives: all but those switched off. */
export function notificationsRoutes({ get, post }: Routes, { inbox, product }: Exchange) {
  const notices = product(Notices);

  get('/v2/notifications', ({ account, language }) => ({
    data: GROUPS.flatMap(({ kinds, priority, title }) =>
      Object.entries(kinds).map(([name, words]) => ({
        name,
        title: words[language],
        group_title: title[language],
        group_priority: priority,
        active: notices.isOn(account, name),
      })),
    ),
  }));

  post('/v2/notifications', ({ account, body }) => {
    // Anything but a list becomes an empty list, which is refused just below.
    const wanted = Array.isArray(body.notifications) ? body.notifications : [];
    // The whole list is checked before the first switch is moved, so one unknown name leaves
    // everything as it was. Object.hasOwn keeps inherited names such as "toString" from passing as
    // kinds.
    if (
      wanted.length === 0 ||
      wanted.some(({ name }) => !GROUPS.some(({ kinds }) => Object.hasOwn(kinds, name)))
    ) {
      failField('notifications', 'Unknown kind of notification');
    }
    // A missing active counts as false and switches the kind off.
    for (const { name, active } of wanted) notices.switch(account, name, Boolean(active));
  });

  /** What the exchange has written to the user. */
  get('/v2/notifications/messages', ({ account }) => ({ data: inbox.of(account) }));

  post('/v2/notifications/messages', ({ account, body }) => {
    const ids = Array.isArray(body.ids) ? body.ids : failField('ids', 'Name the messages');
    // The search starts from the account's own inbox, so ids that are not in it are passed over
    // silently.
    for (const message of inbox.of(account).filter(({ id }) => ids.includes(id))) {
      // Only a literal true marks a message as read; any other value, or none, marks it unread.
      message.isReaded = body.isReaded === true;
    }
  });
}
