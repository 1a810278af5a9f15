import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const vessimLinks: LinkPaths = {
  VessimDashboard: 'vessim',
  VessimStatistics: 'vessim/stats',
  VessimLeaderboard: 'vessim/stats/overview',
  VessimDetails: 'vessim/stats/overview/:vessimId',
};
