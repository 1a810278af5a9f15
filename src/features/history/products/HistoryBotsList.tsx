import type { HistoryListProps } from '../core/historyListProps';

export function HistoryBotsList(_props: HistoryListProps) {
  return null;
}
