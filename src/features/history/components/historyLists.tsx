import type { ComponentType } from 'react';
import { lazyPart } from '#/shared/other/core/lazyPart';
import type { HistoryListProps } from '../core/historyListProps';
import type { HistorySubTab } from '../core/historyTabs';
import { HistoryMainSkeleton } from './HistoryMainSkeleton';

/**
 * Called once for each entry when the module loads, which keeps every component's identity fixed.
 * Called during a render it would make a new component each time, and React would remount the list
 * and lose its filters. The loader resolves to the component itself, so each entry picks its named
 * export; `deposit` and `withdraw` take theirs from the same module. The cast fits the skeleton,
 * whose props can be left out, to a component without props.
 */
const list = (load: () => Promise<ComponentType<HistoryListProps>>) =>
  lazyPart(load, HistoryMainSkeleton as ComponentType);

/** The list of each sub-tab. Its code comes when it is first opened. */
export const HISTORY_LISTS: Record<HistorySubTab, ComponentType<HistoryListProps>> = {
  deposit: list(() => import('../money/historyMovementLists').then((m) => m.HistoryDepositList)),
  withdraw: list(() => import('../money/historyMovementLists').then((m) => m.HistoryWithdrawList)),
  transfer: list(() => import('../money/HistoryTransferList').then((m) => m.HistoryTransferList)),
  code: list(() => import('../money/HistoryCodeList').then((m) => m.HistoryCodeList)),
  investment: list(() =>
    import('../products/HistoryInvestmentList').then((m) => m.HistoryInvestmentList),
  ),
  flexEarn: list(() =>
    import('../products/HistoryFlexEarnList').then((m) => m.HistoryFlexEarnList),
  ),
  launchpad: list(() => import('../pool/HistoryLaunchpadList').then((m) => m.HistoryLaunchpadList)),
  miningPool: list(() =>
    import('../pool/HistoryMiningPoolList').then((m) => m.HistoryMiningPoolList),
  ),
  bonus: list(() => import('../money/HistoryBonusList').then((m) => m.HistoryBonusList)),
  orders: list(() => import('../trading/HistoryOrdersList').then((m) => m.HistoryOrdersList)),
  deals: list(() => import('../trading/HistoryDealsList').then((m) => m.HistoryDealsList)),
  convert: list(() => import('../trading/HistoryConvertList').then((m) => m.HistoryConvertList)),
  autoInvest: list(() =>
    import('../products/HistoryAutoInvestList').then((m) => m.HistoryAutoInvestList),
  ),
  bundles: list(() => import('../products/HistoryBundlesList').then((m) => m.HistoryBundlesList)),
  bots: list(() => import('../products/HistoryBotsList').then((m) => m.HistoryBotsList)),
  cognara: list(() => import('../products/HistoryCognaraList').then((m) => m.HistoryCognaraList)),
  collateralOrders: list(() =>
    import('../trading/HistoryCollateralOrdersList').then((m) => m.HistoryCollateralOrdersList),
  ),
  collateralPositions: list(() =>
    import('../trading/HistoryCollateralPositionsList').then(
      (m) => m.HistoryCollateralPositionsList,
    ),
  ),
  funding: list(() => import('../trading/HistoryFundingList').then((m) => m.HistoryFundingList)),
  borrow: list(() => import('../products/HistoryBorrowList').then((m) => m.HistoryBorrowList)),
  institutionalLoan: list(() =>
    import('../products/HistoryInstitutionalLoanList').then((m) => m.HistoryInstitutionalLoanList),
  ),
};
