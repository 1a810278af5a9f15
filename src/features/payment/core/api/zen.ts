/*
 * Keeps the state of the user's Zen link current and lets it be created, resent and deleted. One
 * query reads the challenge over HTTP and is then fed by socket updates; the mutations name that
 * query as changed. The delicate part is the handover: updates that arrive during the request are
 * held back and laid over its answer. For that, the subscription, the ready flag and the held
 * update have to work in the order given in queryFn.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { eventLine, tradeLine } from '#/shared/api/core/socket/SocketLine';
import { SocketBackSimpleSubscription } from '#/shared/api/core/socketEvent/SocketBackSimpleSubscription';
import { socketBackSubscribe } from '#/shared/api/core/socketEvent/socketBack';
import type { EnumValue } from '#/shared/other/core/EnumValue';

const PATH = '/v2/zen/challenge';

export const PaymentZenChallengeStatus = {
  ChallengeCancelled: 'CHALLENGE_CANCELLED',
  Closed: 'CLOSED',
  Connected: 'CONNECTED',
  IntegrationDeleted: 'INTEGRATION_DELETED',
  Processing: 'PROCESSING',
} as const;
export type PaymentZenChallengeStatus = EnumValue<typeof PaymentZenChallengeStatus>;

/** The link between the user's account and their Zen wallet. */
export type ZenChallenge = {
  accName: string | null;
  challengeStatus: PaymentZenChallengeStatus | null;
  phone: string | null;
  reason: string | null;
  type: string | null;
};

/**
 * An update calls the state `status`, not `challengeStatus`, and carries no accName, so it can't
 * replace a challenge without being merged.
 */
export type ZenChallengeUpdate = Pick<ZenChallenge, 'phone' | 'reason' | 'type'> & {
  status: PaymentZenChallengeStatus;
};

const zenChallengeSub = new SocketBackSimpleSubscription<ZenChallengeUpdate>(
  'zenChallengeStatusUpdate',
);

/**
 * A challenge that hasn't loaded counts as not connected.
 */
export function zenIsConnected(challenge: ZenChallenge | undefined): boolean {
  return challenge?.challengeStatus === PaymentZenChallengeStatus.Connected;
}

export function paymentZenChallengeQuery(): QueryConfig<ZenChallenge> {
  return queryConfigRealtimeMake<ZenChallenge>({
    queryKey: queryKeyMake(paymentZenChallengeQuery),
    fedBy: [eventLine, tradeLine],
    canAsk: true,
    queryFn: async (context) => {
      // The newest update not yet applied. Keeping one is enough, because each replaces every
      // field but accName.
      let latest: ZenChallengeUpdate | undefined;
      // False until the answer has come, since before that there is no challenge to lay an update
      // over.
      let isReady = false;
      const latestApply = (challenge: ZenChallenge): ZenChallenge => {
        if (!latest) return challenge;
        const { status, phone, reason, type } = latest;
        // Cleared on use, so that a later commit can't lay an old update over newer data.
        latest = undefined;
        // If the answer says PROCESSING but CONNECTED arrived meanwhile, the result is CONNECTED
        // with the accName of the answer.
        return { accName: challenge.accName, challengeStatus: status, phone, reason, type };
      };

      // Before the request, or an approval that crosses its answer would be lost.
      const unsubscribe = socketBackSubscribe(zenChallengeSub, {
        onMessage: (update) => {
          latest = update;
        },
        // Messages are only stored above; the cache is written here. While the answer is
        // outstanding this does nothing, and the update waits for the merge after the request.
        onCommit: () => isReady && queryUpdate(paymentZenChallengeQuery(), latestApply),
        // Updates may have been missed while there was no connection, so connecting asks for the
        // challenge again.
        onConnect: () => void queryInvalidate(paymentZenChallengeQuery()),
      });
      try {
        const data = await httpRead<ZenChallenge>(context, PATH);
        // No await stands between this and the merge below, so no update can slip in between the
        // two.
        isReady = true;
        return { data: latestApply(data), unsubscribe };
      } catch (error) {
        // On success the query receives unsubscribe with the data. On failure nobody does, so the
        // subscription has to end here.
        unsubscribe();
        throw error;
      }
    },
  });
}

/** Resolves with the address of the page on which the user approves the link. */
export function paymentZenChallengeCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(paymentZenChallengeCreateMutation),
    mutationFn: (phone: string) => httpPost<{ redirectUrl: string }>(PATH, { phone }),
    changes: [paymentZenChallengeQuery],
  });
}

export function paymentZenChallengeResendMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(paymentZenChallengeResendMutation),
    mutationFn: () => httpPost(`${PATH}/resend`, undefined, { acts: false }),
    changes: [paymentZenChallengeQuery],
  });
}

export function paymentZenChallengeDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(paymentZenChallengeDeleteMutation),
    mutationFn: () => httpExecute({ method: 'DELETE', url: { path: PATH } }),
    changes: [paymentZenChallengeQuery],
    // The link reads as deleted at once, and zenIsConnected turns false without waiting for a new
    // answer.
    onSuccess: () =>
      queryUpdate(paymentZenChallengeQuery(), {
        accName: null,
        challengeStatus: PaymentZenChallengeStatus.IntegrationDeleted,
        phone: null,
        reason: null,
        type: null,
      }),
  });
}
