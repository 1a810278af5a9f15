import { modalPresent } from '#/shared/designSystem';
import { SessionExpiredModal } from '../../components/SessionExpiredModal';
import { pinLogOut } from './pinLogOut';

/** After the last wrong PIN, or with a damaged one: signs the user out and says why. */
export async function pinLogOutForced(): Promise<void> {
  await pinLogOut();
  void modalPresent(SessionExpiredModal);
}
