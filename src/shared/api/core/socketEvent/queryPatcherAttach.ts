import type { InfiniteData } from '@tanstack/react-query';
import { balanceUpdateSub } from '#/shared/currency/balance/balanceUpdateSub';
import { CURRENCY_KXT, CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { endAll } from '#/shared/other/core/endAll';
import { noop } from '#/shared/other/core/noop';
import { DURATION_SECOND } from '#/shared/time/duration';
import type { EarnFixedOperationType } from '../enums/earnEnums';
import { queryClient } from '../query/queryClient';
import { queryInvalidateMatching } from '../query/queryInvalidate';
import { queryUpdate } from '../query/queryUpdate';
import { kycStatusUpdateSub } from './kycStatusUpdateSub';
import { launchpadStatusUpdateSub, launchpadVotesUpdateSub } from './launchpadSubs';
import type { SocketBackSimpleSubscription } from './SocketBackSimpleSubscription';
import { socketBackSubscribe } from './socketBack';

/**
 * Events change data of features that may not even be loaded. A query key starts with the name of
 * its configuration function, so an entry can be found by name alone.
 */
const PATCHED = {
  cognaraSettings: 'cognaraSettingsQuery',
  dust: ['convertDustOverviewQuery', 'convertDustEstimateQuery'],
  earnFixed: [
    'earnFixedInvestmentsQuery',
    'earnFixedPlanQuery',
    'earnFixedInvestmentsSummaryQuery',
    'earnFixedPlansSpecialsQuery',
    'earnFixedPlansQuery',
  ],
  earnFlex: [
    'earnFlexInvestmentHistoryQuery',
    'earnFlexPlanQuery',
    'earnFlexSummaryQuery',
    'earnFlexDailyPaymentsQuery',
  ],
  historyHasDeposit: 'historyHasDepositQuery',
  /** No event names the token's levels: they come with the settings. */
  kxt: ['kxtBalancesQuery', 'kxtUnholdRequestsQuery', 'apiSettingsQuery'],
  /** What a bank wants to know before it takes money is told with the ways to deposit. */
  kyc: ['kycTierListQuery', 'kybInfoQuery', 'kycPoaStatusQuery', 'depositSettingsQuery'],
  launchpadProject: 'launchpadProjectQuery',
  launchpadProjects: 'launchpadProjectsQuery',
  launchpadUserProject: 'launchpadUserProjectQuery',
  settings: 'apiSettingsQuery',
} as const;

function invalidate(name: string): void {
  void queryInvalidateMatching({ queryKey: [name] });
}

/** What the user is changing right now stays as it is until that is done. */
function invalidateUnlessChanging(names: readonly string[], mutations: string): void {
  const changing = queryClient.isMutating({
    predicate: ({ options }) => String(options.mutationKey?.[0]).startsWith(mutations),
  });
  if (changing > 0) {
    setTimeout(() => invalidateUnlessChanging(names, mutations), DURATION_SECOND);
  } else names.forEach(invalidate);
}

/** Changes some fields of a cached record; there is nothing to change without one. */
function patch(name: string, slug: string, fields: Record<string, unknown>): void {
  queryUpdate<object>({ queryKey: [name, slug] }, (record) => ({ ...record, ...fields }));
}

/** Returns what detaches the listeners. */
export function queryPatcherAttach(): () => void {
  return endAll([
    balancesListen(),
    earnListen(),
    kycListen(),
    launchpadVotesListen(),
    launchpadStatusesListen(),
  ]);
}

function balancesListen(): () => void {
  let tickers = new Set<string>();
  return socketBackSubscribe(balanceUpdateSub, {
    onConnect: ({ isFirst }) => {
      if (!isFirst) PATCHED.earnFixed.forEach(invalidate);
    },
    onMessage: ({ ticker }) => {
      tickers.add(ticker);
    },
    onCommit: () => {
      const changed = tickers;
      tickers = new Set();
      if (changed.has(CURRENCY_KXT)) PATCHED.kxt.forEach(invalidate);
      // The assistant's settings hold how much of the stable coin it may be given.
      if (changed.has(CURRENCY_STABLE)) invalidate(PATCHED.cognaraSettings);
      if (changed.size > 0) {
        // Another phone may have converted what was too small to trade.
        invalidateUnlessChanging(PATCHED.dust, 'convertDust');
        queryUpdate<boolean>({ queryKey: [PATCHED.historyHasDeposit, {}] }, true);
      }
    },
  });
}

const EARN_TYPES: string[] = [
  'investment',
  ...(['interest_payment', 'periodic_payout'] satisfies EarnFixedOperationType[]),
];

/** A plan pays out, comes to its end, or is opened or closed on another phone. */
function earnListen(): () => void {
  let hasChanged = false;
  return socketBackSubscribe(balanceUpdateSub, {
    onConnect: noop,
    onMessage: ({ type }) => {
      if (EARN_TYPES.includes(type)) hasChanged = true;
    },
    onCommit: () => {
      if (hasChanged) {
        invalidateUnlessChanging([...PATCHED.earnFixed, ...PATCHED.earnFlex], 'earn');
      }
      hasChanged = false;
    },
  });
}

/** A verification opens products, so the settings are read again with it. */
function kycListen(): () => void {
  let hasChanged = false;
  return socketBackSubscribe(kycStatusUpdateSub, {
    onConnect: ({ isFirst }) => {
      // The settings are read with each connection.
      if (!isFirst) PATCHED.kyc.forEach(invalidate);
    },
    onMessage: () => {
      hasChanged = true;
    },
    onCommit: () => {
      if (hasChanged) [...PATCHED.kyc, PATCHED.settings].forEach(invalidate);
      hasChanged = false;
    },
  });
}

function launchpadVotesListen(): () => void {
  return eventsListen(launchpadVotesUpdateSub, ({ slug, voteAmount, votes }) => {
    if (voteAmount) patch(PATCHED.launchpadUserProject, slug, { voteAmount });
    if (votes) patch(PATCHED.launchpadProject, slug, { votes });
  });
}

function launchpadStatusesListen(): () => void {
  return eventsListen(launchpadStatusUpdateSub, ({ slug, status }) => {
    patch(PATCHED.launchpadProject, slug, { status });
    queryUpdate<InfiniteData<ProjectsPage>>({ queryKey: [PATCHED.launchpadProjects, {}] }, (list) =>
      projectStatusSet(list, slug, status),
    );
  });
}

/** Applies each event at the next commit. */
function eventsListen<Event>(
  subscription: SocketBackSimpleSubscription<Event>,
  apply: (event: Event) => void,
): () => void {
  let events: Event[] = [];
  return socketBackSubscribe(subscription, {
    onConnect: noop,
    onMessage: (event) => {
      events.push(event);
    },
    onCommit: () => {
      const taken = events;
      events = [];
      taken.forEach(apply);
    },
  });
}

type Project = { slug: string; status: string };

type ProjectsPage = { data: Project[] };

/** Copies only what changes: the first row of that project and the page that holds it. */
function projectStatusSet(
  list: InfiniteData<ProjectsPage>,
  slug: string,
  status: string,
): InfiniteData<ProjectsPage> {
  const rowFind = ({ data }: ProjectsPage) => data.find((project) => project.slug === slug);
  const page = list.pages.find(rowFind);
  const row = page && rowFind(page);
  if (!row) return list;
  const data = page.data.map((project) => (project === row ? { ...project, status } : project));
  const pages = list.pages.map((each) => (each === page ? { ...page, data } : each));
  return { ...list, pages };
}
