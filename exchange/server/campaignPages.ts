import { KXT_LAUNCH, LAUNCH_TOKENS } from '../engine/launchTokens';

export type WebPage = { title: string; body: string };

/** Gives nothing for a path that leads nowhere after all. */
export type WebPageRule = [path: RegExp, page: (path: string) => WebPage | undefined];

const TARNWICK = `<style>:root { background: #01173b; color: #fff; } h1, a { color: #e9bc57; }</style>
<p>The old mine has opened again. Every day you get one swing of the pickaxe, and some swings strike gold.</p>
<p>Prizes are paid in XAUT to your main balance.</p>
<p><a href="/terms/tarnwick-campaign">Rules of the campaign</a></p>`;

const TRADE_BATTLE = `<p>Two teams, one week. Every deal that you make adds to your team’s volume, and the team in front shares the prize.</p>
<p><a href="/terms/trade-battle">Rules of the battle</a></p>`;

const BOT_COMPETITION = `<p>Join with grid bots or with DCA bots. Each kind has its own ranking and its own prizes.</p>
<p>Your place follows the volume that your bots of that kind trade between the start and the end. Demo bots don’t count.</p>
<p>The winners are named a few days after the end, once all trades are checked.</p>
<p><a href="/terms/trading-bots">Terms of trading bots</a></p>`;

const FORECAST_EVENTS = new Map([
  ['btc-above-100k', 'Will BTC end the month above 100,000 USDT?'],
  ['eth-beats-btc', 'Will ETH gain more than BTC this week?'],
  ['gold-record', 'Will gold set a new record this quarter?'],
]);

const FORECAST_PAGES = new Map([
  ['positions', { title: 'Positions', body: '<p>You have no open predictions.</p>' }],
  ['history', { title: 'History', body: '<p>Predictions that were decided show here.</p>' }],
  ['settings', { title: 'Settings', body: '<p>Stakes are taken from your main balance.</p>' }],
]);

const link = (path: string, text: string) => `<a href="/forecasts/${path}">${text}</a>`;

function forecastsPage(path: string): WebPage | undefined {
  const [page, slug = ''] = path.split('/').slice(2);
  if (page === 'event') {
    const title = FORECAST_EVENTS.get(slug);
    const body = '<p>The exchange’s last price at 00:00 UTC decides.</p>';
    return title ? { title, body } : undefined;
  }
  if (page) return FORECAST_PAGES.get(page);
  const events = [...FORECAST_EVENTS].map(([id, text]) => `<li>${link(`event/${id}`, text)}</li>`);
  const pages = [...FORECAST_PAGES].map(([id, { title }]) => link(id, title));
  return { title: 'Open events', body: `<ul>${events.join('')}</ul><p>${pages.join(' · ')}</p>` };
}

function projectPage(path: string): WebPage | undefined {
  const token = [...LAUNCH_TOKENS, KXT_LAUNCH].find(({ slug }) => path.endsWith(`/${slug}`));
  return (
    token && {
      title: token.name,
      body: `<p>${token.summary}</p>
<h3>The token</h3><p>${token.ticker} pays for the service and gives its holders a say in its fees.</p>
<h3>Use of the funds</h3><ul><li>55% development</li><li>25% growth</li><li>20% reserve</li></ul>`,
    }
  );
}

/** The pages of the site that campaigns, predictions and launchpad projects have. */
export const CAMPAIGN_PAGES: WebPageRule[] = [
  [/^\/tarnwick\/*$/, () => ({ title: 'Tarnwick', body: TARNWICK })],
  [/^(\/m)?\/trade-battle\b/, () => ({ title: 'Drovak trading battle', body: TRADE_BATTLE })],
  [/^\/m\/bots_tournament$/, () => ({ title: 'Bot competition', body: BOT_COMPETITION })],
  [/^\/forecasts(\/|$)/, forecastsPage],
  [/^\/(launchpad|help)\/projects\//, projectPage],
];
