/*
 * Serves the exchange's web site as HTML in the language that the address names. webPageIsWanted
 * decides from the address and the fetch destination whether a request gets such a page at all.
 * webPageSend then cuts the language off the path, lets the first fitting entry of the page table
 * make title and body, and puts the language back into the links. Most texts are lists by language
 * that writtenPage turns into a page, and a path that nothing fits gets a translated page with
 * status 404.
 */
import type { FastifyReply, FastifyRequest } from 'fastify';
import { LANGUAGES, languageFind } from '../engine/languages';
import { CAMPAIGN_PAGES, type WebPageRule } from './campaignPages';
import { helpArticle } from './helpArticles';
import { htmlPage } from './htmlPage';
import { type Written, writtenPage } from './writtenPage';

/**
 * The body of blog and institutional pages and of campaigns without an entry of their own. Only
 * the first two links get a language put before them, as the others don't begin with a slash.
 */
const LINKS = `<p>Links of every kind:</p><ul>
<li><a id="own" href="/terms">A page of this site</a></li>
<li><a id="app" href="/trade/BTC_USDT">A page that the app has a screen for</a></li>
<li><a id="foreign" href="https://example.com/">A foreign site</a></li>
<li><a id="plain" href="http://example.com/">A site without encryption</a></li>
<li><a id="mail" href="mailto:support@korvex.test">An e-mail address</a></li>
</ul>`;

/**
 * The paragraphs that the terms, additional terms and privacy pages share; each adds its own
 * title.
 */
const TERMS = {
  en: [
    'These terms govern your use of the exchange. They are a sample for development and bind nobody.',
    'You keep your sign-in details to yourself and tell us at once when somebody else may know them.',
    'Prices of crypto assets can change quickly. Trade only with money that you can afford to lose.',
  ],
  uk: [
    'Ці умови визначають, як ви користуєтеся біржею. Це зразок для розробки, і він нікого не зобов’язує.',
    'Ви нікому не розкриваєте даних для входу й одразу повідомляєте нас, якщо їх міг дізнатися хтось інший.',
    'Ціни криптоактивів можуть швидко змінюватися. Торгуйте лише тими грошима, які можете дозволити собі втратити.',
  ],
  zh: [
    '本条款约束您对交易所的使用。此为开发用样本，对任何人均无约束力。',
    '请妥善保管您的登录信息；如他人可能已知晓，请立即告知我们。',
    '加密资产价格可能快速变动。请只用您能承受损失的资金交易。',
  ],
} as const;

/**
 * The title must come first, as in every list of texts here, so the English privacy page has four
 * texts: "Privacy" and the three paragraphs.
 */
const terms = (en: string, uk: string, zh: string): Written => ({
  en: [en, ...TERMS.en],
  uk: [uk, ...TERMS.uk],
  zh: [zh, ...TERMS.zh],
});

/**
 * Links inside the texts are written without a language, the same in all three lists. On
 * /ua/terms/trading-bots, href="/terms" goes out as href="/ua/terms". A link that already named
 * its language would get a second one.
 */
const BOT_TERMS: Written = {
  en: [
    'Terms of trading bots',
    'A bot places orders in your name, with the funds that you give it. Its deals pay the usual trading fees.',
    'Its funds leave your main balance until you stop it. They can lose value, and you may get back less than you put in.',
    'Proposed strategies and their returns are worked out from past prices. They are no advice and promise nothing.',
    'These terms are a sample for development and bind nobody. The <a href="/terms">terms of use</a> apply as well.',
  ],
  uk: [
    'Умови торгових ботів',
    'Бот виставляє ордери від вашого імені коштами, які ви йому надали. За його угоди сплачуються звичайні торгові комісії.',
    'Ці кошти залишають ваш основний баланс, доки ви не зупините бота. Вони можуть знецінитися, і ви отримаєте менше, ніж вклали.',
    'Запропоновані стратегії та їхню дохідність розраховано за минулими цінами. Це не порада й не обіцянка.',
    'Ці умови — зразок для розробки й нікого не зобов’язують. Також діють <a href="/terms">умови користування</a>.',
  ],
  zh: [
    '交易机器人条款',
    '机器人以您的名义，用您投入的资金下单。其成交按常规收取交易手续费。',
    '在您停止机器人之前，这些资金会离开您的主余额。资金可能贬值，您取回的金额可能少于投入。',
    '推荐策略及其收益根据历史价格计算，不构成建议，也不作任何承诺。',
    '本条款为开发用样本，对任何人均无约束力。<a href="/terms">使用条款</a>同样适用。',
  ],
};

const COGNARA: Written = {
  en: [
    'About Cognara',
    'Ask for a strategy or pick a template, check its backtest, and launch it with a budget from your main balance.',
    'A strategy trades futures with that budget alone. Claim its profit or stop it whenever you like.',
  ],
  uk: [
    'Про Cognara',
    'Попросіть стратегію або виберіть шаблон, перегляньте перевірку на історії та запустіть її з бюджетом з основного балансу.',
    'Стратегія торгує ф’ючерсами лише на цей бюджет. Забрати прибуток або зупинити її можна будь-коли.',
  ],
  zh: [
    '关于 Cognara',
    '描述您想要的策略或选择模板，查看回测，然后用主余额中的预算启动。',
    '策略仅用该预算交易合约。您可以随时领取收益或停止策略。',
  ],
};

