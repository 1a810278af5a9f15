import type { Homepage } from '#/features/home/core/homepage';
import type { Language, Phrase } from '../engine/languages';

const SIGN_UP: Phrase = { en: 'Sign up', uk: 'Зареєструватися', zh: '注册' };
const LOG_IN: Phrase = { en: 'Log in', uk: 'Увійти', zh: '登录' };
const SEE_CARD: Phrase = { en: 'See the card', uk: 'Про картку', zh: '了解此卡' };

type Banner = { picture: string; link: string; title: Phrase; description: Phrase };

const WELCOME: Banner[] = [
  {
    picture: 'trade',
    link: 'login',
    title: {
      en: 'Buy, trade and earn crypto',
      uk: 'Купуйте, торгуйте й заробляйте на крипті',
      zh: '买币、交易、赚收益',
    },
    description: {
      en: 'Open a free account in a few minutes and start with as little as you like.',
      uk: 'Відкрийте безкоштовний акаунт за кілька хвилин і почніть із будь-якої суми.',
      zh: '几分钟即可免费开户，金额多少都能开始。',
    },
  },
  {
    picture: 'card',
    link: 'korvex://crypto-card/landing',
    title: { en: 'Pay with your coins', uk: 'Платіть своїми монетами', zh: '用您的币付款' },
    description: {
      en: 'The Zephra card spends crypto wherever cards are taken, and pays cashback.',
      uk: 'Картка Zephra витрачає крипту всюди, де приймають картки, і повертає кешбек.',
      zh: 'Zephra 卡可在任何接受银行卡的地方消费加密货币，还有返现。',
    },
  },
];

const PRODUCTS: Banner[] = [
  {
    picture: 'schedule',
    link: 'korvex://auto-invest/overview',
    title: { en: 'Invest on a schedule', uk: 'Інвестуйте за розкладом', zh: '按计划投资' },
    description: {
      en: 'Buy a little every day, week or month.',
      uk: 'Купуйте потроху щодня, щотижня або щомісяця.',
      zh: '每天、每周或每月买入一点。',
    },
  },
  {
    picture: 'earn',
    link: 'korvex://lending',
    title: { en: 'Earn interest', uk: 'Заробляйте відсотки', zh: '赚取利息' },
    description: {
      en: 'Fixed and flexible plans for the coins that you hold.',
      uk: 'Фіксовані й гнучкі плани для монет, які у вас є.',
      zh: '为您持有的币种提供定期和活期计划。',
    },
  },
  {
    picture: 'friends',
    link: 'korvex://referral',
    title: { en: 'Invite a friend', uk: 'Запросіть друга', zh: '邀请好友' },
    description: {
      en: 'Get a share of their trading fees.',
      uk: 'Отримуйте частку його торгових комісій.',
      zh: '分享好友的交易手续费。',
    },
  },
  {
    picture: 'year',
    link: 'korvex://highlights',
    title: { en: 'Your year', uk: 'Ваш рік', zh: '您的一年' },
    description: {
      en: 'Look back at what you did with Korvex.',
      uk: 'Згадайте, що ви зробили з Korvex.',
      zh: '回顾您在 Korvex 的这一年。',
    },
  },
];

/** What the home screen advertises: to guests as slides with buttons, to all as a stack of cards. */
export function homeBanners(
  origin: string,
  language: Language,
): Pick<Homepage, 'banners' | 'products'> {
  const wordsOf = ({ description, picture, title }: Banner) => ({
    title: title[language],
    description: description[language],
    image: `${origin}/cdn/static/img/home/${picture}.svg`,
  });
  return {
    banners: WELCOME.map((banner) => ({
      ...wordsOf(banner),
      link: banner.link === 'login' ? null : banner.link,
      btn: { link: 'register', text: SIGN_UP[language] },
      extraBtn: {
        link: banner.link,
        text: (banner.link === 'login' ? LOG_IN : SEE_CARD)[language],
      },
    })),
    products: PRODUCTS.map((banner) => ({ ...wordsOf(banner), link: banner.link })),
  };
}
