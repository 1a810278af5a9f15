import type { HistoryListProps } from '../core/historyListProps';

export function HistoryBonusList(_props: HistoryListProps) {
  return null;
}
