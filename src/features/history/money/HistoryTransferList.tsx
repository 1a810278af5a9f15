import type { HistoryListProps } from '../core/historyListProps';

export function HistoryTransferList(_props: HistoryListProps) {
  return null;
}
