/*
 * Maps link paths to history screens; parts with a colon and the `query` names become route
 * parameters, so they have to match those in `Routes`.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const historyLinks = linkPathsMake({
  History: { path: 'history', query: ['filterMarket', 'subTab', 'tab'] },
  HistoryDepositDetails: 'history/deposit/:id',
  HistoryWithdrawDetails: 'history/withdraw/:id',
  HistoryEarnDetails: { path: 'history/earn/:ticker', query: ['id', 'type'] },
  HistoryBotDetails: { path: 'history/trading-bots/:id', query: ['type'] },
  HistoryCognaraDetails: 'history/cognara/:id',
});
