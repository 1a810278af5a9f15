import type { Homepage } from '#/features/home/core/homepage';
import type {
  HomeMarketBaseInfo,
  HomeMarketChartsList,
} from '#/features/home/markets/homeMarketCharts';
import { MarketState } from '#/shared/api/core/enums/marketEnums';
import type { Exchange } from '../engine/Exchange';
import { fail } from '../engine/fail';
import { HOME_PICTURES } from '../pictures/homePictures';
import { htmlPage } from '../server/htmlPage';
import type { Routes } from '../server/routes';
import { siteOf } from '../server/visitor';
import { homeBanners } from './homeBanners';
import { marketRecords } from './marketList';

const DEFAULT_MARKETS = ['BTC_USDT', 'ETH_USDT', 'KXT_USDT', 'SOL_USDT', 'LAST'];
const SITES: Record<string, string> = {
  ferrolot: 'Ferrolot',
  ostralis: 'Ostralis',
  quillon: 'Quillon',
};

/** What the home screen shows to everybody. */
export function homepageRoutes({ get }: Routes, exchange: Exchange) {
  const { accounts, clock, markets } = exchange;
  const { dynamicOf, graphOf, metaOf, stateOf } = marketRecords(exchange);
  const listed = () =>
    markets.list.filter((market) => market.isListed && stateOf(market) !== MarketState.Deleted);

  /** The spot market against the stable coin whose trading began last. */
  const lastName = () =>
    listed()
      .filter(
        ({ kind, money, spottedAt }) =>
          kind === 'spot' && money === 'USDT' && spottedAt <= clock.seconds(),
      )
      .reduce((newest, market) => (market.spottedAt > newest.spottedAt ? market : newest)).name;

  /** Each once; names that aren't listed are left out. */
  const marketsNamed = (names: string[]) =>
    [...new Set(names.map((name) => (name === 'LAST' ? lastName() : name)))].flatMap((name) =>
      listed().filter((market) => market.name === name),
    );

  get('/v2/homepage', ({ language, request }): { data: Homepage } => ({
    data: {
      ...homeBanners(siteOf(request).origin, language),
      stats: {
        users: accounts.all().filter((each) => each.mainAccountExternalId === null).length,
        volume: String(Math.round(listed().reduce((sum, { turnover }) => sum + turnover, 0))),
      },
    },
  }));

  get('/v2/homepage/markets', ({ query, request }): { data: HomeMarketChartsList } => {
    const { origin } = siteOf(request);
    const records = marketsNamed(query.markets?.split(',') ?? DEFAULT_MARKETS).map((market) => ({
      ...metaOf(market, origin),
      ...dynamicOf(market),
      graph: graphOf(market),
    }));
    return { data: { last: lastName(), markets: records } };
  });

  get('/v2/homepage/markets/info', (): { data: HomeMarketBaseInfo } => ({
    data: { last: lastName(), marketNames: marketsNamed(DEFAULT_MARKETS).map(({ name }) => name) },
  }));

  get('/static/img/home/:file', ({ params, reply }) =>
    reply
      .type('image/svg+xml')
      .send(HOME_PICTURES.get(params.file) ?? fail(404, 'No such picture')),
  );

  for (const [name, title] of Object.entries(SITES)) {
    get(`/provider/sites/${name}*`, ({ reply }) =>
      reply
        .type('text/html; charset=utf-8')
        .send(htmlPage(title, '<p>This page stands in for the service’s own web site.</p>')),
    );
  }
}
