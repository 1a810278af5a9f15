/*
 * Draws one of the tab icons from tabBarAnimations and picks its colours from the theme. The tab
 * in front decides both the colour and whether the icon moves.
 */
import { Svg } from 'react-native-svg';
import { useTheme } from '#/shared/designSystem';
import { useTabInFront } from '#/shared/navigation/tab/useTabInFront';
import { tabBarAnimations } from './tabBarAnimations';

type TabBarIconRiveProps = {
  resourceName: keyof typeof tabBarAnimations;
  /** Of the icon's tab: the icon is alive while that one is in front. */
  routeName: string;
  size: number;
  testID?: string;
};

export function TabBarIconRive({ resourceName, routeName, size, testID }: TabBarIconRiveProps) {
  const { color } = useTheme();
  // The name has to match the route exactly, or the icon stays in its resting state.
  const isActive = useTabInFront() === routeName;
  return (
    <Svg aria-hidden fill="none" height={size} testID={testID} viewBox="0 0 24 24" width={size}>
      {tabBarAnimations[resourceName]({
        isActive,
        color: isActive ? color.iconPrimary : color.iconSecondary,
        ground: color.bgLayer1,
      })}
    </Svg>
  );
}
