import { type ReactNode, useLayoutEffect } from 'react';
import { useTheme } from '#/shared/designSystem';
import { navigationSetOptions } from '#/shared/navigation/core/navigationSetOptions';
import { systemHeaderPart } from '#/shared/navigation/core/systemHeaderPart';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';

/** Gives the header the colour of the top card, and buttons, for as long as the caller is shown. */
export function useRaisedHeader(buttons?: ReactNode): void {
  const navigation = useNavigation();
  const { color } = useTheme();
  useNavigationOptions(navigation, {
    headerRight: buttons ? systemHeaderPart(buttons) : undefined,
    headerStyle: { backgroundColor: color.bgLayer1 },
  });
  useLayoutEffect(
    () => () =>
      navigationSetOptions(navigation, {
        headerRight: undefined,
        headerStyle: { backgroundColor: color.bg },
      }),
    [color, navigation],
  );
}
