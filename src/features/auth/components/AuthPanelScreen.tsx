import type { ReactNode } from 'react';
import { AuthBackground } from '#/features/welcome/components/AuthBackground';
import { AuthHeader } from '#/features/welcome/components/AuthHeader';
import { AuthLogo } from '#/features/welcome/components/AuthLogo';
import { Styles, ThemeProvider } from '#/shared/designSystem';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { AuthPanel } from './AuthPanel';
import { AuthScreen } from './AuthScreen';
import { AuthScreenContent } from './AuthScreenContent';

type AuthPanelScreenProps = { Captcha?: ReactNode; children: ReactNode };

/** The frame of the sign-in screens that hold one panel below the logo. */
export function AuthPanelScreen({ Captcha, children }: AuthPanelScreenProps) {
  const { name } = useRoute();
  return (
    <AuthScreen Captcha={Captcha} testID={name}>
      <AuthBackground />
      <AuthScreenContent>
        <AuthHeader />
        <AuthLogo style={styles.logo} />
        <ThemeProvider value="dark">
          <AuthPanel style={styles.panel}>{children}</AuthPanel>
        </ThemeProvider>
      </AuthScreenContent>
    </AuthScreen>
  );
}

const styles = Styles.create({
  logo: { marginTop: 24 },
  panel: { flexGrow: 1, marginTop: 12 },
});
