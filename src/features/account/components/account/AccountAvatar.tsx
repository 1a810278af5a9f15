/*
 * Picks the avatar for the current user: the coloured sub-account picture if the user has an
 * alias, and the main account's icon otherwise.
 */
import { useUser } from '#/shared/api/core/session/useUser';
import { SubAccountAvatar } from '#/shared/designSystem/components/badge/SubAccountAvatar';
import { AccountMainIcon } from './AccountMainIcon';

/** The picture of the account that the app runs as. */
export function AccountAvatar({ size, vipTier }: { size: number; vipTier?: number }) {
  const { data: user } = useUser();
  // A user who hasn't loaded yet also gets the main icon. The VIP tier has no effect beside an
  // alias.
  return user?.alias ? (
    <SubAccountAvatar color={user.avatarColor} name={user.alias} size={size} />
  ) : (
    <AccountMainIcon size={size} vipTier={vipTier} />
  );
}
