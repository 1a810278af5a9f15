import type { HistoryListProps } from '../core/historyListProps';

export function HistoryCollateralOrdersList(_props: HistoryListProps) {
  return null;
}
