import type { FastifyReply, FastifyRequest } from 'fastify';
import { CAMPAIGN_PAGES, type WebPage, type WebPageRule } from './campaignPages';
import { htmlPage } from './htmlPage';

const paragraphs = (texts: string[]) => texts.map((text) => `<p>${text}</p>`).join('\n');

const TERMS = paragraphs([
  'These terms govern your use of the exchange. They are a sample for development and bind nobody.',
  'You keep your sign-in details to yourself and tell us at once when somebody else may know them.',
  'Prices of crypto assets can change quickly. Trade only with money that you can afford to lose.',
]);

const LINKS = `<p>Links of every kind:</p><ul>
<li><a id="own" href="/terms">A page of this site</a></li>
<li><a id="app" href="/trade/BTC_USDT">A page that the app has a screen for</a></li>
<li><a id="foreign" href="https://example.com/">A foreign site</a></li>
<li><a id="plain" href="http://example.com/">A site without encryption</a></li>
<li><a id="mail" href="mailto:support@korvex.test">An e-mail address</a></li>
</ul>`;

/** The help centre's articles that the app links to, by the end of their address. */
const ARTICLES = new Map<string, WebPage>([
  [
    '',
    {
      title: 'Help centre',
      body: `<ul>
<li><a href="articles/deposits">How deposits work</a></li>
<li><a href="articles/9789342631069">Buying crypto</a></li>
<li><a href="articles/18507753585565">How Earn works</a></li>
<li><a href="articles/15908732354333">Sub-accounts</a></li>
</ul>`,
    },
  ],
  [
    '18507753585565',
    {
      title: 'How Earn works',
      body: paragraphs([
        'A fixed plan keeps your deposit for its term, at a rate that is set when you open it.',
        'A flexible plan earns every hour and pays every day. You can withdraw at any time.',
      ]),
    },
  ],
  [
    '15908732354333',
    {
      title: 'Sub-accounts',
      body: paragraphs([
        'A sub-account has balances and orders of its own, and belongs to your main account.',
        'Moving funds between your main account and its sub-accounts is instant and free.',
      ]),
    },
  ],
  [
    '24917403485341',
    {
      title: 'Bonus money as collateral',
      body: paragraphs([
        'A bonus is meant for trading. It can’t be transferred or withdrawn, and it lapses on its expiry date.',
      ]),
    },
  ],
  [
    '9789342631069',
    {
      title: 'Buying crypto',
      body: paragraphs([
        'Verify your identity, enter the amount and choose how to pay. The fee shows before you confirm.',
        'The crypto arrives in your main balance once your bank has approved the payment.',
      ]),
    },
  ],
  [
    '19950962538909-Connecting-to-Korvex-Mining-Pool',
    {
      title: 'Connecting to the mining pool',
      body: paragraphs([
        'Create a pool account. In each miner’s settings, enter one of the pool’s addresses and a worker name of the form account.worker.',
        'A worker shows on the dashboard a few minutes after its first share.',
      ]),
    },
  ],
  [
    'leverage',
    {
      title: 'Leverage and risk',
      body: paragraphs([
        'Leverage multiplies what you trade with, and so both profits and losses.',
        'When losses use up your margin, the position is closed by force and the margin is gone.',
      ]),
    },
  ],
  [
    'kxt-holding-and-owning',
    {
      title: 'Holding and owning KXT',
      body: paragraphs([
        'KXT in your wallets lowers your trading fees.',
        'KXT that you lock in holding also lowers what borrowed funds cost.',
      ]),
    },
  ],
]);

/** The exchange's web site, as far as the app links to it. The first fitting entry answers. */
const PAGES: WebPageRule[] = [
  ...CAMPAIGN_PAGES,
  [
    /^\/terms\/trading-bots$/,
    () => ({
      title: 'Terms of trading bots',
      body: paragraphs([
        'A bot places orders in your name, with the funds that you give it. Its deals pay the usual trading fees.',
        'Its funds leave your main balance until you stop it. They can lose value, and you may get back less than you put in.',
        'Proposed strategies and their returns are worked out from past prices. They are no advice and promise nothing.',
        'These terms are a sample for development and bind nobody. The <a href="/terms">terms of use</a> apply as well.',
      ]),
    }),
  ],
  [/^\/terms\/[\w-]+/, () => ({ title: 'Additional terms', body: TERMS })],
  [/^\/terms$/, () => ({ title: 'Terms of use', body: TERMS })],
  [/^\/(privacy|cookies)[\w-]*$/, () => ({ title: 'Privacy', body: TERMS })],
  [
    /^\/m\/cognara$/,
    () => ({
      title: 'About Cognara',
      body: paragraphs([
        'Ask for a strategy or pick a template, check its backtest, and launch it with a budget from your main balance.',
        'A strategy trades futures with that budget alone. Claim its profit or stop it whenever you like.',
      ]),
    }),
  ],
  [/^\/m\//, (path) => ({ title: `Campaign ${path.slice(3)}`, body: LINKS })],
  [
    /^\/help\//,
    (path) =>
      ARTICLES.get(path.split('/').at(-1)!) ?? {
        title: 'How deposits work',
        body: paragraphs([
          'Choose the currency and the network, then send to the address that the app shows.',
          'The money arrives once the network has confirmed the transfer.',
        ]),
      },
  ],
  [
    /^\/otc-desk\b/,
    () => ({
      title: 'OTC desk',
      body: paragraphs(['Trade large amounts at a price that is agreed on beforehand.']),
    }),
  ],
  [
    /^\/kx-card$/,
    () => ({
      title: 'KX card',
      body: paragraphs([
        'A bank card of our partner bank that spends what you move to it from the exchange.',
        'Order it in the Payvelto app. Once it is issued, you top it up and manage it here.',
      ]),
    }),
  ],
  [/^\/(blog|institutional)\b/, () => ({ title: 'Korvex', body: LINKS })],
];

const LOCALE = /^\/(ua|tr|ka|es|ru|zh|de|fr|pl|pt|it|en-au)(?=\/)/;

/**
 * Whether a web view inside the app asks; everybody else gets the app on the same path. Pages that
 * are files, such as the chart's, belong to the app. The help centre and the institutional
 * site are the same for everybody.
 */
export function webPageIsWanted({ headers, url }: FastifyRequest): boolean {
  if (/^\/(help|institutional)\//.test(url)) return true;
  return headers['sec-fetch-dest'] === 'iframe' && url !== '/' && !/\.html(\?|$)/.test(url);
}

export function webPageSend(request: FastifyRequest, reply: FastifyReply): FastifyReply {
  const path = request.url.split('?')[0]!.replace(LOCALE, '');
  const page = PAGES.find(([pattern]) => pattern.test(path))?.[1](path);
  const { title, body } = page ?? { title: 'Page not found', body: '' };
  return reply
    .status(page ? 200 : 404)
    .type('text/html; charset=utf-8')
    .send(htmlPage(title, body));
}
