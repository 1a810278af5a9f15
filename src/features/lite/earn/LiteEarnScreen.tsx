/*
 * Decides what the earn tab shows: a guest is asked to sign in, a disabled feature gets a notice,
 * and otherwise the layout follows from whether the user has plans. That answer comes from the
 * live plan queries, with the last stored one standing in until they settle. Someone with plans
 * sees an overview and the offers; someone without goes through two steps, first a kind and then a
 * currency. The chosen kind is held in the content, and both a press and a route parameter set it.
 */
import { useEffect, useState } from 'react';
import type { EarnFilterTabs } from '#/features/earn/core/EarnFilterTabs';
import { earnFilterTabDefault, earnFilterTabFromSubType } from '#/features/earn/core/earnPlanKinds';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Loader,
  LoadFailed,
  ResultInfo,
  ResultSimple,
  ScreenStateNotAuthorized,
  SystemBars,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useTabRoute } from '#/shared/navigation/tab/useTabRoute';
import { useNavigationRouteConsume } from '#/shared/navigation/utils/useNavigationRouteConsume';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { LiteScreenTab } from '../components/LiteScreenTab';
import { LiteSection, LiteTabContent } from '../components/LiteSurfaces';
import { LiteEarnIntroSection, LiteEarnOverviewSection } from './LiteEarnOverviewSection';
import { LiteEarnPlansSection } from './LiteEarnPlansSection';
import { liteEarnDataQuery, useLiteEarnPlans } from './liteEarn';
import { LiteEarnEmptyPlanTypesSection, LiteEarnStepHeader } from './liteEarnStart';

/** What is known by now, and until then what the tab showed last; a failure says nothing of plans. */
function useHasPlans() {
  const { hasPlans, isFailed, refetch } = useLiteEarnPlans();
  // This query never fetches: it only gives back what the effect below has written.
  const last = useQuery(liteEarnDataQuery()).data?.hasPlans;
  // Only a known answer that differs is stored. Loading or failing therefore doesn't wipe the last
  // one, and the write doesn't trigger another, since `last` then equals `hasPlans`.
  useEffect(() => {
    if (hasPlans !== undefined && hasPlans !== last) queryUpdate(liteEarnDataQuery(), { hasPlans });
  }, [hasPlans, last]);
  // A live answer wins, `false` included, hence `??`. Without one, a stored `true` holds even
  // after a failure, while a stored `false` holds only during loading: after a failure it becomes
  // `undefined`, so that the error shows instead of the steps to a first plan.
  return { hasPlans: hasPlans ?? (isFailed && !last ? undefined : last), isFailed, refetch };
}

function LiteEarnContent() {
  const route = useTabRoute<'LiteEarn'>();
  /** Absent until the user or a link has chosen one. */
  const [kind, setKind] = useState<EarnFilterTabs>();
  // A visit without a `subType` leaves the kind as the user last set it.
  useNavigationRouteConsume(route, () => {
    const subType = route.params?.subType;
    if (subType) setKind(earnFilterTabFromSubType(subType));
  });
  const { hasPlans, isFailed, refetch } = useHasPlans();

  if (hasPlans) {
    return (
      <>
        <LiteEarnOverviewSection />
        <LiteEarnPlansSection kind={kind ?? earnFilterTabDefault()} onKindChange={setKind}>
          <Text.Heading variant="h5">{t('liteEarn.plans.title')}</Text.Heading>
        </LiteEarnPlansSection>
      </>
    );
  }
  // Nothing is known and nothing usable is stored. The test must be for `undefined`, as `false`
  // leads to the steps below.
  if (hasPlans === undefined) {
    return (
      <LiteSection>
        {isFailed ? (
          <LoadFailed onRetry={refetch} title={t('lending.screen.failed')} />
        ) : (
          <Loader size={32} style={{ alignSelf: 'center' }} />
        )}
      </LiteSection>
    );
  }
  // The absent kind is what marks the first step, so no default is filled in here as it is above.
  // A press on a card sets it, and the second step takes the place of the cards.
  return (
    <>
      <LiteEarnIntroSection />
      {kind ? (
        <LiteEarnPlansSection kind={kind} onKindChange={setKind}>
          <LiteEarnStepHeader step={2} title={t('liteEarn.plans.choose')} />
        </LiteEarnPlansSection>
      ) : (
        <LiteEarnEmptyPlanTypesSection onPress={setKind} />
      )}
    </>
  );
}

/** Interest on what the user holds: their plans and the ones on offer, or the way to a first one. */
export function LiteEarnScreen() {
  const { earn } = useAppFeatures();
  // The content mounts only after this check and the one for the feature, so its plan queries
  // aren't used for a guest.
  if (!useIsLoggedIn()) {
    return (
      <ScreenStateNotAuthorized Screen={LiteScreenTab} text={t('account.earn.unauthorized.text')} />
    );
  }
  return (
    <LiteTabContent testID="LiteEarn">
      <SystemBars barStyle="light-content" />
      {featureIsEnabled(earn) ? (
        <LiteEarnContent />
      ) : (
        <LiteSection>
          <ResultSimple
            Result={ResultInfo}
            text={t('global.screenState.notAvailable.text')}
            title={t('global.screenState.notAvailable.title.earn')}
          />
        </LiteSection>
      )}
    </LiteTabContent>
  );
}
