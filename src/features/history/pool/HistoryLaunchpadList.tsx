import type { HistoryListProps } from '../core/historyListProps';

export function HistoryLaunchpadList(_props: HistoryListProps) {
  return null;
}
