import type { HistoryListProps } from '../core/historyListProps';

export function HistoryBundlesList(_props: HistoryListProps) {
  return null;
}
