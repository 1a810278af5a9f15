/*
 * Shows a freshly created Fireblocks key with its secret and lets the user name it. The key
 * arrives complete in the route parameters, so nothing is created here: submitting the form stores
 * the title under the id of that key. After a successful save the user is taken to the Fireblocks
 * list.
 */
import { View } from 'react-native';
import { useScreenshotSecureScreen } from '#/features/security/utils/screenshot/useScreenshotSecureScreen';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  FormFieldInputSimple,
  FormSubmitButton,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  toastSuccessShow,
  useForm,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { FIREBLOCKS_INFO_HEADER } from '../../components/api/ApiIntroduction';
import { ApiKeyPair, WebhookCopyItem } from '../../components/api/ApiKeyCopyItem';
import { useApiKeyLeave } from '../../components/api/useApiKeyLeave';
import { apiKeyTitleMutation } from '../../core/api/apiKeys/apiKeys';

/**
 * Limit for typing in the name field; the submit validator checks just for an empty title.
 */
const TITLE_LENGTH_MAX = 64;

/** A new Fireblocks key: its secret, once, and its name. */
export function FireblocksGenerateScreen() {
  const navigation = useNavigation();
  // The secret is read from the route parameters, not from a query. The caller therefore has to
  // pass the whole created key, not its id alone.
  const { apiKey, apiSecret, id } = useRoute<'FireblocksGenerate'>().params.apiKey;
  useNavigationOptions(navigation, FIREBLOCKS_INFO_HEADER);
  useScreenshotSecureScreen();
  // The copy callback from this hook is handed to the key pair below, which links the copying of
  // the secret to the handling of leaving the screen.
  const { onSecretCopy } = useApiKeyLeave();

  const form = useForm({
    defaultValues: { title: '' },
    validators: {
      // Returning undefined accepts the form. An empty title is falsy and gives an error keyed by
      // the field's name, so it belongs to the title field and not to the form as a whole.
      onSubmit: ({ value }) =>
        value.title ? undefined : { fields: { title: t('validation.required') } },
    },
    onSubmit: async ({ value }) => {
      // Awaited before the toast, so a failed save does not report success. The key itself already
      // exists by then, and saving again sends the same id.
      await mutationExecute(apiKeyTitleMutation(), { id, title: value.title });
      toastSuccessShow(t('apiKey.toast.saved'));
    },
    action: {
      whereToLook: t('apiKey.saveAgain'),
      // popTo takes this screen out of the history, so back from the list does not return to the
      // secret.
      onDone: () => navigation.popTo('Fireblocks'),
    },
  });

  // Stands after the other hooks on purpose: an earlier return would change the number of hooks
  // between renders when the login state changes.
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  return (
    <Screen testID="FireblocksGenerate">
      <Screen.Content>
        <PageHeading
          description={t('fireblocks.landing.paste.desc')}
          title={t('apiKey.generate.title')}
        />
        <View style={{ gap: SPACE.xl }}>
          <ApiKeyPair
            apiKey={apiKey}
            apiSecret={apiSecret}
            Item={WebhookCopyItem}
            onSecretCopy={onSecretCopy}
          />
          <FormFieldInputSimple
            form={form}
            label={t('fireblocks.name')}
            maxLength={TITLE_LENGTH_MAX}
            name="title"
            size="l"
            testID="FireblocksTitle"
          />
        </View>
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('apiKey.generate.save')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}
