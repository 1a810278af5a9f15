import { useEffect } from 'react';
import { queryPatcherAttach } from './queryPatcherAttach';

/** Keeps what features show current with the event socket while the router is mounted. */
export function useGlobalQueryPatcher(): void {
  useEffect(queryPatcherAttach, []);
}
