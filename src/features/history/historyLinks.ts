import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const historyLinks: LinkPaths = {
  History: 'history',
  HistoryDepositDetails: 'history/deposit/:id',
  HistoryEarnDetails: 'history/earn/:ticker',
  HistoryBotDetails: 'history/trading-bots/:id',
  HistoryCognaraDetails: 'history/cognara/:id',
};
