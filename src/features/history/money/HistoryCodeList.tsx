import type { HistoryListProps } from '../core/historyListProps';

export function HistoryCodeList(_props: HistoryListProps) {
  return null;
}
