import { authAttributionSave } from '#/features/auth/core/attribution/authAttributionSave';
import { authAttributionsFromLink } from '#/features/auth/core/attribution/authAttributionsFromLink';

/** Keeps who brought the user, in case they register. */
export async function updateAuthAttribution(link: string): Promise<void> {
  for (const attribution of authAttributionsFromLink(link)) await authAttributionSave(attribution);
}
