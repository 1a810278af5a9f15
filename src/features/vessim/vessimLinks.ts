/*
 * Ties in-app paths to screens; the paths that linkingKxVessimHandler returns must match these.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const vessimLinks = linkPathsMake({
  VessimDashboard: 'vessim',
  VessimStatistics: 'vessim/stats',
  VessimLeaderboard: 'vessim/stats/overview',
  VessimDetails: 'vessim/stats/overview/:vessimId',
});
