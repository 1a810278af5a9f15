/*
 * Shows a new key with its secret and lets the user choose which endpoints it may call. The key
 * pair comes from the route's params and the saved permissions from a query. Choices are kept
 * apart from the saved permissions and laid over them, both for display and again when saving.
 * Nothing is written until the button at the bottom is pressed, which saves if there were changes
 * and then leaves.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';
import { useScreenshotSecureScreen } from '#/features/security/utils/screenshot/useScreenshotSecureScreen';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { AML_FEE_CURRENCY } from '#/shared/currency/core/currencyConstants';
import {
  ButtonSimple,
  LoadAbsent,
  ModalConfirmResult,
  type ModalProps,
  modalPresent,
  ResultInfo,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  Text,
  toastSuccessShow,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ApiKeyCopyItem, ApiKeyPair } from '../../components/api/ApiKeyCopyItem';
import { ApiKeyEndpointGroups } from '../../components/api/ApiKeyEndpointGroups';
import { useApiKeyLeave } from '../../components/api/useApiKeyLeave';
import {
  type ApiKeyEndpointGroup,
  apiKeyEndpointsMutation,
  apiKeyEndpointsQuery,
} from '../../core/api/apiKeys/apiKeys';

/**
 * Switching this group on asks for a confirmation first; switching it off doesn't.
 */
const AML_GROUP = 'aml';

function ApiKeyAddressCheckerModal({ onReject, onResolve }: ModalProps) {
  return (
    <ModalConfirmResult
      confirmText={t('apiKey.aml.confirm')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="ApiKeyAddressCheckerModal"
      Result={ResultInfo}
      text={t('apiKey.aml.desc', { ticker: AML_FEE_CURRENCY })}
      title={t('apiKey.aml.title')}
    />
  );
}

/** The permissions that the user has chosen for the key, by the endpoint's path. */
function usePermissions() {
  // Undefined until the first toggle, which is how `isChanged` is told. Switching an endpoint on
  // and off again leaves an entry behind, so it still counts as a change.
  const [chosen, setChosen] = useState<Record<string, boolean>>();
  // A ref suffices, as nothing on screen depends on it. It lasts as long as the screen is mounted,
  // so the notice is confirmed once per visit.
  const isNoticeConfirmed = useRef(false);

  const toggle = async (name: string, urls: string[], enable: boolean) => {
    if (name === AML_GROUP && enable && !isNoticeConfirmed.current) {
      // The choice is recorded only after this resolves, which confirming does. The flag is set
      // after the wait for the same reason.
      await modalPresent(ApiKeyAddressCheckerModal, undefined);
      isNoticeConfirmed.current = true;
    }
    // One toggle may cover several endpoints: `['/a', '/b']` with `true` becomes `{ '/a': true,
    // '/b': true }`.
    const change = Object.fromEntries(urls.map((url) => [url, enable]));
    // Merges into the latest state, not the one from the render, because a wait for the notice may
    // lie in between and other toggles must not be lost.
    setChosen((latest) => ({ ...latest, ...change }));
  };
  // A choice wins over the saved value, and `??` lets a chosen `false` win too. With `/a` saved as
  // on and `/b` as off, choosing `/b: true` gives both on. The groups passed in stay unchanged.
  const withChosen = (groups: ApiKeyEndpointGroup[]) =>
    groups.map((group) => ({
      ...group,
      urls: group.urls.map((each) => ({ ...each, enable: chosen?.[each.url] ?? each.enable })),
    }));
  return { isChanged: chosen !== undefined, toggle, withChosen };
}

/** A new trading key: its secret, once, and what it may call. */
export function ApiKeyGenerateScreen() {
  const { apiKey, apiSecret, id } = useRoute<'ApiKeyGenerate'>().params.apiKey;
  const config = apiKeyEndpointsQuery({ id });
  const { data: saved, error, refetch } = useQuery(config);
  const { isChanged, toggle, withChosen } = usePermissions();
  // Undefined until the permissions are loaded, which shows `LoadAbsent` below. An empty list is
  // different: it hides the whole section.
  const groups = saved && withChosen(saved);
  useScreenshotSecureScreen();

  const { leave, onSecretCopy } = useApiKeyLeave(isChanged);
  const finish = useAction(
    async () => {
      // With nothing toggled there is nothing to save, so neither the request nor the toast is
      // made.
      if (!isChanged) return;
      // What was switched off elsewhere meanwhile stays off.
      const now = await recordRead(config)();
      // Lays the choices over the groups just read, not over `saved`. Endpoints that the user
      // didn't touch keep their current value, while a touched one is sent as chosen, even if it
      // was changed elsewhere.
      await mutationExecute(apiKeyEndpointsMutation(), { groups: withChosen(now), id });
      toastSuccessShow(t('apiKey.toast.saved'));
    },
    { whereToLook: t('apiKey.saveAgain'), onDone: leave },
  );

  // This condition calls a hook, so it must stay ahead of any early return.
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  return (
    <Screen testID="ApiKeyGenerate">
      <Screen.Content>
        <PageHeading description={t('apiKey.generate.desc')} title={t('apiKey.generate.title')} />
        <ApiKeyPair
          apiKey={apiKey}
          apiSecret={apiSecret}
          Item={ApiKeyCopyItem}
          onSecretCopy={onSecretCopy}
        />
        {groups?.length !== 0 && (
          <View style={{ gap: SPACE.m, paddingTop: SPACE.xl }}>
            <Text.Heading variant="h4">{t('apiKey.permissions.title')}</Text.Heading>
            {groups && <ApiKeyEndpointGroups groups={groups} onToggle={toggle} />}
            {!groups && (
              <LoadAbsent query={{ error, refetch }} title={t('apiKey.permissions.failed')} />
            )}
          </View>
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          loading={finish.isPending}
          onPress={() => finish.run()}
          testID="Submit"
          text={t(isChanged ? 'apiKey.generate.save' : 'apiKey.secretSaved')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
