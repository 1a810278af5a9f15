/*
 * Connects a webhook: takes an https address, sends it with a two-factor value and shows the keys
 * that come back. The submit runs in a fixed order of request, toast and modal, and stays pending
 * until the modal has been left. Then WebhookMain takes the place of this screen, as it does after
 * an unknown outcome.
 */
import { View } from 'react-native';
import { useScreenshotSecure } from '#/features/security/utils/screenshot/useScreenshotSecure';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  ButtonSimple,
  FormFieldInputSimple,
  FormSubmitButton,
  Modal,
  type ModalProps,
  modalShow,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  Text,
  toastSuccessShow,
  toastWarningShow,
  useForm,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { urlParse } from '#/shared/navigation/links/urlParse';
import { WEBHOOK_INFO_HEADER } from '../../components/api/ApiIntroduction';
import { ApiKeyPair, WebhookCopyItem } from '../../components/api/ApiKeyCopyItem';
import { webhookConnectMutation } from '../../core/api/apiKeys/webhook';
import { useTwoFaProtected } from '../../utils/useTwoFaProtected';

/**
 * Names used by the modal; the submit maps apiKey and apiSecret of the response to them.
 */
type WebhookKeys = { key: string; secretKey: string };

/**
 * Closing is disallowed, so the button that confirms the secret was saved is the intended way out.
 * The screenshot hook lives in the modal and not in the screen, because the keys are on display
 * just while the modal is mounted.
 */
function WebhookKeysModal({ onReject, onResolve, payload }: ModalProps<WebhookKeys>) {
  useScreenshotSecure(true);
  return (
    <Modal allowToClose={false} onClose={onReject} testID="WebhookKeysModal">
      <Modal.Content>
        <Modal.Title>{t('webhook.keys.title')}</Modal.Title>
        <ApiKeyPair
          apiKey={payload.key}
          apiSecret={payload.secretKey}
          backgroundColor="bgLayer2"
          Item={WebhookCopyItem}
        />
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple onPress={() => onResolve()} testID="Confirm" text={t('apiKey.secretSaved')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/** The webhook exists however the modal is closed. */
function webhookKeysModalPresent(keys: WebhookKeys): Promise<void> {
  return modalShow(WebhookKeysModal, keys);
}

/**
 * Upper case depends on the language: in Turkish, i becomes İ. toLocaleUpperCase expects a tag
 * with hyphens and throws a RangeError for one with an underscore, hence the replacement, which
 * turns pt_BR into pt-BR.
 */
function WebhookConnectView({ way, title, desc }: Record<'way' | 'title' | 'desc', string>) {
  const { language } = useTranslation();
  return (
    <View style={{ gap: SPACE.xs }}>
      <Text color="textHint" font="InterRegular" variant="body-s">
        {way.toLocaleUpperCase(language.replace('_', '-'))}
      </Text>
      <Text color="textHead" variant="body-l">
        {title}
      </Text>
      <Text font="InterRegular">{desc}</Text>
    </View>
  );
}

/** Asks for the address that the exchange is to call. */
export function WebhookConnectScreen() {
  const navigation = useNavigation();
  const { perform } = useTwoFaProtected();
  useNavigationOptions(navigation, WEBHOOK_INFO_HEADER);

  // Shared by onDone and onUnknown. In the unknown case the webhook may exist already, and
  // WebhookMain reads the list to find out.
  const webhookOpen = () => navigation.replace('WebhookMain');
  const form = useForm({
    defaultValues: { address: '' },
    validators: {
      // The protocol of a parsed URL includes the colon, so the comparison needs it too. An http
      // address gives 'http:' and is refused; text that yields no URL gives undefined through the
      // optional chaining and is refused by the same test.
      onSubmit: ({ value }) =>
        urlParse(value.address)?.protocol === 'https:'
          ? undefined
          : { fields: { address: t('webhook.connect.invalid') } },
    },
    onSubmit: async ({ value }) => {
      // The request is made inside the callback because the two-factor value exists only there. A
      // rejection ends the submit before a toast or the modal appears.
      const { apiKey, apiSecret } = await perform((twoFa) =>
        mutationExecute(webhookConnectMutation(), { twoFa, uri: value.address }),
      );
      // One missing half is enough to skip the modal, since the pair is of use only together. This
      // returns without throwing, so the submit still counts as done and the user goes on to
      // WebhookMain.
      if (!apiKey || !apiSecret) return toastWarningShow(t('webhook.keys.missing'));
      toastSuccessShow(t('webhook.toast.connect'));
      // Awaited so that the screen is not replaced while the keys are being read; this submit is
      // where they are shown.
      await webhookKeysModalPresent({ key: apiKey, secretKey: apiSecret });
    },
    action: {
      whereToLook: t('webhook.whereToLookConnected'),
      leadsTo: 'WebhookMain',
      onDone: webhookOpen,
      onUnknown: webhookOpen,
    },
  });

  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  return (
    <Screen testID="WebhookConnect">
      <Screen.Content>
        <PageHeading description={t('webhook.connect.desc')} title={t('webhook.connect.title')} />
        <FormFieldInputSimple
          autoCapitalize="none"
          form={form}
          inputMode="url"
          label={t('webhook.address')}
          name="address"
          placeholder="https://"
          size="l"
          testID="WebhookAddress"
        />
        <View style={{ gap: SPACE.xl, paddingTop: SPACE.l }}>
          {(['receive', 'check'] as const).map((name) => (
            <WebhookConnectView
              desc={t(`webhook.connect.${name}.desc`)}
              key={name}
              title={t(`webhook.connect.${name}.title`)}
              way={t(`webhook.connect.${name}.way`)}
            />
          ))}
        </View>
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('webhook.connect.button')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}
