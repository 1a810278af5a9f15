import { fillPath } from '#/shared/api/core/contract/fillPath';
import { apiNullIfNotFound } from '#/shared/api/core/error/apiError';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { DURATION_ZERO } from '#/shared/time/duration';

export type TravelRuleTransaction = { direction: 'deposit' | 'withdraw'; id: string };

/** A transaction that is held, or was, until its owner says who is at the other end. */
export type TravelRuleCase = { amount: string; ticker: string; isAnswered?: boolean };

export type TravelRuleAnswer = {
  wallet: 'own' | 'service';
  /** Of the exchange or wallet provider; only with "service". */
  service?: string;
  /** Of the sender of a deposit, or the recipient of a withdrawal. */
  name: string;
};

const pathOf = ({ direction, id }: TravelRuleTransaction) =>
  fillPath('/v2/travel-rule/:direction/:id', { direction, id });

/** Null when the exchange has no question about such a transaction. */
export function travelRuleQuery(transaction: TravelRuleTransaction) {
  return queryConfigMake({
    queryKey: queryKeyMake(travelRuleQuery, transaction),
    queryFn: (context) =>
      httpRead<TravelRuleCase>(context, pathOf(transaction)).catch(apiNullIfNotFound),
    gcTime: DURATION_ZERO,
  });
}

export function travelRuleAnswerMutation(transaction: TravelRuleTransaction) {
  return mutationConfigMake({
    mutationKey: queryKeyMake(travelRuleAnswerMutation, transaction),
    mutationFn: async (body: TravelRuleAnswer) => {
      await httpPost(pathOf(transaction), body);
    },
    adds: false,
    changes: [travelRuleQuery],
    recordOf: () => transaction.id,
  });
}
