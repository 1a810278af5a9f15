/*
 * Decides what a user sees when an application asks for access: the login offer, an invalid
 * request, a failed load with a retry, the loading state or the consent prompt. The route's
 * `clientId` and `scope` load the client, and the client's scopes with the link's other parameters
 * go to `useOAuthAuthorize`. Its result is the function that the prompt calls with the user's
 * answer. Success and the close button leave the screen the same way.
 */
import { SessionsUnavailable } from '#/features/account/security/components/SessionsUnavailable';
import { apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonPrimary,
  ButtonRetry,
  ButtonSecondary,
  ButtonSimple,
  Icon,
  IconCloseRed,
  ScreenStateLoading,
  SvgNotAuthorized,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { OAuthScopesPrompt } from '../components/OAuthScopesPrompt';
import { oauthClientQuery } from '../core/api/oauthClientQuery';
import { useOAuthAuthorize } from '../utils/useOAuthAuthorize';

/** Another application asks for access to the account. */
export function OAuthScopesScreen() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'OAuthScopes'>();
  // `scope` stays in `others`, so it both shapes the query and travels on with the answer. Absent
  // parameters give an empty `clientId`.
  const { clientId = '', ...others } = params ?? {};
  const isLoggedIn = useIsLoggedIn();
  // Without a `clientId` there is nothing to ask for; the query stays off and the invalid state
  // below is shown.
  const {
    data: client,
    error,
    refetch,
  } = useQuery(oauthClientQuery({ clientId, scope: others.scope }), { enabled: clientId !== '' });

  // Without history the screen is replaced by the home tab, so that going back doesn't return to a
  // request already dealt with.
  const close = () => {
    if (navigation.canGoBack()) navigation.goBack();
    else navigation.replace('Tabs', { screen: 'Home' });
  };
  // Called ahead of the early returns, because React needs the same hooks in each render. `scopes`
  // is undefined until the client has loaded, and the prompt that uses `authorize` appears only
  // after that.
  const authorize = useOAuthAuthorize({
    clientId,
    onSuccess: close,
    params: others,
    scopes: client?.scopes,
  });

  const closeButton = (
    <ButtonSimple
      Button={ButtonSecondary}
      onPress={close}
      style={{ flex: 1 }}
      testID="OAuthClose"
      text={t('global.modal.close')}
    />
  );
  // Comes first, so a guest is offered the login whatever the query has brought.
  if (!isLoggedIn) {
    return (
      <SessionsUnavailable
        Icon={<Icon color="bgLayer3" color2="iconPrimary" Icon={SvgNotAuthorized} size={64} />}
        text={t('oauthScopes.guest.text')}
        title={t('oauthScopes.guest.title')}
      >
        <ButtonSimple
          onPress={() => navigation.navigate('Login')}
          style={{ flex: 1 }}
          testID="Login"
          text={t('global.action.login')}
        />
        {closeButton}
      </SessionsUnavailable>
    );
  }
  // The exchange doesn't know the application or what it wants.
  if (!clientId || (apiErrorIsRefusal(error) && !client)) {
    // Trying again wouldn't help here, so closing is the one way on. A refusal that arrives while
    // a client is held doesn't lead here.
    return (
      <SessionsUnavailable
        Icon={<IconCloseRed size={64} />}
        text={t('oauthScopes.invalid.text')}
        title={t('oauthScopes.invalid.title')}
      >
        {closeButton}
      </SessionsUnavailable>
    );
  }
  // What remains are failures other than a refusal, which may pass, hence the retry.
  if (error && !client) {
    return (
      <SessionsUnavailable
        Icon={<IconCloseRed size={64} />}
        text={t('global.checkConnection')}
        title={t('oauthScopes.failed.title')}
      >
        <ButtonRetry Button={ButtonPrimary} onPress={refetch} style={{ flex: 1 }} />
        {closeButton}
      </SessionsUnavailable>
    );
  }
  // Neither a client nor an error: the first load is still under way.
  if (!client) return <ScreenStateLoading />;
  return <OAuthScopesPrompt authorize={authorize} client={client} testID={name} />;
}