const OTC: Written = {
  en: ['OTC desk', 'Trade large amounts at a price that is agreed on beforehand.'],
  uk: ['Позабіржова торгівля', 'Торгуйте великими сумами за ціною, погодженою заздалегідь.'],
  zh: ['场外交易', '以事先商定的价格进行大额交易。'],
};

const KX_CARD: Written = {
  en: [
    'KX card',
    'A bank card of our partner bank that spends what you move to it from the exchange.',
    'Order it in the Payvelto app. Once it is issued, you top it up and manage it here.',
  ],
  uk: [
    'KX-картка',
    'Картка нашого банку-партнера, якою ви витрачаєте те, що переказали на неї з біржі.',
    'Замовте її в застосунку Payvelto. Коли її випустять, поповнюйте її та керуйте нею тут.',
  ],
  zh: [
    'KX 卡',
    '我们合作银行的银行卡，可消费您从交易所转入的资金。',
    '请在 Payvelto 应用中申领。发卡后，您可以在这里充值和管理。',
  ],
};

/**
 * A title without paragraphs. It is looked up by language like the rest, so a new language needs
 * an entry here as well.
 */
const NOT_FOUND: Written = {
  en: ['Page not found'],
  uk: ['Сторінку не знайдено'],
  zh: ['未找到页面'],
};

/**
 * Makes a table entry's function from fixed texts. The page is built on each request, since the
 * language is known only then; the path is ignored because the pattern has already picked the
 * texts.
 */
const written =
  (texts: Written): WebPageRule[1] =>
  (_, language) =>
    writtenPage(texts[language]);

/** The exchange's web site, as far as the app links to it. The first fitting entry answers. */
const PAGES: WebPageRule[] = [
  ...CAMPAIGN_PAGES,
  [/^\/terms\/trading-bots$/, written(BOT_TERMS)],
  [/^\/terms\/[\w-]+/, written(terms('Additional terms', 'Додаткові умови', '附加条款'))],
  [/^\/terms$/, written(terms('Terms of use', 'Умови користування', '使用条款'))],
  [/^\/(privacy|cookies)[\w-]*$/, written(terms('Privacy', 'Конфіденційність', '隐私'))],
  [/^\/m\/cognara$/, written(COGNARA)],
  [/^\/m\//, (path) => ({ title: `Campaign ${path.slice(3)}`, body: LINKS })],
  [/^\/help\//, helpArticle],
  [/^\/otc-desk\b/, written(OTC)],
  [/^\/kx-card$/, written(KX_CARD)],
  [/^\/(blog|institutional)\b/, () => ({ title: 'Korvex', body: LINKS })],
];

/**
 * The slash after the language is looked at but not taken, so /ua/terms becomes /terms and a bare
 * /ua stays as it is. Help pages keep their language, which stands second:
 * /help/uk/articles/leverage passes unchanged.
 */
const LOCALE = /^\/(ua|tr|ka|es|ru|zh|de|fr|pl|pt|it|en-au)(?=\/)/;

/** Pages that open in the browser as well, where the app has no screen for them. */
const BROWSER_PAGE =
  /^(\/[a-z]{2}(-[a-z]{2})?)?\/(terms|privacy-policy|blog|institutional|help)([/?]|$)/;

/**
 * Whether a web view inside the app asks, or the page is one of the exchange alone; everybody else gets the
 * app on the same path. Pages that are files, such as the chart's, belong to the app.
 */
export function webPageIsWanted({ headers, url }: FastifyRequest): boolean {
  // Comes before the check of the destination, so these pages answer an ordinary navigation, too.
  if (BROWSER_PAGE.test(url)) return true;
  // The url still has its query here, which is why a file may end in .html or go on with a
  // question mark.
  return headers['sec-fetch-dest'] === 'iframe' && url !== '/' && !/\.html(\?|$)/.test(url);
}

export function webPageSend(request: FastifyRequest, reply: FastifyReply): FastifyReply {
  const address = request.url.split('?')[0]!;
  const path = address.replace(LOCALE, '');
  // Read from the whole address, since the path has lost its language by now. /ua/terms gives "ua"
  // and /help/uk/articles/leverage gives "uk"; a page without a language gives its own first part,
  // such as "terms".
  const locale = /^\/(?:help\/)?([\w-]+)/.exec(address)?.[1];
  // The two names of a language differ in use: iso picks the texts and marks the page, while code
  // is what addresses carry, as with "uk" and "ua". Where no language is found, the first of the
  // list serves.
  const { code, iso: language } = languageFind(locale) ?? LANGUAGES[0];
  // The order of the table counts: /terms/trading-bots also fits the wider pattern after it, and
  // /m/cognara that of all campaigns. An entry that returns nothing ends in the 404 as well; later
  // ones aren't tried.
  const page = PAGES.find(([pattern]) => pattern.test(path))?.[1](path, language);
  const { title, body } = page ?? writtenPage(NOT_FOUND[language]);
  // Its links stay in the page's language.
  const localized = language === 'en' ? body : body.replaceAll('href="/', `href="/${code}/`);
  // The status follows the page that was looked up, not the body, which is there in both cases.
  return reply
    .status(page ? 200 : 404)
    .type('text/html; charset=utf-8')
    .send(htmlPage(title, localized, '', language));
}
