/*
 * Chooses what the Home tab shows: a loader while the sub-account list is first fetched, otherwise
 * the alias's avatar or the house.
 */
import { subAccountListQuery } from '#/features/account/core/api/subAccount/subAccountListQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { useUser } from '#/shared/api/core/session/useUser';
import { Loader } from '#/shared/designSystem';
import { SubAccountAvatar } from '#/shared/designSystem/components/badge/SubAccountAvatar';
import { TabBarIconRive } from './TabBarIconRive';
import type { TabBarIconProps } from './tabBarIcons';

/** The house; for a session that acts as a sub-account, that one's letter. */
export function TabBarIconHome({ size }: TabBarIconProps) {
  const { data: user } = useUser();
  // Disabled, so it only watches the cache. The request comes from holding the button down, and
  // the loader answers that hold.
  const { isLoading } = useQueryInfinite(subAccountListQuery(), { enabled: false });
  if (isLoading) return <Loader width={size} />;
  // Without an alias, or with an empty one, the house stays.
  if (user?.alias) return <SubAccountAvatar color={user.avatarColor} name={user.alias} />;
  return <TabBarIconRive resourceName="home" routeName="Home" size={size} testID="TabBarHome" />;
}
