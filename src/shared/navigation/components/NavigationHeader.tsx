import type { ReactNode } from 'react';
import { Text } from '#/shared/designSystem/components/text/Text';
import { useTheme } from '#/shared/designSystem/core/style/StyleScope';
import { colorResolve } from '#/shared/designSystem/core/theme/colorResolve';
import type { Color } from '#/shared/designSystem/core/theme/theme';
import { NAVIGATION_HEADER_TITLE_VARIANT } from '../core/navigationOptions';
import { systemHeaderPart } from '../core/systemHeaderPart';
import { useNavigation } from '../core/useNavigation';
import { useNavigationOptions } from '../core/useNavigationOptions';
import { NavigationBackButton } from './NavigationBackButton';

type NavigationHeaderProps = {
  title?: string;
  titleTestID?: string;
  /** In place of the back button. */
  left?: ReactNode;
  right?: ReactNode;
  /** In place of the title. */
  children?: ReactNode;
  /** In place of going back one screen. */
  onBack?: () => void;
  /** Of the title and the back button. */
  color?: Color;
  background?: Color;
  gestureEnabled?: boolean;
  /** Draws the header over the top of the screen's content. */
  overlaysContent?: boolean;
};

/** Gives the calling screen its header. Draws nothing where it stands. */
export function NavigationHeader({
  title = '',
  titleTestID,
  left,
  right,
  children,
  onBack,
  color = 'textHead',
  background = 'bg',
  gestureEnabled = true,
  overlaysContent = false,
}: NavigationHeaderProps) {
  const navigation = useNavigation();
  const theme = useTheme();

  useNavigationOptions(navigation, {
    gestureEnabled,
    headerLeft: systemHeaderPart(
      left ?? <NavigationBackButton iconColor={color} onBackPressed={onBack} />,
    ),
    headerRight: right ? systemHeaderPart(right) : undefined,
    headerShown: true,
    headerStyle: {
      backgroundColor: overlaysContent ? 'transparent' : colorResolve(background, theme),
    },
    headerTintColor: colorResolve(color, theme),
    headerTitle: systemHeaderPart(
      children ?? (
        <Text
          accessibilityRole={title ? 'header' : undefined}
          color={color}
          numberOfLines={1}
          testID={titleTestID}
          variant={NAVIGATION_HEADER_TITLE_VARIANT}
        >
          {title}
        </Text>
      ),
    ),
    headerTransparent: overlaysContent,
  });
  return null;
}
