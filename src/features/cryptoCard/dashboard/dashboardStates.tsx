/*
 * Provides the frame and the header for accounts that can't show the usual dashboard. The two are
 * separate: a page puts the header among the frame's children and hands its buttons to the frame.
 * The header joins the way back with the account switch, so a user whose current account is
 * unusable can still reach another one.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { Screen, SPACE, Styles } from '#/shared/designSystem';
import { NavigationBackButton } from '#/shared/navigation/components/NavigationBackButton';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { CryptoCardDashboardAccountSelect, useCryptoCardAccountCanSwitch } from './accountSelect';

type AccountStateProps = ViewProps & {
  buttons?: ReactNode;
  scrollToInputOffset?: number;
  styleContent?: StyleProp<ViewStyle>;
};

/** The frame of a page that stands for an account that can't be used. */
export function CryptoCardDashboardAccountState({
  buttons,
  children,
  scrollToInputOffset,
  styleContent,
  ...props
}: AccountStateProps) {
  // Whatever isn't named above, such as `testID`, goes to the screen itself, while `styleContent`
  // reaches the scrolled content inside it.
  return (
    <Screen {...props}>
      <Screen.Content
        contentContainerStyle={styleContent}
        scrollToInputOffset={scrollToInputOffset}
      >
        {children}
      </Screen.Content>
      <Screen.ButtonContainer>{buttons}</Screen.ButtonContainer>
    </Screen>
  );
}

/** As the start page the dashboard has nothing beneath it: back is then the way to the tabs. */
export function useCryptoCardGoBack(): () => void {
  const navigation = useNavigation();
  // `replace` puts the tabs in the dashboard's place, so going back from the tabs doesn't return
  // here. Whether there is something to go back to is asked at the press, not at render.
  return () => (navigation.canGoBack() ? navigation.goBack() : navigation.replace('Tabs'));
}

type StateHeaderProps = { overlaysContent?: boolean; showsAccountSelect?: boolean };

export function CryptoCardDashboardStateHeader({
  overlaysContent,
  showsAccountSelect = false,
}: StateHeaderProps) {
  // The select could draw a plain name for a single account, but the header wants it only as a
  // switch, so it is left out when there is nothing to switch to.
  const canSwitch = useCryptoCardAccountCanSwitch();
  const goBack = useCryptoCardGoBack();
  // The back button is told to ignore `canGoBack` because `goBack` has an answer for an empty
  // stack too.
  return (
    <NavigationHeader
      left={
        <View style={styles.left}>
          <NavigationBackButton ignoreCanGoBack onBackPressed={goBack} />
          {showsAccountSelect && canSwitch && (
            <CryptoCardDashboardAccountSelect style={styles.select} />
          )}
        </View>
      }
      overlaysContent={overlaysContent}
    />
  );
}

const styles = Styles.create({
  left: { alignItems: 'center', flexDirection: 'row' },
  select: { marginLeft: -SPACE.s },
});
