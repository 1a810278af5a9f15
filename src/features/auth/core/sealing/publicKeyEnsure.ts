import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { getPublicKeyQuery } from './getPublicKeyQuery';

/**
 * The exchange's key at the moment of sealing. Screens that seal also hold
 * `useQuery(getPublicKeyQuery())`, so that it is there before the user submits.
 */
export async function publicKeyEnsure(): Promise<string> {
  const key = await queryEnsure(getPublicKeyQuery());
  if (!key) throw new Error('Failed to fetch public key');
  return key;
}
