/*
 * Passes the tab bar's button props on to a Pressable and draws the given icon at the common size,
 * with the bar's own children after it in the same pressable area.
 */
import type { ComponentType } from 'react';
import { Pressable } from '#/shared/designSystem';
import type { TabBarButtonProps } from '#/shared/navigation/tab/TabScreenOptions';
import { TAB_BAR_ICON_SIZE } from '#/shared/navigation/tab/tabBarConstants';
import type { TabBarIconProps } from './icons/tabBarIcons';

type TabBarButtonIconProps = TabBarButtonProps & { Icon: ComponentType<TabBarIconProps> };

export function TabBarButtonIcon({ Icon, children, ...props }: TabBarButtonIconProps) {
  return (
    <Pressable {...props}>
      <Icon size={TAB_BAR_ICON_SIZE} />
      {children}
    </Pressable>
  );
}
