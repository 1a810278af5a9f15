import type { HistoryListProps } from '../core/historyListProps';

export function HistoryCognaraList(_props: HistoryListProps) {
  return null;
}
