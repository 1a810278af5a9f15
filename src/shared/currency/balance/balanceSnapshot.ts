type BalanceSnapshot = {
  /** Changes were missed: what was read before them doesn't count. */
  onGap: () => void;
  /** Reads the balances, once more for every gap meanwhile. */
  load: <Data>(fetch: () => Promise<Data>) => Promise<Data>;
};

/** What pushed changes build on. `reload` is for gaps after it has loaded. */
export function balanceSnapshotMake(reload: () => void): BalanceSnapshot {
  let isLoaded = false;
  let isOutdated = false;
  return {
    onGap: () => {
      if (isLoaded) reload();
      else isOutdated = true;
    },
    load: async (fetch) => {
      for (;;) {
        isOutdated = false;
        const data = await fetch();
        if (!isOutdated) {
          isLoaded = true;
          return data;
        }
      }
    },
  };
}
