type LiteMainTransactionsSectionProps = {
  /** Hears how many rows there are, so that the next start keeps their place. */
  onCount: (count: number) => void;
  /** The rows of the last time, for the skeleton. */
  rowsExpected: number;
};

/** The latest movements of the user's money on the main tab, with the way to the history. */
export function LiteMainTransactionsSection(_props: LiteMainTransactionsSectionProps) {
  return null;
}
