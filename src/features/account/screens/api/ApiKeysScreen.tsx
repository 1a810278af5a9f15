/*
 * Lists the keys accepted by apiKeyIsTrading, with a way to create one and a footer that deletes
 * keys in bulk. The list component receives the create action whole, while the deletion is an
 * action of this screen, run through the two-factor helper. The two actions keep separate pending
 * states.
 */
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { toastSuccessShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { API_KEY_INFO_HEADER } from '../../components/api/ApiIntroduction';
import { ApiKeyList } from '../../components/api/ApiKeyList';
import {
  ApiKeyType,
  apiKeyDeleteAllMutation,
  apiKeyIsTrading,
} from '../../core/api/apiKeys/apiKeys';
import { RemoveAllSessionsSection } from '../../security/components/RemoveAllSessionsSection';
import { useApiKeyCreate } from '../../utils/apiKeyActions';
import { useTwoFaProtected } from '../../utils/useTwoFaProtected';

/** The user's trading keys, and those made for partners. */
export function ApiKeysScreen() {
  const navigation = useNavigation();
  const { perform } = useTwoFaProtected();
  useNavigationOptions(navigation, API_KEY_INFO_HEADER);

  // No onUnknown is given, unlike on the introduction: the list is already the current screen, and
  // the new key is pushed on top of it.
  const create = useApiKeyCreate(ApiKeyType.InfoAndTrading, {
    leadsTo: 'ApiKeyGenerate',
    onDone: (apiKey) => navigation.navigate('ApiKeyGenerate', { apiKey }),
  });
  const removeAll = useAction(
    async () => {
      // perform supplies the two-factor value that the mutation sends along. It is awaited, so a
      // rejection leaves the function here and the success toast is not shown.
      await perform((twoFa) => mutationExecute(apiKeyDeleteAllMutation(), { twoFa }));
      toastSuccessShow(t('apiKey.toast.successDeleteAll'));
    },
    { whereToLook: t('apiKey.whereToLook') },
  );

  return (
    <ApiKeyList
      create={create}
      description={t('apiKey.list.desc')}
      footer={
        <RemoveAllSessionsSection
          isLoading={removeAll.isPending}
          onPress={() => removeAll.run()}
          title={t('apiKey.removeAll')}
        />
      }
      isShown={apiKeyIsTrading}
      title={t('api.hub.keys.title')}
    />
  );
}
