/*
 * Builds the fixed pages of campaigns, forecasts and launch projects as a title and a body of
 * HTML. `CAMPAIGN_PAGES` pairs a pattern for the path with a function that gets the path and the
 * language. Most texts come from tables by language and go through `writtenPage`, while the
 * forecast index and the project pages put their HTML together here. An unknown forecast or
 * project gives undefined instead of a page. Nothing is kept between calls.
 */
import type { Language, Phrase } from '../engine/languages';
import { KXT_LAUNCH, LAUNCH_TOKENS } from '../engine/launchTokens';
import { type WebPage, type Written, writtenPage } from './writtenPage';

/** Gives nothing for a path that leads nowhere after all. */
export type WebPageRule = [
  path: RegExp,
  page: (path: string, language: Language) => WebPage | undefined,
];

/**
 * `tarnwickPage` puts this in front of its body, so the colours travel with that page and no other
 * page here gets them.
 */
const TARNWICK_STYLE =
  '<style>:root { background: #01173b; color: #fff; } h1, a { color: #e9bc57; }</style>';

/**
 * The last entry of each language is markup, not plain text. The link leads to the same address in
 * all three.
 */
const TARNWICK: Written = {
  en: [
    'Tarnwick',
    'The old mine has opened again. Every day you get one swing of the pickaxe, and some swings strike gold.',
    'Prizes are paid in XAUT to your main balance.',
    '<a href="/terms/tarnwick-campaign">Rules of the campaign</a>',
  ],
  uk: [
    'Tarnwick',
    'Стара шахта знову відкрита. Щодня ви маєте один удар кайлом, і дехто натрапляє на золото.',
    'Призи виплачуємо в XAUT на основний баланс.',
    '<a href="/terms/tarnwick-campaign">Правила кампанії</a>',
  ],
  zh: [
    'Tarnwick',
    '老矿重新开放。每天您有一次挥镐机会，说不定就能挖到黄金。',
    '奖品以 XAUT 发放到您的主余额。',
    '<a href="/terms/tarnwick-campaign">活动规则</a>',
  ],
};

/**
 * Its pattern ends at a word boundary, so `/trade-battle`, `/m/trade-battle` and whatever follows
 * them after a slash all show this text.
 */
const TRADE_BATTLE: Written = {
  en: [
    'Drovak trading battle',
    'Two teams, one week. Every deal that you make adds to your team’s volume, and the team in front shares the prize.',
    '<a href="/terms/trade-battle">Rules of the battle</a>',
  ],
  uk: [
    'Торгова битва Drovak',
    'Дві команди, один тиждень. Кожна ваша угода додає обсягу вашій команді, а команда-переможець ділить приз.',
    '<a href="/terms/trade-battle">Правила битви</a>',
  ],
  zh: [
    'Drovak 交易对战',
    '两支队伍，一周时间。您的每笔成交都会计入队伍的交易量，领先的队伍瓜分奖金。',
    '<a href="/terms/trade-battle">对战规则</a>',
  ],
};

/**
 * Text alone: no ranking is worked out here. Its pattern takes only the exact path under `/m/`,
 * without a final slash.
 */
const BOT_COMPETITION: Written = {
  en: [
    'Bot competition',
    'Join with grid bots or with DCA bots. Each kind has its own ranking and its own prizes.',
    'Your place follows the volume that your bots of that kind trade between the start and the end. Demo bots don’t count.',
    'The winners are named a few days after the end, once all trades are checked.',
    '<a href="/terms/trading-bots">Terms of trading bots</a>',
  ],
  uk: [
    'Змагання ботів',
    'Беріть участь із сітковими або DCA-ботами. Кожен вид має свій рейтинг і свої призи.',
    'Ваше місце залежить від обсягу, який ваші боти цього виду наторгують від початку до кінця змагання. Демоботи не враховуються.',
    'Переможців назвемо за кілька днів після завершення, коли перевіримо всі угоди.',
    '<a href="/terms/trading-bots">Умови торгових ботів</a>',
  ],
  zh: [
    '机器人竞赛',
    '使用网格机器人或 DCA 机器人参赛。每类都有各自的排名和奖品。',
    '名次取决于您的该类机器人在竞赛期间的交易量。模拟机器人不计入。',
    '竞赛结束几天后，核对完所有成交即公布获奖者。',
    '<a href="/terms/trading-bots">交易机器人条款</a>',
  ],
};

/**
 * The key is the last part of the event's address, and the order here is the order of the list on
 * the index. A new entry gets both its link and its page from this one place.
 */
const FORECAST_EVENTS = new Map<string, Phrase>([
  [
    'btc-above-100k',
    {
      en: 'Will BTC end the month above 100,000 USDT?',
      uk: 'Чи завершить BTC місяць вище за 100,000 USDT?',
      zh: 'BTC 月底会高于 100,000 USDT 吗？',
    },
  ],
  [
    'eth-beats-btc',
    {
      en: 'Will ETH gain more than BTC this week?',
      uk: 'Чи зросте ETH цього тижня більше, ніж BTC?',
      zh: '本周 ETH 的涨幅会超过 BTC 吗？',
    },
  ],
  [
    'gold-record',
    {
      en: 'Will gold set a new record this quarter?',
      uk: 'Чи встановить золото новий рекорд цього кварталу?',
      zh: '本季度黄金会创新高吗？',
    },
  ],
]);

