/*
 * Loads a partner's request for an API key by the link in the route and shows the state it is in:
 * guest, expired, failed, loading, created or ready for the user's choice. The order of the checks
 * in `Request` decides which state wins. Leaving with an address stores it first, and the redirect
 * component then opens the browser and closes the screen; leaving without one closes the screen at
 * once.
 */
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { browserOpen } from '#/platform/browserOpen';
import { apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AlertSimple,
  ButtonPrimary,
  ButtonRetry,
  ButtonSecondary,
  ButtonSimple,
  Loader,
  Screen,
  ScreenStateLoading,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { OAuthApiKeyPrompt } from '../components/OAuthApiKeyPrompt';
import { oauthApiKeyRequestQuery } from '../core/api/oauthApiKey';

/**
 * With nothing to go back to, as when a link opened the app here, the user lands on the home tab.
 */
function oauthApiKeyRequestClose(navigation: StackNavigation): void {
  if (navigation.canGoBack()) navigation.goBack();
  else navigation.popTo('Tabs', { screen: 'Home' });
}

function oauthApiKeyRequestExitToPartner(navigation: StackNavigation, url: string): void {
  try {
    browserOpen(url);
  } catch {
    // An address that can't be opened must not keep the user here.
  }
  // Runs whether or not `browserOpen` has thrown, so the user doesn't come back to a finished
  // request.
  oauthApiKeyRequestClose(navigation);
}

function OAuthApiKeyRequestRedirect({ url }: { url: string }) {
  const navigation = useNavigation();
  // The effect can run again when `navigation` or `url` changes. A second run would open the
  // browser twice and go back one screen too many, so the ref remembers the first across renders.
  const hasLeft = useRef(false);
  useEffect(() => {
    if (hasLeft.current) return;
    hasLeft.current = true;
    oauthApiKeyRequestExitToPartner(navigation, url);
  }, [navigation, url]);
  return <ScreenStateLoading />;
}

/** The screen has no back button: every state carries this one. */
function CloseButton() {
  const navigation = useNavigation();
  return (
    <ButtonSimple
      Button={ButtonSecondary}
      onPress={() => oauthApiKeyRequestClose(navigation)}
      testID="OAuthClose"
      text={t('global.modal.close')}
    />
  );
}

type StateLayoutProps = {
  /**
   * The value becomes part of the translation keys, so a new state needs a `text` and a `title` of
   * its own: `expired` reads `oauthScopes.apiKey.state.expired.title`.
   */
  state: 'created' | 'expired' | 'failed' | 'guest';
  /** The button that leads on. */
  children?: ReactNode;
};

function OAuthApiKeyRequestStateLayout({ children, state }: StateLayoutProps) {
  const { name } = useRoute();
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl }}>
        <Text.Heading>{t('oauthScopes.apiKey.request')}</Text.Heading>
        <AlertSimple
          Icon={TriangleAlert}
          text={t(`oauthScopes.apiKey.state.${state}.text`)}
          title={t(`oauthScopes.apiKey.state.${state}.title`)}
        />
      </Screen.Content>
      <Screen.ButtonContainer>
        {children}
        <CloseButton />
      </Screen.ButtonContainer>
    </Screen>
  );
}

function Request({ partnerLink }: { partnerLink: string }) {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const { data: request, error, refetch } = useQuery(oauthApiKeyRequestQuery({ partnerLink }));
  // Once set, it outranks the other states, so a change in the query or the login can't interrupt
  // the exit.
  const [exitUrl, setExitUrl] = useState<string>();
  // An absent or empty address means that there is nowhere to lead the user, and the screen just
  // closes.
  const leave = (url?: string) => (url ? setExitUrl(url) : oauthApiKeyRequestClose(navigation));

  if (exitUrl) return <OAuthApiKeyRequestRedirect url={exitUrl} />;
  // The query is enabled only for a logged-in user. Without this check ahead of the others, a
  // guest with a valid link would see the loader with no request running.
  if (!isLoggedIn) {
    return (
      <OAuthApiKeyRequestStateLayout state="guest">
        <ButtonSimple
          onPress={() => navigation.navigate('Login')}
          testID="Login"
          text={t('global.action.login')}
        />
      </OAuthApiKeyRequestStateLayout>
    );
  }
  // An empty link disables the query as well, so it has to be caught here rather than wait for an
  // answer. A refusal is checked before the data and so replaces a request that is already on the
  // screen.
  if (!partnerLink || apiErrorIsRefusal(error)) {
    return <OAuthApiKeyRequestStateLayout state="expired" />;
  }
  // Other errors matter just while there is no data: if a reload fails and the earlier request is
  // still held, the user keeps the prompt.
  if (!request) {
    return error ? (
      <OAuthApiKeyRequestStateLayout state="failed">
        <ButtonRetry Button={ButtonPrimary} onPress={refetch} />
      </OAuthApiKeyRequestStateLayout>
    ) : (
      <Screen testID="OAuthApiKeyRequest">
        <Screen.Content contentContainerStyle={{ alignItems: 'center', justifyContent: 'center' }}>
          <Loader size={32} />
        </Screen.Content>
        <Screen.ButtonContainer>
          <CloseButton />
        </Screen.ButtonContainer>
      </Screen>
    );
  }
  // The key exists already, so the user is offered the way back to the partner instead of a second
  // creation.
  if (request.isCreated) {
    return (
      <OAuthApiKeyRequestStateLayout state="created">
        <ButtonSimple
          onPress={() => leave(request.redirectUrl)}
          testID="OAuthReturn"
          text={t('oauthScopes.apiKey.return', { name: request.partnerName })}
        />
      </OAuthApiKeyRequestStateLayout>
    );
  }
  return (
    <OAuthApiKeyPrompt
      onLeave={leave}
      onReload={refetch}
      partnerLink={partnerLink}
      request={request}
    />
  );
}

/** A partner asks for an API key of its own. */
export function OAuthApiKeyRequestScreen() {
  // A link without the parameter becomes an empty string, which `Request` shows as expired.
  const partnerLink = useRoute<'OAuthApiKeyRequest'>().params?.partnerLink ?? '';
  // Another link is another request: no choice carries over.
  return <Request key={partnerLink} partnerLink={partnerLink} />;
}
