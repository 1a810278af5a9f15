/*
 * Provides a navigation group that adds nothing, as it returns null.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const notificationCenterGroup: NavigationGroup = () => null;
