/*
 * Supplies the fixed details of the projects on a launchpad: ticker, name, price, a summary in
 * each language and a slug. Rows are written compactly as tuples and, when the module loads,
 * mapped once into the exported objects, in the same order and with the slug derived from the
 * name. The KXT entry stands apart: it has no colour, and its slug is written by hand, since
 * lower-casing its two-word name would leave a space in it. Both exports are built a single time
 * and shared by whoever imports them.
 */
import type { Phrase } from './languages';

/**
 * Fields are told apart by position alone. The ticker, name and color are all strings, so two of
 * them swapped would still compile; the destructuring in LAUNCH_TOKENS has to follow this order.
 * Because the summary is a Phrase, a row that lacks one of the languages in LANGUAGES does not
 * compile, so a language added there has to be added to each row here too.
 */
type Row = [ticker: string, name: string, price: number, color: string, summary: Phrase];

/**
 * The annotation is needed: without it a row would be inferred as an array of mixed values, and
 * name.toLowerCase() further down would not compile. The first row ends up with ticker LUMQ, name
 * Lumiq, price 0.25 and slug lumiq. Lower-casing is the only change made, so a name with a space
 * would keep it in its slug, and two names that differ only in case would share one.
 */
const ROWS: Row[] = [
  [
    'LUMQ',
    'Lumiq',
    0.25,
    '#5b5bd6',
    {
      en: 'A marketplace where rooftop solar owners sell spare power to their neighbours.',
      uk: 'Майданчик, де власники сонячних дахів продають сусідам зайву енергію.',
      zh: '屋顶太阳能业主向邻居出售余电的市场。',
    },
  ],
  [
    'ORVN',
    'Orvane',
    0.08,
    '#0f9d8a',
    {
      en: 'Cargo insurance that pays out by itself when a ship is late.',
      uk: 'Страхування вантажів, яке саме виплачує гроші, коли судно запізнюється.',
      zh: '船只延误时自动赔付的货运保险。',
    },
  ],
  [
    'TESK',
    'Teskra',
    1.2,
    '#d9662b',
    {
      en: 'Rents idle graphics cards to animation studios by the minute.',
      uk: 'Похвилинно здає вільні відеокарти анімаційним студіям.',
      zh: '将闲置显卡按分钟出租给动画工作室。',
    },
  ],
  [
    'VELM',
    'Velmora',
    0.5,
    '#b23a7a',
    {
      en: 'Splits music royalties among everybody on a track, every day.',
      uk: 'Щодня ділить музичні роялті між усіма, хто працював над треком.',
      zh: '每天为曲目的所有参与者分配音乐版税。',
    },
  ],
  [
    'QIRO',
    'Qiron',
    0.04,
    '#2878c8',
    {
      en: 'Weather stations run by farmers, who are paid for their readings.',
      uk: 'Метеостанції фермерів, яким платять за їхні дані.',
      zh: '由农民运营的气象站，按数据获得报酬。',
    },
  ],
  [
    'BRAQ',
    'Braqet',
    0.6,
    '#7a8b1e',
    {
      en: 'Tickets that can be resold only at their face value.',
      uk: 'Квитки, які можна перепродати лише за номінальною ціною.',
      zh: '只能按面值转售的门票。',
    },
  ],
  [
    'NUVK',
    'Nuvik',
    0.15,
    '#3f7f93',
    {
      en: 'Encrypted storage spread over thousands of home servers.',
      uk: 'Зашифроване сховище, розподілене між тисячами домашніх серверів.',
      zh: '分布在数千台家用服务器上的加密存储。',
    },
  ],
  [
    'SLVN',
    'Solvenna',
    2,
    '#c0392b',
    {
      en: 'Short loans to small exporters, backed by their invoices.',
      uk: 'Короткі позики малим експортерам під заставу їхніх рахунків.',
      zh: '以发票为担保，向小型出口商提供短期贷款。',
    },
  ],
  [
    'HADR',
    'Hadrix',
    0.32,
    '#6c4ab6',
    {
      en: 'Proves where a spare part was made and who has owned it.',
      uk: 'Підтверджує, де виготовили запчастину й хто нею володів.',
      zh: '证明零件的产地及历任所有者。',
    },
  ],
  [
    'PELQ',
    'Pelquin',
    0.1,
    '#1f8f4e',
    {
      en: 'Street maps kept up to date by delivery riders.',
      uk: 'Карти вулиць, які оновлюють кур’єри.',
      zh: '由外卖骑手持续更新的街道地图。',
    },
  ],
  [
    'ZOMR',
    'Zomira',
    0.75,
    '#c98a12',
    {
      en: 'Game items that players carry from one world to the next.',
      uk: 'Ігрові предмети, які гравці переносять з одного світу в інший.',
      zh: '玩家可在不同游戏世界间携带的道具。',
    },
  ],
  [
    'KELV',
    'Kelvara',
    0.2,
    '#2b6cb0',
    {
      en: 'Tracks the temperature of medicines from factory to pharmacy.',
      uk: 'Стежить за температурою ліків від заводу до аптеки.',
      zh: '跟踪药品从工厂到药房的温度。',
    },
  ],
  [
    'DRUV',
    'Druvo',
    0.05,
    '#8a5a2b',
    {
      en: 'Shares the income of charging points with those who fund them.',
      uk: 'Ділиться доходом зарядних станцій з тими, хто їх фінансує.',
      zh: '与出资者分享充电桩的收入。',
    },
  ],
  [
    'FENQ',
    'Fenqo',
    0.4,
    '#d1495b',
    {
      en: 'Pays translators for each sentence as it is accepted.',
      uk: 'Платить перекладачам за кожне речення, щойно його прийнято.',
      zh: '每句译文通过后即向译者付款。',
    },
  ],
  [
    'MIRV',
    'Mirvane',
    1.5,
    '#00798c',
    {
      en: 'Lets researchers buy health data with the consent of its owners.',
      uk: 'Дає дослідникам купувати медичні дані за згодою їхніх власників.',
      zh: '让研究人员在所有者同意下购买健康数据。',
    },
  ],
  [
    'OSTQ',
    'Ostiq',
    0.12,
    '#55606e',
    {
      en: 'Door keys that landlords hand out and take back from a phone.',
      uk: 'Ключі від дверей, які орендодавець видає й забирає з телефона.',
      zh: '房东可用手机发放和收回的门锁钥匙。',
    },
  ],
  [
    'YARV',
    'Yarvel',
    0.9,
    '#9c3fb0',
    {
      en: 'A register of carbon credits in which none can be sold twice.',
      uk: 'Реєстр вуглецевих кредитів, у якому жоден не можна продати двічі.',
      zh: '碳信用登记册，任何一份都无法重复出售。',
    },
  ],
];

/** Invented tokens that the launchpad sells. None of them has a market or a network yet. */
export const LAUNCH_TOKENS = ROWS.map(([ticker, name, price, color, summary]) => ({
  ticker,
  name,
  price,
  color,
  summary,
  slug: name.toLowerCase(),
}));

/** The launchpad's first project was the exchange's own token. */
export const KXT_LAUNCH = {
  ticker: 'KXT',
  name: 'Korvex Token',
  price: 20,
  summary: {
    en: 'The exchange’s own token: it lowers fees and opens the launchpad.',
    uk: 'Власний токен біржі: зменшує комісії та відкриває лаунчпад.',
    zh: '交易所自有代币：降低手续费，并开放 Launchpad。',
  },
  slug: 'korvex-token',
};
