/*
 * Lists the keys that apiKeyIsFireblocks accepts and opens the generate screen for a new one,
 * handing the created key over in the route parameters.
 */
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { FIREBLOCKS_INFO_HEADER } from '../../components/api/ApiIntroduction';
import { ApiKeyList } from '../../components/api/ApiKeyList';
import { ApiKeyType, apiKeyIsFireblocks } from '../../core/api/apiKeys/apiKeys';
import { useApiKeyCreate } from '../../utils/apiKeyActions';

/** The keys that connect the account to Fireblocks. */
export function FireblocksScreen() {
  const navigation = useNavigation();
  useNavigationOptions(navigation, FIREBLOCKS_INFO_HEADER);
  const create = useApiKeyCreate(ApiKeyType.Fireblocks, {
    leadsTo: 'FireblocksGenerate',
    // Pushed and not replaced: the list stays beneath, where popTo finds it again after the new
    // key has been named.
    onDone: (apiKey) => navigation.navigate('FireblocksGenerate', { apiKey }),
  });
  return (
    <ApiKeyList
      create={create}
      description={t('apiKey.list.desc')}
      isShown={apiKeyIsFireblocks}
      title={t('fireblocks.title')}
    />
  );
}
