import type { HistoryListProps } from '../core/historyListProps';

export function HistoryDepositList(_props: HistoryListProps) {
  return null;
}
