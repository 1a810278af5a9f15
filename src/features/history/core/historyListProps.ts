/** What each list of the history gets. */
export type HistoryListProps = {
  /** The text in the header's search; empty without one. */
  search: string;
  /** The market that the history was opened for. */
  filterMarket?: string;
};
