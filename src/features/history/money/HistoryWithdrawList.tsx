import type { HistoryListProps } from '../core/historyListProps';

export function HistoryWithdrawList(_props: HistoryListProps) {
  return null;
}
