import type { CryptoCardTransactionCategory } from '#/shared/api/core/enums/cryptoCardEnums';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import type {
  HighlightsGoal,
  HighlightsPersona,
  HighlightsPotential,
  HighlightsProduct,
  HighlightsSegment,
  HighlightsShareVariant,
  HighlightsSlideKind,
  HighlightsStep,
  HighlightsStepState,
} from './highlightsEnums';

/** A decimal text in plain notation; a number is taken too. */
type Amount = number | string;
type Kind = typeof HighlightsSlideKind;

/** What each kind of slide tells. Amounts are in USDT unless they name a ticker. */
export type HighlightsSlideRecord =
  /** `operations` counts what the user did on the `activeDays`. */
  | {
      type: Kind['Activity'];
      daysWithKorvex: number | null;
      activeDays?: number;
      operations?: number;
    }
  | { type: Kind['AutoInvest']; invested: Amount; purchases: number }
  | { type: Kind['Cover']; nickname: string | null }
  | { type: Kind['Goal'] }
  | { type: Kind['Joined']; days: number }
  | { type: Kind['Lending']; earned: Amount; plans: number }
  | {
      type: Kind['Zephra'];
      payments: number;
      cashback: { amount: Amount; ticker: string }[];
    }
  /** The ratios are shares of the card's spending, the largest first. */
  | {
      type: Kind['ZephraTop'];
      categories: { id: CryptoCardTransactionCategory; ratio: Amount }[];
    }
  /** Market pairs as "BTC_USDT"; `pairs` are the answers on offer. */
  | { type: Kind['PairQuiz']; correctPair: string; pairs: string[] }
  /** `value` is the number that made the user this persona: trades, payments, friends. */
  | { type: Kind['Persona']; persona: HighlightsPersona; value: Amount }
  | { type: Kind['Products']; products: HighlightsProduct[] }
  /** An example: what the money put in would have become in a year, and its gain as a share of it. */
  | {
      type: Kind['Potential'];
      potential: HighlightsPotential;
      /** What the example puts in, and how much of itself that gains. */
      amount: Amount;
      ratio: Amount;
    }
  | {
      type: Kind['Referral'];
      rewards: Amount;
      friendsJoined: number | null;
      friendsTraded: number | null;
    }
  | { type: Kind['Trade']; volume: Amount; deals: number }
  | { type: Kind['Tree'] };

export type HighlightsSlideOf<Type extends HighlightsSlideKind> = Extract<
  HighlightsSlideRecord,
  { type: Type }
>;

export type HighlightsShareRecord = {
  /** Null: the story offers no picture to share. */
  variant: HighlightsShareVariant | null;
  goals: HighlightsGoal[];
  ownGoal: string | null;
  stats: {
    favouritePair: string | null;
    lendingEarned: Amount | null;
    tradingVolume: Amount | null;
  };
};

export type HighlightsRecord = {
  segment?: HighlightsSegment;
  /** In the order in which they play. */
  slides: HighlightsSlideRecord[];
  share: HighlightsShareRecord;
};

export type HighlightsTreeStepRecord = { step: HighlightsStep; state: HighlightsStepState };

export type HighlightsTreeRecord = { steps: HighlightsTreeStepRecord[] };

export type HighlightsGoalsBody = {
  goals: HighlightsGoal[];
  /** The user's own words, when `goals` holds `Own`. */
  ownGoal: string | null;
};

const PATH = '/v2/activities/highlights-2026';

export function highlightsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(highlightsQuery),
    queryFn: (context) => httpRead<HighlightsRecord>(context, PATH),
    refetchInterval: false,
  });
}

export function highlightsTreeQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(highlightsTreeQuery),
    queryFn: (context) => httpRead<HighlightsTreeRecord>(context, `${PATH}/tree`),
    refetchInterval: false,
  });
}

/** The goals choose the steps of the tree, which come back at once. */
export function highlightsGoalsMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(highlightsGoalsMutation),
    mutationFn: (body: HighlightsGoalsBody) =>
      httpExecute<HighlightsTreeRecord>({ method: 'PUT', url: { path: `${PATH}/goals` }, body }),
    changes: [highlightsQuery, highlightsTreeQuery],
    onSuccess: ({ steps }) => steps && queryUpdate(highlightsTreeQuery(), { steps }),
  });
}
