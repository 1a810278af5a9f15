/*
 * Decides what a project's screen shows: a notice that the feature is off, a notice that the
 * project does not exist, a state for the queries still without data, or the content itself. The
 * content is a function called with the loaded project, so it never has to deal with a missing
 * one. All hooks run first and the checks follow in order, the earlier one winning.
 */
import type { ReactNode } from 'react';
import { ItemUnavailable } from '#/features/account/security/components/ItemUnavailable';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import { ScreenStateAbsent, ScreenStateNotAvailable } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  launchpadInfoQuery,
  launchpadProjectQuery,
  launchpadUserProjectQuery,
} from '../core/api/launchpadQueries';
import type { LaunchpadProject } from '../core/launchpadRecords';

function UndefinedLaunchpad() {
  return (
    <ItemUnavailable
      text={t('undefinedLaunchpad.description')}
      title={t('features.launchpad.disabled.title')}
    />
  );
}

type LaunchpadGateProps = { children: (project: LaunchpadProject) => ReactNode; slug: string };

/** Stands for a project's screen until the project, and the user's part in it, are known. */
export function LaunchpadGate({ children, slug }: LaunchpadGateProps) {
  const isLoggedIn = useIsLoggedIn();
  const features = useAppFeatures();
  const project = useQuery(launchpadProjectQuery(slug));
  const info = useQuery(launchpadInfoQuery());
  const own = useQuery(launchpadUserProjectQuery(slug));
  const user = useUser();
  // Whether the token is traded decides what stands above the project's links.
  const markets = useQuery(marketListQuery());
  // Logged out, only the project is required; logged in, the user's part and the user must have
  // data too. The same list is handed to the absent state below, so it concerns just the queries
  // that hold the screen back.
  const missing = [project, ...(isLoggedIn ? [own, user] : [])].filter(({ data }) => !data);
  // Without the levels the exchange judges what may be voted.
  const isWaiting = info.isLoading || markets.isLoading;

  if (featureIsDisabled(features.launchpad)) {
    return <ScreenStateNotAvailable feature="launchpad" />;
  }
  // Tested before the data, so a not-found answer wins over the general failure state.
  if (apiErrorIsNotFound(project.error)) return <UndefinedLaunchpad />;
  // The levels and the markets hold the screen back only while they load. Once they stop loading,
  // even without a result, the screen opens, unlike the queries in the missing list, which must
  // have data.
  if (project.data && missing.length === 0 && !isWaiting) return children(project.data);
  return <ScreenStateAbsent queries={missing} title={t('launchpad.details.failed')} />;
}
