/*
 * Opens the competitions to the app: lists, details, standings, joining and the subscription to
 * starts, along with the pictures people share and the controls that move or ban in tests. The
 * handlers keep no state of their own; they take the shared Competitions from the exchange and
 * turn its entries into records for whoever is asking. Times are milliseconds inside and seconds
 * in what is sent and received. The picture routes don't look up a competition at all and draw
 * just what the request body says.
 */
import type { TradingCompetitionRecord } from '#/features/tradingCompetition/core/tradingCompetition';
import {
  TradingCompetitionParticipantStatus as Participant,
  TradingCompetitionStatus as Status,
  TradingCompetitionType as Type,
} from '#/shared/api/core/enums/tradingCompetitionEnums';
import type { Whose } from '../../controlClient';
import { SECOND, secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { failField } from '../../engine/fail';
import { dayWrite, type Language, type Phrase } from '../../engine/languages';
import { pngDraw } from '../../pictures/drawing';
import { PRIZES, sharePicture } from '../../pictures/sharePicture';
import { currencyImage } from '../../server/currencyImage';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import { type Competition, Competitions, standingOf } from './Competitions';

/**
 * Each phrase is put into the sentence of TERMS in the same language, so it has to fit there
 * grammatically. The Record type demands an entry for every type of competition.
 */
const RANKINGS: Record<Competition['type'], Phrase> = {
  [Type.Volume]: { en: 'traded volume', uk: 'обсягом торгів', zh: '交易量' },
  [Type.Pnl]: { en: 'realized profit', uk: 'реалізованим прибутком', zh: '已实现盈利' },
  [Type.PnlAndVolume]: {
    en: 'the sum of their places by volume and by realized profit',
    uk: 'сумою місць за обсягом і за реалізованим прибутком',
    zh: '交易量名次与已实现盈利名次之和',
  },
};

const DISCLAIMER: Phrase = {
  en: '<p>Trading can lose you money, and a prize may not make up for it. Those who trade with themselves or with several accounts are disqualified.</p>',
  uk: '<p>На торгівлі можна втратити гроші, і приз може цього не покрити. Хто торгує сам із собою або з кількох акаунтів, того дискваліфікують.</p>',
  zh: '<p>交易可能亏损，奖金未必能弥补。自我交易或使用多个账户者将被取消资格。</p>',
};

type Terms = (ranking: string, minVolume: string) => string;

/**
 * These are HTML, and both arguments go in as they are. The minimum is always written in USDT,
 * whatever the currency of the prizes.
 */
const TERMS: Record<Language, Terms> = {
  en: (
    ranking,
    minVolume,
  ) => `<p>Participants are ranked by <b>${ranking}</b>. Your trades on the competition’s markets count from the moment you join until it ends.</p>

<p>A place takes at least ${minVolume} USDT of volume. Prizes in crypto reach your main balance when the competition ends.</p>`,
  uk: (
    ranking,
    minVolume,
  ) => `<p>Місця розподіляють за <b>${ranking}</b>. Ваші угоди на ринках змагання враховуються від моменту приєднання до його завершення.</p>

<p>Щоб посісти місце, потрібен обсяг щонайменше ${minVolume} USDT. Призи в крипті надійдуть на основний баланс, коли змагання завершиться.</p>`,
  zh: (
    ranking,
    minVolume,
  ) => `<p>参赛者按<b>${ranking}</b>排名。从您加入到竞赛结束，您在竞赛市场的成交均计入。</p>

<p>获得名次至少需要 ${minVolume} USDT 的交易量。加密货币奖品在竞赛结束时存入您的主余额。</p>`,
};

export function tradingCompetitionRoutes({ get, post }: Routes, { markets, product }: Exchange) {
  const competitions = product(Competitions);

  // The record depends on the viewer: the language picks the texts, and without a viewer there is
  // neither a status nor a standing of their own.
  const recordOf = (
    competition: Competition,
    call: Pick<Call, 'language' | 'request' | 'viewer'>,
  ): TradingCompetitionRecord => {
    const { language, request, viewer } = call;
    const { banned, forVip, joinedAt, minVolume, name, prizeCurrency, prizes } = competition;
    // The first market also provides the logo, so a competition needs at least one, and it must be
    // known to the exchange.
    const market = competition.markets[0]!;
    // Gives way to a ban below: a banned viewer is shown as banned, joined or not.
    const joined = viewer && joinedAt.has(viewer) ? Participant.Active : null;
    return {
      slug: competition.slug,
      name,
      status: competitions.status(competition),
      type: competition.type,
      logo: currencyImage(markets.find(market)!.stock, `${request.protocol}://${request.host}`),
      market,
      markets: competition.markets,
      startAt: secondsOf(competition.startAt),
      endAt: secondsOf(competition.endAt),
      minVolume,
      prizeCurrency,
      prizes,
      rpnlInPercent: competition.rpnlInPercent,
      forVip,
      userStatus: viewer && banned.has(viewer) ? Participant.Banned : joined,
      userStanding: viewer && competitions.standing(competition, viewer),
      terms: TERMS[language](RANKINGS[competition.type][language], minVolume),
      disclaimer: DISCLAIMER[language],
      about: `<p>${competition.about[language]}</p>`,
    };
  };

  get('/v2/competitions/projects', (call) => {
    // Arrives as text, hence the Number below. Without it everything is listed; text that isn't a
    // number matches nothing and gives an empty list.
    const wanted = call.query.status;
    // Cancelled competitions are listed with those that have ended.
    const listed = competitions.list.filter((each) => {
      const status = competitions.status(each);
      return !wanted || Number(wanted) === (status === Status.Canceled ? Status.Ended : status);
    });
    // The page is cut before the records are made, since each record with a standing takes a whole
    // ranking, which goes through all executions.
    const page = pageMake(call, listed);
    return { ...page, data: page.data.map((each) => recordOf(each, call)) };
  });

  get('/v2/competitions/projects/subscription', ({ account }) => ({
    data: { isSubscribed: competitions.subscribers.has(account) },
  }));

  // Applies to all competitions, not to a single one.
  post('/v2/competitions/projects/subscription', ({ account, body: { isSubscribed } }) => {
    // Only a real boolean will do: the text "false" would count as true below and subscribe the
    // account.
    if (typeof isSubscribed !== 'boolean') failField('isSubscribed', 'Say yes or no');
    // The accounts form a set, so subscribing twice or leaving without a subscription changes
    // nothing.
    competitions.subscribers[isSubscribed ? 'add' : 'delete'](account);
  });

  get('/v2/competitions/projects/:slug', (call) => ({
    data: recordOf(competitions.get(call.params.slug), call),
  }));

  // Places are given before the page is cut: map passes the index in the whole ranking to
  // standingOf, so a page with offset 20 begins at place 21.
  get('/v2/competitions/projects/:slug/standings', (call) =>
    pageMake(call, competitions.ranking(competitions.get(call.params.slug)).map(standingOf)),
  );

  // An unknown slug ends in 404, and join throws its own refusals, so an answer without an error
  // means the account has joined.
  post('/v2/competitions/projects/:slug/participate', ({ account, params }) => {
    competitions.join(competitions.get(params.slug), account);
  });
}

/** What people share of a competition: its prizes, or their own place. */
export function tradingCompetitionPictureRoutes({ post }: Routes) {
  // The body may hold anything; what isn't text is treated as not given.
  const textOf = (value: unknown) => (typeof value === 'string' ? value : undefined);
  // Both paths share one handler. Whether the prizes or a place are drawn depends on place in the
  // body, not on the path.
  for (const kind of ['tradingCompetition', 'tradingCompetitionPlace']) {
    post(`/v1/canvas/${kind}`, async ({ body, language, reply }) => {
      // The body has seconds, while dayWrite takes milliseconds.
      const dayOf = (seconds: unknown) => dayWrite(language, Number(seconds) * SECOND);
      const { place, prize, prizeCurrency } = body;
      // A prize of 5000 is written as 5,000 with the currency's phrase beside it. A missing prize
      // or one that isn't a number leaves the figure empty.
      const fund =
        Number(prize) > 0
          ? {
              figure: Number(prize).toLocaleString('en-US'),
              amount: PRIZES[language](String(prizeCurrency)),
            }
          : { figure: '' };
      // A place, if there is one, pushes out the prize fund.
      const svg = await sharePicture(language, {
        ...(place
          ? {
              figure: `#${place}`,
              amount: { en: 'My place', uk: 'Моє місце', zh: '我的名次' }[language],
            }
          : fund),
        title: { en: 'Trading competition', uk: 'Торгове змагання', zh: '交易竞赛' }[language],
        name: textOf(body.name),
        details: `${dayOf(body.startAt)} – ${dayOf(body.endAt)}`,
        nickname: textOf(body.nickname),
        orientation: textOf(body.orientation),
        url: textOf(body.url),
      });
      return reply.type('image/png').send(pngDraw(svg));
    });
  }
}

export function tradingCompetitionControls({ clock, product }: Exchange) {
  const competitions = product(Competitions);
  return {
    /** Moves a competition; both in milliseconds from now. */
    'competition-dates': (dates: { slug: string; startsIn: number; endsIn: number }) => {
      // Read once for both dates, so the length is exactly endsIn less startsIn. A negative
      // startsIn puts the start in the past.
      const now = clock.now();
      competitions.datesSet(competitions.get(dates.slug), now + dates.startsIn, now + dates.endsIn);
    },
    'competition-ban': ({ slug }: { slug: string }, { account }: Whose) => {
      // Rankings and standings leave the account out from the next call on, but places already
      // settled stay. The time of joining is kept.
      competitions.get(slug).banned.add(account);
    },
  };
}

/**
 * Adds the names and arguments of these controls to the type of the control client, so that a call
 * with a wrong name or argument doesn't compile.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof tradingCompetitionControls> {}
}
