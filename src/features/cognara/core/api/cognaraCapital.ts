// Whatever moves a strategy's money or changes how it runs.
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryInvalidateAll } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import type { CognaraLaunchTarget } from './cognaraCards';
import { CognaraFundMovementStatus } from './cognaraEnums';
import { cognaraMessagesQuery } from './cognaraMessages';
import { cognaraSend } from './cognaraRequest';
import {
  cognaraSessionCurrentQuery,
  cognaraSessionQuery,
  cognaraSessionsQuery,
} from './cognaraSessions';
import { cognaraSettingsQuery } from './cognaraSettings';
import {
  type CognaraStrategy,
  cognaraPortfolioQuery,
  cognaraStrategyActiveOrdersQuery,
  cognaraStrategyDetailQuery,
  cognaraStrategyFeeQuery,
  cognaraStrategyListQuery,
  cognaraStrategyOrdersQuery,
  cognaraStrategyPath,
  cognaraStrategySignalsQuery,
} from './cognaraStrategies';

/**
 * The answer to a claim, an increase or a withdrawal. A request that succeeds can still carry
 * `Failed` here, so callers have to look at the status.
 */
export type CognaraFundMovement = { status: CognaraFundMovementStatus };

/**
 * Sent whole as the body. The union in `CognaraLaunchTarget` lets it carry a session's id or a
 * template's, but not both.
 */
type CognaraActivation = CognaraLaunchTarget & {
  allocatedCapital: string;
  leverage: number;
  reinvestMode?: boolean;
  /** The card's id. */
  strategyId: string;
};

/**
 * `id` picks the strategy and ends up in the path; the other fields become the body.
 */
type Movement = { id: string; amount: string };

/**
 * Used twice: as the `changes` of each mutation made here, and by `cognaraCapitalViewsRefresh`.
 * The query makers are listed uncalled, since no strategy or session is fixed at this point. A new
 * query that shows balances or a strategy's state belongs here too, or it isn't refreshed with the
 * others after a movement.
 */
const CAPITAL_VIEWS = [
  balanceTotalQuery,
  cognaraMessagesQuery,
  cognaraPortfolioQuery,
  cognaraSessionCurrentQuery,
  cognaraSessionQuery,
  cognaraSessionsQuery,
  cognaraSettingsQuery,
  cognaraStrategyActiveOrdersQuery,
  cognaraStrategyDetailQuery,
  cognaraStrategyFeeQuery,
  cognaraStrategyListQuery,
  cognaraStrategyOrdersQuery,
  cognaraStrategySignalsQuery,
];

/**
 * Starts all the refreshes side by side and resolves when the last has finished; one that rejects
 * makes the whole call reject.
 */
export async function cognaraCapitalViewsRefresh(): Promise<void> {
  await Promise.all(CAPITAL_VIEWS.map(queryInvalidateAll));
}

/** A failure may have moved money too, so the views are read anew before either outcome is told. */
function capitalMutationMake<Result, Variables>(
  named: () => void,
  mutationFn: (variables: Variables) => Promise<Result>,
) {
  // The key is built from the function passed as `named`, which is why each maker below hands over
  // itself.
  return mutationConfigMake({
    mutationKey: queryKeyMake(named),
    mutationFn,
    adds: false,
    changes: CAPITAL_VIEWS,
    changesAwaited: true,
  });
}

/** The sheet has words of its own for a movement that has failed. */
const isDone = ({ status }: { status?: unknown }) => status === CognaraFundMovementStatus.Failed;

/**
 * For instance, an increase with `{ id: '7', amount: '50', mainBalance: '200' }` posts `{ amount:
 * '50', mainBalance: '200' }` to the path made of '7' and '/increase'. `adds` stands after the
 * spread because it has to override the `false` set by `capitalMutationMake`.
 */
function movementMake<Variables extends Movement>(named: () => void, way: string) {
  return {
    ...capitalMutationMake(named, ({ id, ...body }: Variables) =>
      cognaraSend<CognaraFundMovement>('POST', cognaraStrategyPath(id, way), body, { isDone }),
    ),
    adds: true,
  };
}

/**
 * There is no running strategy to name in the path yet, so the card's id travels in the body as
 * `strategyId`.
 */
export function cognaraStrategyActivateMutation() {
  return capitalMutationMake(cognaraStrategyActivateMutation, (body: CognaraActivation) =>
    cognaraSend<CognaraStrategy>('POST', '/strategies/activate', body),
  );
}

/**
 * The answer is dropped, so success tells the caller nothing but that the request went through.
 */
export function cognaraStrategyStopMutation() {
  return capitalMutationMake(cognaraStrategyStopMutation, async ({ id }: { id: string }) => {
    await cognaraSend('POST', cognaraStrategyPath(id, '/stop'));
  });
}

export function cognaraStrategyReinvestMutation() {
  return capitalMutationMake(
    cognaraStrategyReinvestMutation,
    async ({ id, enabled }: { id: string; enabled: boolean }) => {
      await cognaraSend('PUT', cognaraStrategyPath(id, '/reinvest'), { enabled });
    },
  );
}

export function cognaraStrategyClaimMutation() {
  return movementMake(cognaraStrategyClaimMutation, '/claim');
}

/**
 * `mainBalance` needs no handling of its own: `movementMake` passes on whatever stands beside
 * `id`.
 */
export function cognaraStrategyIncreaseMutation() {
  return movementMake<Movement & { mainBalance: string }>(
    cognaraStrategyIncreaseMutation,
    '/increase',
  );
}

export function cognaraStrategyWithdrawMutation() {
  return movementMake(cognaraStrategyWithdrawMutation, '/withdraw');
}
