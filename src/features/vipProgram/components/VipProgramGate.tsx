/*
 * Holds a screen back until its membership data is there, then calls the child function with one
 * `VipStanding`. `VipProgramGate` checks the feature first and mounts `Loaded` only when it isn't
 * disabled, so the three queries don't start for a disabled feature. `Loaded` joins their answers:
 * the list gives the levels, the settings give the current level, and the info gives the user's
 * figures.
 */
import type { ReactNode } from 'react';
import { RateUsFlow } from '#/features/rateUs/core/rateUsFlow';
import { useRateUsLevel } from '#/features/rateUs/utils/rateUsPrompt';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ScreenStateAbsent, ScreenStateNotAvailable } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  type VipMembership,
  type VipMembershipInfo,
  vipMembershipInfoQuery,
  vipMembershipListQuery,
  vipMembershipSettingsQuery,
} from '../core/api/vipMembership';
import { VipMembershipMetric, vipMembershipAvailableMetrics } from '../core/vipMetrics';

export type VipStanding = {
  levels: VipMembership[];
  /** The conditions that apply to this user. */
  metrics: VipMembershipMetric[];
  /** A guest has level 0 and no `info`. */
  currentLevel: number;
  info: VipMembershipInfo | undefined;
};

function Loaded({ children }: { children: (standing: VipStanding) => ReactNode }) {
  const isLoggedIn = useIsLoggedIn();
  const metrics = vipMembershipAvailableMetrics(
    Object.values(VipMembershipMetric),
    useAppFeatures(),
  );
  const levels = useQuery(vipMembershipListQuery());
  const info = useQuery(vipMembershipInfoQuery());
  const settings = useQuery(vipMembershipSettingsQuery());
  // Until the settings have loaded no level is passed. Once they have, a user without a membership
  // passes 0, so unknown and level 0 stay apart.
  useRateUsLevel(RateUsFlow.Vip, settings.data && (settings.data.activeMembership?.tier ?? 0));
  // A guest waits for the levels alone. The settings query isn't enabled for guests, so counting
  // it here would keep them out for good.
  const missing = [levels, ...(isLoggedIn ? [info, settings] : [])].filter(({ data }) => !data);
  if (levels.data && missing.length === 0) {
    return children({
      currentLevel: settings.data?.activeMembership?.tier ?? 0,
      info: info.data,
      levels: levels.data,
      metrics,
    });
  }
  return <ScreenStateAbsent queries={missing} title={t('vipProgram.failed')} />;
}

/** Stands for a screen until the levels, and the user's place among them, are known. */
export function VipProgramGate(props: Parameters<typeof Loaded>[0]) {
  if (featureIsDisabled(useAppFeatures().membership))
    return <ScreenStateNotAvailable feature="membership" />;
  return <Loaded {...props} />;
}
