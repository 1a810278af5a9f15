// What the offer does on every screen: it claims a guest's wish, and tells when time runs out.
import { useEffect, useRef } from 'react';
import {
  apiErrorGetMessage,
  apiErrorIsRefusal,
  apiOutcomeIsUnknown,
  isApiError,
} from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { apiStore } from '#/shared/api/core/session/apiStore';
import { timeDeviationQuery } from '#/shared/api/core/session/timeDeviationQuery';
import { modalPresent, modalStore, toastErrorShow, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import { loadUntilThere } from '#/shared/other/core/loadUntilThere';
import { noop } from '#/shared/other/core/noop';
import { DURATION_ZERO, durationFromSeconds, durationToSeconds } from '#/shared/time/duration';
import { rfqActiveQuoteQuery, rfqEligibilityQuery } from '../core/api/rfqQuote';
import { rfqQuoteCreateMutation } from '../core/api/rfqQuoteChange';
import { rfqAttributionIsFresh } from '../core/rfqAttributionIsFresh';
import {
  RfqIneligibilityReason,
  RfqPaymentStatus,
  RfqQuoteStatus,
  RfqTimerBucket,
} from '../core/rfqEnums';
import { rfqIntentIsStale, rfqTimerBucket } from '../core/rfqTimer';
import {
  type RfqIntent,
  rfqAttributionParams,
  rfqStore,
  rfqStoreActions,
} from '../core/store/rfqStore';
import { useRfqActiveQuote } from '../core/useRfqActiveQuote';
import { useRfqSecondsLeft } from '../core/useRfqSecondsLeft';
import { rfqArrivalAwait, rfqNavigateBuyCryptoByRef, rfqNavigateQuoteByRef } from './rfqNavigation';

const ELIGIBILITY_RETRY_INTERVAL = durationFromSeconds(10);

const noticesLoad = () => loadUntilThere(() => import('../components/rfqNotices'));

/** Makes the quote that a guest asked for, and tells whether there is one. The wish is spent. */
async function rfqIntentClaimCreate(intent: RfqIntent): Promise<boolean> {
  const { amount, createdAt, cryptoTicker, fiatTicker, rate } = intent;
  const { intentClear, noticeReset } = rfqStoreActions();
  // The exchange looks the rate up by its own clock.
  const deviation = await queryEnsure(timeDeviationQuery()).catch(() => DURATION_ZERO);
  const frontQuoteCreatedAt = createdAt + Math.round(durationToSeconds(deviation));
  const isFrozen = await mutationExecute(rfqQuoteCreateMutation(), {
    amount,
    campaignParams: rfqAttributionParams(),
    from: fiatTicker,
    to: cryptoTicker,
    ...(rate !== null && { frontQuoteCreatedAt, rate }),
  }).then(() => true, claimFailureSettle);
  if (isFrozen) noticeReset();
  intentClear();
  return isFrozen;
}

/** True when the quote was made after all; otherwise the user is told. */
async function claimFailureSettle(error: unknown): Promise<boolean> {
  if (!apiOutcomeIsUnknown(error)) {
    toastErrorShow((isApiError(error) && apiErrorGetMessage(error)) || t('rfq.claim.failed'));
    return false;
  }
  const active = await queryFetch(rfqActiveQuoteQuery()).catch(noop);
  if (active?.quote) return true;
  toastErrorShow(t(active ? 'rfq.claim.failed' : 'rfq.claim.unknown'));
  return false;
}

/** Only those whom the campaign has brought are reminded of their quote; others are led to it. */
async function claimedQuoteShow(navigation: NavigationRef): Promise<void> {
  if (rfqAttributionIsFresh(rfqStore.getState().capturedAt)) return;
  const isOnTabs = (await rfqArrivalAwait(navigation)) === 'Tabs';
  if (isOnTabs && apiStore.getState().session) rfqNavigateQuoteByRef(navigation);
}

async function ineligibilityTell(navigation: NavigationRef, reason: RfqIneligibilityReason) {
  // A restart in the middle of a claim leaves both the wish and its quote.
  if (reason === RfqIneligibilityReason.AlreadyHasQuote) {
    const active = await queryFetch(rfqActiveQuoteQuery()).catch(noop);
    if (active?.quote) return claimedQuoteShow(navigation);
  }
  const [{ RfqIneligibleModal }] = await Promise.all([noticesLoad(), rfqArrivalAwait(navigation)]);
  if (!apiStore.getState().session) return;
  await modalPresent(RfqIneligibleModal, { reason });
  rfqNavigateBuyCryptoByRef(navigation);
}

function useRfqIntentClaim(navigation: NavigationRef): void {
  const wish = useStore(rfqStore, (state) => state.intent);
  const intent = useIsLoggedIn() ? wish : null;
  const { data, error } = useQuery(intent ? rfqEligibilityQuery() : queryConfigSkip(), {
    refetchInterval: ({ state }) => (state.error ? ELIGIBILITY_RETRY_INTERVAL : false),
  });
  const handledAt = useRef<number>(undefined);

  useEffect(() => {
    if (!intent || intent.createdAt === handledAt.current) return;
    const isStale = rfqIntentIsStale(intent.createdAt, durationToSeconds(Date.now()));
    const isDropped = isStale || apiErrorIsRefusal(error);
    // While the exchange can't be asked, the wish waits.
    if (!isDropped && !data) return;
    handledAt.current = intent.createdAt;
    if (!isDropped && data?.eligible) {
      void rfqIntentClaimCreate(intent).then((isFrozen) =>
        isFrozen ? claimedQuoteShow(navigation) : undefined,
      );
      return;
    }

    rfqStoreActions().intentClear();
    if (isDropped) return;
    rfqStoreActions().markIneligibleShown();
    const reason = data?.reason ?? RfqIneligibilityReason.FeatureDisabled;
    ineligibilityTell(navigation, reason).catch(noop);
  }, [data, error, intent, navigation]);
}

/** Warns once when the timer turns red, and tells once of the expiry. */
function useRfqTimerGate(navigation: NavigationRef): void {
  const active = useRfqActiveQuote();
  const secondsLeft = useRfqSecondsLeft(active);
  const { lastQuoteStatus, payment, quote } = active.data ?? {};
  const isExpiredShown = useStore(rfqStore, (state) => state.isExpiredShown);
  // A payment keeps its confirmation open from the first press to the outcome.
  const isBusy =
    useStore(modalStore, ({ modals }) => modals.length > 0) ||
    payment === RfqPaymentStatus.Processing;
  const warnedOf = useRef<string>(undefined);

  const isExpired = quote ? secondsLeft === 0 : lastQuoteStatus === RfqQuoteStatus.Expired;
  // Not every exchange tells a quote's id.
  const quoteId = quote && (quote.id ?? `${quote.amount}/${quote.receiveAmount}`);
  const lateId = rfqTimerBucket(secondsLeft) === RfqTimerBucket.Red ? quoteId : undefined;
  useEffect(() => {
    if (isBusy) return;
    if (isExpired) {
      if (isExpiredShown) return;
      rfqStoreActions().markExpiredShown();
      // The payment screen says so itself.
      if (navigation.getCurrentRoute()?.name === 'RfqPayment') return;
      noticesLoad()
        .then(({ RfqExpiredModal }) => modalPresent(RfqExpiredModal))
        .then(() => rfqNavigateBuyCryptoByRef(navigation), noop);
    } else if (lateId && lateId !== warnedOf.current) {
      warnedOf.current = lateId;
      noticesLoad()
        .then(({ RfqWarningModal }) => modalPresent(RfqWarningModal))
        .then(() => rfqNavigateQuoteByRef(navigation), noop);
    }
  }, [isBusy, isExpired, isExpiredShown, lateId, navigation]);
}

export function useRfqGlobalHook(navigation: NavigationRef): void {
  useRfqIntentClaim(navigation);
  useRfqTimerGate(navigation);
}
