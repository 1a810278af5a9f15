import { Svg } from 'react-native-svg';
import { useTheme } from '#/shared/designSystem';
import { useNavigationState } from '#/shared/navigation/core/useNavigationState';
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
  const isActive = useNavigationState(({ routes, index }) => routes[index]?.name === routeName);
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
