/*
 * Draws a back arrow that leaves the current screen, or nothing where there is no screen to go
 * back to. A press runs the caller's handler if there is one, and otherwise goes back through the
 * navigation.
 */
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { use } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { ButtonPlainPrimary } from '#/shared/designSystem/components/button/buttons';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import type { Color } from '#/shared/designSystem/core/theme/theme';
import { t } from '#/shared/localization/t';
import { NAVIGATION_BACK_BUTTON_SIZE } from '../core/navigationOptions';
import { StackCanGoBackContext } from '../core/StackCanGoBackContext';
import { useNavigation } from '../core/useNavigation';

/**
 * With `ignoreCanGoBack` on a first screen, pass `onBackPressed` as well: without it a press still
 * calls `goBack`, though no earlier screen is there.
 */
type NavigationBackButtonProps = {
  iconColor?: Color;
  /** Shows the button on the first screen too. */
  ignoreCanGoBack?: boolean;
  /** In place of going back one screen. */
  onBackPressed?: () => void;
  style?: StyleProp<ViewStyle>;
};

export function NavigationBackButton({
  iconColor,
  ignoreCanGoBack = false,
  onBackPressed,
  style,
}: NavigationBackButtonProps) {
  const navigation = useNavigation();
  // The stack's own answer wins even when it is false; the navigation is asked only where the
  // context holds null or undefined.
  const canGoBack = use(StackCanGoBackContext) ?? navigation.canGoBack();
  if (!ignoreCanGoBack && !canGoBack) return null;
  return (
    <ButtonPlainPrimary
      accessibilityLabel={t('navigation.back')}
      onPress={() => (onBackPressed ? onBackPressed() : navigation.goBack())}
      style={[styles.button, style]}
      testID="BackButton"
    >
      <ButtonPlainPrimary.Icon Icon={ArrowLeft} color={iconColor} />
    </ButtonPlainPrimary>
  );
}

const styles = Styles.create({
  button: {
    alignItems: 'center',
    height: NAVIGATION_BACK_BUTTON_SIZE,
    justifyContent: 'flex-start',
    paddingHorizontal: 0,
    width: NAVIGATION_BACK_BUTTON_SIZE,
  },
});
