/*
 * Draws the consent screen for an application and hands the user's answer to `authorize`. A press
 * stores the decision, which disables both buttons and puts the loading mark on the pressed one,
 * and then waits for the promise. If it rejects, the error is reported and the decision is
 * cleared, so the user can answer again. If it resolves, the decision stays set and the buttons
 * stay disabled while the caller leads the user away.
 */
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { useUser } from '#/shared/api/core/session/useUser';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import {
  ButtonSecondary,
  ButtonSimple,
  RADIUS,
  Screen,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { OAuthClient, OAuthScope } from '../core/api/oauthClientQuery';
import {
  OAuthCaptureApiKeyStartAction,
  oauthCaptureApiKeyCreateStart,
} from '../utils/analytics/oauthCapture';
import { OAuthClientPromptHeader } from './OAuthClientPromptHeader';

type OAuthScopeCardProps = { scope: OAuthScope; style?: StyleProp<ViewStyle> };

/** One thing that an application wants to do. */
function OAuthScopeCard({ scope, style }: OAuthScopeCardProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.card, style]} testID="OAuthScope">
      <Text color="textHead" font="InterMedium">
        {scope.scope_description}
      </Text>
      <Text variant="body-s">{scope.scope_name}</Text>
    </View>
  );
}

type OAuthScopesPromptProps = {
  client: OAuthClient;
  /**
   * Must reject when the answer didn't get through: a promise that resolves counts as success and
   * leaves both buttons disabled.
   */
  authorize: (allowed: boolean) => Promise<void>;
  testID: string;
};

/** Lets the user decide about an application's request. */
export function OAuthScopesPrompt({ client, authorize, testID }: OAuthScopesPromptProps) {
  const user = useUser().data;
  // Null means that no answer is under way. One value serves both buttons, so they can't show the
  // loading mark at the same time.
  const [decision, setDecision] = useState<'allow' | 'decline' | null>(null);

  const handlePress = async (allowed: boolean) => {
    const { Continue, Decline } = OAuthCaptureApiKeyStartAction;
    // Built before the request, so success and failure report the same action and partner name.
    const event = { action: allowed ? Continue : Decline, partnerName: client.client_name };
    // Consent to plain scopes isn't captured, just consent that belongs to an API key. Null stands
    // for success.
    const capture = (error: unknown) => {
      if (!client.is_api_key) return;
      oauthCaptureApiKeyCreateStart({ ...event, error: error ? captureErrorMake(error) : null });
    };
    // Set before the wait, so that the buttons are disabled while the request runs and a second
    // tap can't send another answer.
    setDecision(allowed ? 'allow' : 'decline');
    try {
      await authorize(allowed);
      capture(null);
    } catch (error) {
      // The failure goes to analytics as well as to `actionErrorReport`; the catch ends here, so
      // `handlePress` itself doesn't reject for a refused request.
      capture(error);
      actionErrorReport(error);
      setDecision(null);
    }
  };

  // Scope names serve as React keys and so must differ within one client. The account line waits
  // until the user's data is there, but the buttons don't depend on it.
  return (
    <Screen testID={testID}>
      <Screen.Content contentContainerStyle={{ paddingTop: SPACE.xxl }}>
        <OAuthClientPromptHeader
          clientDescription={client.client_description}
          clientName={client.client_name}
          isApiKey={client.is_api_key}
        />
        <View style={{ gap: SPACE.s }}>
          {client.scopes.map((scope) => (
            <OAuthScopeCard key={scope.scope_name} scope={scope} />
          ))}
        </View>
        {user && (
          <Text style={{ paddingTop: SPACE.l }} variant="body-s">
            {t('oauthScopes.account', { email: user.email })}
          </Text>
        )}
      </Screen.Content>
      <Screen.ButtonContainer horizontal isConfirmation>
        <ButtonSimple
          disabled={decision !== null}
          loading={decision === 'allow'}
          onPress={() => handlePress(true)}
          style={{ flex: 1 }}
          testID="OAuthAllow"
          text={t('oauthScopes.button.allow')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          disabled={decision !== null}
          loading={decision === 'decline'}
          onPress={() => handlePress(false)}
          style={{ flex: 1 }}
          testID="OAuthDecline"
          text={t('oauthScopes.button.decline')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

const sheet = Styles.create(({ theme }) => ({
  card: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.xxs,
    padding: SPACE.l,
    ...theme.shadow.s,
  },
}));
