import type { HistoryListProps } from '../core/historyListProps';

export function HistoryConvertList(_props: HistoryListProps) {
  return null;
}
