import type { HistoryListProps } from '../core/historyListProps';

export function HistoryCollateralPositionsList(_props: HistoryListProps) {
  return null;
}
