/*
 * Picks the block at the top of the home screen: the guest's slides, a quote offer, the timeline
 * or the total, the last with a banner when there is a quote. `useRfqHomeVariant` condenses the
 * quote, the eligibility and the stored intent into a variant and a pending flag, and
 * `homeWelcomeVariant` weighs these against login, deposit history and welcome progress. Parts
 * that not every user sees are loaded lazily.
 */
import { View } from 'react-native';
import { historyHasDepositQuery } from '#/features/history/core/api/historyHasDeposit';
import { rfqEligibilityQuery, rfqErrorIsFeatureDisabled } from '#/features/rfq/core/api/rfqQuote';
import { rfqAttributionIsFresh } from '#/features/rfq/core/rfqAttributionIsFresh';
import { rfqStore } from '#/features/rfq/core/store/rfqStore';
import { useRfqActiveQuote } from '#/features/rfq/core/useRfqActiveQuote';
import { queryIsAwaited } from '#/shared/api/core/query/queryIsAwaited';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { SPACE, useInsets, useStore } from '#/shared/designSystem';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { HOME_OFFER_HEIGHT } from '../core/homeConstants';
import { useHomeWelcomeIsCompleted } from '../core/useHomeWelcomeIsCompleted';
import { HomeWelcomeSectionLogin } from './HomeWelcomeSectionLogin';
import { HomeWelcomeSectionTotal } from './HomeWelcomeSectionTotal';
import { HomeWelcomeVariant, homeWelcomeVariant, rfqHomeVariant } from './homeWelcomeVariant';
import { useTimelineSizes } from './useTimelineSizes';

/**
 * Holds the height of the timeline while its code loads, so the content below does not jump.
 */
function TimelineSpace() {
  return <View style={{ height: useTimelineSizes().block }} />;
}

const HomeWelcomeSectionTimeline = lazyPart(
  () => import('./HomeWelcomeSectionTimeline').then((m) => m.HomeWelcomeSectionTimeline),
  TimelineSpace,
);
const RfqHomeOffer = lazyPart(
  () => import('./RfqHomeOffer').then((m) => m.RfqHomeOffer),
  () => <View style={{ height: HOME_OFFER_HEIGHT }} />,
);
/**
 * Has no placeholder of its own, unlike the two parts above.
 */
const RfqQuoteBanner = lazyPart(() =>
  import('#/features/rfq/components/RfqQuoteBanner').then((m) => m.RfqQuoteBanner),
);

function useRfqHomeVariant() {
  const isLoggedIn = useIsLoggedIn();
  const features = useAppFeatures();
  // Both selectors return a boolean, so other changes in the store do not render the block again.
  const isFresh = useStore(rfqStore, ({ capturedAt }) => rfqAttributionIsFresh(capturedAt));
  const hasIntent = useStore(rfqStore, ({ intent }) => intent !== null);
  const isLive = isFresh && featureIsEnabled(features.rfq);
  const active = useRfqActiveQuote();
  // Asked just while the feature is on and the attribution is fresh. Without an answer the user
  // counts as not eligible.
  const eligibility = useQuery(rfqEligibilityQuery(), { enabled: isLive });
  // A stored intent counts as unsettled even when both queries have finished.
  const isSettling = [active, eligibility].some(({ isLoading }) => isLoading) || hasIntent;
  const variant = rfqHomeVariant({
    active: active.data,
    canBuy: featureIsEnabled(features.cryptoBuy),
    hasIntent,
    isEligible: eligibility.data?.eligible === true,
    isLive,
    isLoggedIn,
  });
  // Guests are not kept waiting, since pending requires a login. An error from the active quote
  // also ends the wait, even with an intent stored. If that error says the feature is disabled,
  // the variant is dropped as well.
  return {
    hasQuote: !!active.data?.quote,
    isPending: isLoggedIn && isLive && !active.error && isSettling,
    variant: rfqErrorIsFeatureDisabled(active.error) ? undefined : variant,
  };
}

/** The top block of the home screen, as it fits the user. */
export function HomeWelcomeSection() {
  const { left, right } = useInsets();
  const rfq = useRfqHomeVariant();
  const forceLoading = queryIsAwaited(useQuery(historyHasDepositQuery()));
  // The hooks inside this object run on every render; they have to stay above the early returns to
  // keep their order.
  const variant = homeWelcomeVariant({
    forceLoading,
    hasRfqQuote: rfq.hasQuote,
    isLoggedIn: useIsLoggedIn(),
    isRfqPending: rfq.isPending,
    isWelcomeCompleted: useHomeWelcomeIsCompleted(),
    rfqVariant: rfq.variant,
  });

  // These two return without the padded wrapper below, so they have to handle the side insets
  // themselves.
  if (variant === HomeWelcomeVariant.Login) return <HomeWelcomeSectionLogin />;
  if (variant === HomeWelcomeVariant.RfqOffer) return <RfqHomeOffer />;
  return (
    <View style={{ gap: SPACE.l, paddingBottom: SPACE.xl, paddingLeft: left, paddingRight: right }}>
      {variant === HomeWelcomeVariant.Timeline ? (
        <HomeWelcomeSectionTimeline />
      ) : (
        // It stays beside a quote, whose banner goes when its time is up.
        <HomeWelcomeSectionTotal isLoading={forceLoading || rfq.isPending} />
      )}
      {variant === HomeWelcomeVariant.RfqQuote && <RfqQuoteBanner />}
    </View>
  );
}