/**
 * The first string of each text is also the link's text on the index, so it has to stay short. A
 * key `event` would never be reached, because `forecastsPage` tests for that word first.
 */
const FORECAST_PAGES = new Map<string, Written>([
  [
    'positions',
    {
      en: ['Positions', 'You have no open predictions.'],
      uk: ['Позиції', 'У вас немає відкритих прогнозів.'],
      zh: ['仓位', '您没有进行中的预测。'],
    },
  ],
  [
    'history',
    {
      en: ['History', 'Predictions that were decided show here.'],
      uk: ['Історія', 'Тут з’являться прогнози, результат яких уже відомий.'],
      zh: ['历史', '已有结果的预测会显示在这里。'],
    },
  ],
  [
    'settings',
    {
      en: ['Settings', 'Stakes are taken from your main balance.'],
      uk: ['Налаштування', 'Ставки списуються з основного балансу.'],
      zh: ['设置', '投注金额从主余额中扣除。'],
    },
  ],
]);

const FORECASTS: Phrase = { en: 'Open events', uk: 'Відкриті події', zh: '进行中的事件' };

/**
 * Follows the question on every event's page; the index doesn't show it.
 */
const FORECAST_RULE: Phrase = {
  en: 'The exchange’s last price at 00:00 UTC decides.',
  uk: 'Вирішує остання ціна на біржі о 00:00 UTC.',
  zh: '以交易所 00:00 UTC 的最新价格为准。',
};

/**
 * The text goes into the HTML as it is, so callers pass only texts from the tables above.
 * `event/gold-record` leads to `/forecasts/event/gold-record`.
 */
const link = (path: string, text: string) => `<a href="/forecasts/${path}">${text}</a>`;

function forecastsPage(path: string, language: Language): WebPage | undefined {
  // `/forecasts/event/gold-record` splits into an empty part, `forecasts`, `event` and
  // `gold-record`; without the first two, `page` is `event` and `slug` is `gold-record`. For
  // `/forecasts` and `/forecasts/` the page is undefined or empty, and both reach the index below.
  const [page, slug = ''] = path.split('/').slice(2);
  if (page === 'event') {
    const event = FORECAST_EVENTS.get(slug);
    // An unknown slug, or none, finds no event, and the undefined is passed on as "no such page".
    return event && writtenPage([event[language], FORECAST_RULE[language]]);
  }
  // Whatever follows the page's name is ignored: `/forecasts/history/2` shows the history.
  if (page) {
    const texts = FORECAST_PAGES.get(page);
    return texts && writtenPage(texts[language]);
  }
  const events = [...FORECAST_EVENTS].map(
    ([id, text]) => `<li>${link(`event/${id}`, text[language])}</li>`,
  );
  const pages = [...FORECAST_PAGES].map(([id, texts]) => link(id, texts[language][0]));
  return {
    title: FORECASTS[language],
    body: `<ul>${events.join('')}</ul><p>${pages.join(' · ')}</p>`,
  };
}

/** A project's own site, which speaks English alone. */
function projectPage(path: string): WebPage | undefined {
  // The slash before the slug makes the whole last part of the path count, so a slug that merely
  // ends like another isn't mistaken for it. A path with a final slash matches no token and gives
  // no page.
  const token = [...LAUNCH_TOKENS, KXT_LAUNCH].find(({ slug }) => path.endsWith(`/${slug}`));
  return (
    token && {
      title: token.name,
      body: `<p>${token.summary.en}</p>
<h3>The token</h3><p>${token.ticker} pays for the service and gives its holders a say in its fees.</p>
<h3>Use of the funds</h3><ul><li>55% development</li><li>25% growth</li><li>20% reserve</li></ul>`,
    }
  );
}

function tarnwickPage(_: string, language: Language): WebPage {
  // Takes the written page apart and builds a new one, so the style comes before the first line of
  // the body.
  const { body, title } = writtenPage(TARNWICK[language]);
  return { title, body: TARNWICK_STYLE + body };
}

/** The pages of the site that campaigns, predictions and launchpad projects have. */
export const CAMPAIGN_PAGES: WebPageRule[] = [
  [/^\/tarnwick\/*$/, tarnwickPage],
  [/^(\/m)?\/trade-battle\b/, (_, language) => writtenPage(TRADE_BATTLE[language])],
  [/^\/m\/bots_tournament$/, (_, language) => writtenPage(BOT_COMPETITION[language])],
  [/^\/forecasts(\/|$)/, forecastsPage],
  [/^\/(launchpad|help)\/projects\//, projectPage],
];
