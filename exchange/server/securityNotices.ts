// What the owner of an account is told when somebody enters it or changes what protects it.
import type { Account } from '../engine/accounts';
import type { Exchange } from '../engine/Exchange';
import type { Language, Phrase } from '../engine/languages';
import { Notices } from '../engine/notices';
import type { Session } from '../engine/sessions';
import { deviceOf, visitorIn } from './visitor';

/**
 * Routes that the notices carry. This one serves both a changed password and a new login.
 */
const SESSIONS = 'korvex://settings/sessions';
const FACTORS = 'korvex://settings/2fa';
const API = 'korvex://settings/api';
const WHITELIST = 'korvex://settings/whitelist';

/**
 * The whole text of a notice about a change, and the closing sentence of one about a login.
 */
const NOT_YOU: Phrase = {
  en: 'If this wasn’t you, reset your password at once and contact support.',
  uk: 'Якщо це були не ви, негайно скиньте пароль і зверніться в підтримку.',
  zh: '如果不是您本人操作，请立即重置密码并联系客服。',
};

type Change = { title: Phrase; route: string };

/**
 * With satisfies, every entry is checked against Change while the exact keys are kept.
 * securityChangeTell takes its allowed names from them, so a new entry here can be told at once
 * and a misspelt name does not compile.
 */
const CHANGES = {
  addressAdded: {
    title: {
      en: 'Address added to your whitelist',
      uk: 'До білого списку додано адресу',
      zh: '白名单已添加地址',
    },
    route: WHITELIST,
  },
  apiKeyMade: {
    title: { en: 'API key created', uk: 'Створено ключ API', zh: 'API 密钥已创建' },
    route: API,
  },
  appAllowed: {
    title: {
      en: 'App connected to your account',
      uk: 'До акаунта під’єднано застосунок',
      zh: '已有应用连接到您的账户',
    },
    route: 'korvex://settings/authorizations',
  },
  passkeyAdded: {
    title: { en: 'Passkey added', uk: 'Додано ключ доступу', zh: '通行密钥已添加' },
    route: FACTORS,
  },
  passkeyRemoved: {
    title: { en: 'Passkey removed', uk: 'Прибрано ключ доступу', zh: '通行密钥已移除' },
    route: FACTORS,
  },
  passwordChanged: {
    title: { en: 'Password changed', uk: 'Пароль змінено', zh: '密码已修改' },
    route: SESSIONS,
  },
  providerLinked: {
    title: { en: 'New way to log in', uk: 'Новий спосіб входу', zh: '新增登录方式' },
    route: 'korvex://settings/providers',
  },
  totpOff: {
    title: {
      en: 'Authenticator app turned off',
      uk: 'Застосунок для автентифікації вимкнено',
      zh: '身份验证器已关闭',
    },
    route: FACTORS,
  },
  totpOn: {
    title: {
      en: 'Authenticator app turned on',
      uk: 'Застосунок для автентифікації увімкнено',
      zh: '身份验证器已开启',
    },
    route: FACTORS,
  },
  whitelistOff: {
    title: {
      en: 'Address whitelist turned off',
      uk: 'Білий список адрес вимкнено',
      zh: '地址白名单已关闭',
    },
    route: WHITELIST,
  },
} satisfies Record<string, Change>;

/** `by`: the session that has made the change. */
export function securityChangeTell(
  { product }: Exchange,
  change: keyof typeof CHANGES,
  owner: Account,
  by?: Session,
): void {
  // The entry adds title and route to the shared kind and text. It is spread last, so a field of
  // the same name in an entry would win.
  const notice = { kind: 'security', text: NOT_YOU, ...CHANGES[change] } as const;
  product(Notices).send(owner, notice, by);
}

/** `by`: the session that let a computer in. */
export function loginTell({ product }: Exchange, { owner, visitor }: Session, by?: Session): void {
  // The device is read from the visitor stored with the session, so the notice describes the
  // computer that was let in, not the one that did so.
  const { browser, os } = deviceOf(visitor);
  // Only the country depends on the language, so the place is built once for each, giving
  // something like "Firefox, Linux, Germany".
  const place = (language: Language) =>
    `${browser}, ${os}, ${visitorIn(language, visitor).country}`;
  // Chinese ends the sentence with its own full stop and no space, so the three texts are not
  // joined by one common pattern.
  const text = {
    en: `${place('en')}. ${NOT_YOU.en}`,
    uk: `${place('uk')}. ${NOT_YOU.uk}`,
    zh: `${place('zh')}。${NOT_YOU.zh}`,
  };
  const title = { en: 'New login', uk: 'Новий вхід', zh: '新登录' };
  // An ordinary sign-in comes here from sessionOpen without `by`, as no other session took part.
  product(Notices).send(owner, { kind: 'login', title, text, route: SESSIONS }, by);
}
