/*
 * Lays out a sign-in screen as one scrolling column: header, logo, then a panel that grows into
 * the height that is left. The route's name becomes the test id, so screens that share this frame
 * are told apart without passing one. The header's right side and the panel are themed dark, and
 * the captcha goes on to AuthScreen, which draws it after the content.
 */
import { type ReactNode, use } from 'react';
import { useWindowDimensions } from 'react-native';
import { AuthBackground } from '#/features/welcome/components/AuthBackground';
import { AuthHeader } from '#/features/welcome/components/AuthHeader';
import { AuthLogo } from '#/features/welcome/components/AuthLogo';
import { AUTH_HEIGHT_FOR_LOGO, AUTH_LOGO_SMALL } from '#/features/welcome/utils/authConstants';
import { SPACE, ThemeProvider } from '#/shared/designSystem';
import { HeaderHeightContext } from '#/shared/navigation/core/headerContexts';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { AuthPanel } from './AuthPanel';
import { AuthScreen } from './AuthScreen';
import { AuthScreenContent } from './AuthScreenContent';

type AuthPanelScreenProps = {
  Captcha?: ReactNode;
  children: ReactNode;
  /** Stands in the header, before the language. */
  headerRight?: ReactNode;
};

/** The frame of the sign-in screens that hold one panel below the logo. */
export function AuthPanelScreen({ Captcha, children, headerRight }: AuthPanelScreenProps) {
  const { name } = useRoute();
  const headerHeight = use(HeaderHeightContext) ?? 0;
  // A window exactly as high as the limit still gets the full logo. A lower one gets the small
  // logo and loses the SPACE.xl above it, but keeps the header's height as margin.
  const isLow = useWindowDimensions().height < AUTH_HEIGHT_FOR_LOGO;
  return (
    <AuthScreen Captcha={Captcha} testID={name}>
      <AuthBackground />
      <AuthScreenContent>
        <AuthHeader right={<ThemeProvider value="dark">{headerRight}</ThemeProvider>} />
        <AuthLogo
          size={isLow ? AUTH_LOGO_SMALL : undefined}
          style={{ marginTop: headerHeight + (isLow ? 0 : SPACE.xl) }}
        />
        <ThemeProvider value="dark">
          <AuthPanel style={{ flexGrow: 1, marginTop: SPACE.m }}>{children}</AuthPanel>
        </ThemeProvider>
      </AuthScreenContent>
    </AuthScreen>
  );
}
