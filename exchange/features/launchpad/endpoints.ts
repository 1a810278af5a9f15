import type { HistoryLaunchpad } from '#/features/history/pool/core/historyLaunchpad';
import type {
  LaunchpadInfo,
  LaunchpadProject,
  LaunchpadTicker,
  LaunchpadUserProject,
} from '#/features/launchpad/core/launchpadRecords';
import type { Whose } from '../../controlClient';
import { secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { currencyImage } from '../../server/currencyImage';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import { siteOf } from '../../server/visitor';
import { listAnswer } from '../history/listAnswer';
import { HOLDING_LEVELS } from '../kxt/levels';
import { ALLOCATIONS, Launchpad, type Member, type Project, type Vote } from './Launchpad';

const SUBSCRIPTIONS = [
  ['subscribe', 'isSubscribed', true],
  ['unsubscribe', 'isSubscribed', false],
  ['trade/subscribe', 'notifyTradeOpen', true],
  ['trade/unsubscribe', 'notifyTradeOpen', false],
] as const;

function projectRecord(
  project: Project,
  votes: Decimal,
  { language, request }: Pick<Call, 'language' | 'request'>,
): LaunchpadProject {
  const { origin } = siteOf(request);
  const { decimal, name, slug, status, token, votingEndAt, votingStartAt } = project;
  const site = `${origin}/help/projects/${slug}`;
  return {
    slug,
    status,
    name,
    logo: currencyImage(token, origin),
    description: project.summary[language],
    token,
    decimal,
    distributionPrice: project.price.toFixed(),
    goal: project.goal.toFixed(),
    minAmount: project.minAmount.toFixed(),
    votes: votes.toFixed(),
    votingTime: secondsOf(votingEndAt - votingStartAt),
    publishAt: secondsOf(project.publishAt),
    votingStartAt: secondsOf(votingStartAt),
    votingEndAt: secondsOf(votingEndAt),
    siteLink: site,
    whitePaperLink: `${site}?content=whitepaper`,
    socials: ['Telegram', 'Twitter', 'Discord'].map((network) => ({ name: network, link: site })),
    vesting: project.vesting.map(({ at, percent }) => ({ date: secondsOf(at), value: percent })),
    investors: project.investors.map((investor) => ({
      ...investor,
      avatar: `${origin}/cdn/static/img/investors/${encodeURIComponent(investor.name)}`,
    })),
  };
}

function outcomeRecord(project: Project, vote: Vote): LaunchpadUserProject['outcome'] {
  return {
    spent: vote.amount.minus(vote.returnAmount).toFixed(),
    returned: vote.returnAmount.toFixed(),
    tokens: Decimal.sum(0, ...vote.releases).toFixed(),
    releases: vote.releases.map((tokens, index) => ({
      date: secondsOf(project.vesting[index]!.at),
      percent: project.vesting[index]!.percent,
      tokens: tokens.toFixed(),
      status: index < project.releasedCount ? 'successful' : 'pending',
    })),
  };
}

function memberRecord(project: Project, { vote, ...member }: Member): LaunchpadUserProject {
  return {
    ...member,
    slug: project.slug,
    voteAmount: vote?.amount.toFixed() ?? '0',
    promotionPercent: project.promotionPercent,
    outcome: vote && vote.status !== 'active' ? outcomeRecord(project, vote) : undefined,
  };
}

export function launchpadRoutes({ get, post }: Routes, { product }: Exchange) {
  const launchpad = product(Launchpad);
  const record = (call: Call, project: Project) =>
    projectRecord(project, launchpad.total(project), call);

  get('/v2/launchpad/info', (): { data: LaunchpadInfo } => {
    const funded = launchpad.projects.filter(({ status }) =>
      ['voted', 'distributing', 'distributed'].includes(status),
    );
    return {
      data: {
        raised: Decimal.sum(0, ...funded.map(({ goal }) => goal)).toFixed(),
        projectCount: funded.length,
        participantCount: funded.reduce(
          (sum, project) => sum + project.crowd.count + launchpad.votesOf(project).length,
          0,
        ),
        levels: HOLDING_LEVELS.map(({ equivalent, level }) => ({
          level,
          hold: equivalent,
          allocation: ALLOCATIONS[level - 1]!,
        })),
      },
    };
  });

  get('/v2/launchpad/tickers', ({ request }): { data: LaunchpadTicker[] } => ({
    data: launchpad.projects.map(({ name, token }) => ({
      ticker: token,
      name,
      image: currencyImage(token, siteOf(request).origin),
    })),
  }));

  get('/v2/launchpad/projects', (call) => {
    const page = pageMake(call, launchpad.projects);
    return { ...page, data: page.data.map((project) => record(call, project)) };
  });

  get('/v2/launchpad/projects/:slug', (call) => ({
    data: record(call, launchpad.get(call.params.slug)),
  }));

  get('/v2/history/launchpad', (call) => {
    const { account, query } = call;
    const votes = launchpad.records.of(account);
    return listAnswer(
      call,
      votes.filter(({ status }) => !query.status || status === query.status),
      {
        past: (vote) => vote,
        record: ({ amount, createdAt, id, returnAmount, status, ticker }): HistoryLaunchpad => ({
          id,
          ticker,
          createdAt: secondsOf(createdAt),
          status,
          amount: amount.toFixed(),
          returnAmount: returnAmount.toFixed(),
        }),
      },
    );
  });

  get('/v2/launchpad/user-projects', ({ account }) => ({
    data: launchpad.projects.flatMap((project) => {
      const member = project.members.get(account);
      return member ? memberRecord(project, member) : [];
    }),
  }));

  get('/v2/launchpad/user-projects/:slug', ({ account, params }) => {
    const project = launchpad.get(params.slug);
    return { data: memberRecord(project, launchpad.member(project, account)) };
  });

  post('/v2/launchpad/projects/:slug/vote', ({ account, params, query }) =>
    launchpad.vote(launchpad.get(params.slug), account, query.amount),
  );

  post('/v2/launchpad/projects/:slug/cancel-vote', ({ account, params }) =>
    launchpad.cancel(launchpad.get(params.slug), account),
  );

  for (const [path, flag, isOn] of SUBSCRIPTIONS) {
    post(`/v2/launchpad/projects/:slug/${path}`, ({ account, params }) => {
      launchpad.member(launchpad.get(params.slug), account)[flag] = isOn;
    });
  }
}

export function launchpadControls({ clock, product }: Exchange) {
  const launchpad = product(Launchpad);
  return {
    /** Sets what everybody without an account here has voted. */
    'launchpad-votes': ({ slug, votes }: { slug: string; votes: string }) => {
      const project = launchpad.get(slug);
      project.crowd.votes = new Decimal(votes);
      launchpad.votesTell(project);
    },
    /** Moves all dates so that the voting ends in so many milliseconds. No step is undone. */
    'launchpad-dates': ({ slug, endsIn }: { slug: string; endsIn: number }) => {
      const project = launchpad.get(slug);
      const shift = clock.now() + endsIn - project.votingEndAt;
      project.publishAt += shift;
      project.votingStartAt += shift;
      project.votingEndAt += shift;
      for (const release of project.vesting) release.at += shift;
      launchpad.plan(project);
    },
    'launchpad-ban': (
      { slug, isOn = true }: { slug: string; isOn?: boolean },
      { account }: Whose,
    ) => launchpad.ban(launchpad.get(slug), account, isOn),
  };
}

declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof launchpadControls> {}
}
