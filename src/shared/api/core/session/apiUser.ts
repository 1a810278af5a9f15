import { queryGet } from '../query/queryGet';
import { apiSettingsQuery } from './apiSettingsQuery';
import type { ApiUser } from './apiSettingsTypes';

/** The user of the cached settings; never fetches. */
export function apiUser(): ApiUser | null {
  return queryGet(apiSettingsQuery())?.user ?? null;
}
