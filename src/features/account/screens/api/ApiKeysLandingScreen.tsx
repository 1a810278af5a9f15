/*
 * Introduces trading API keys and starts the creation of one from its button. A key that comes
 * back is handed to ApiKeyGenerate as a route parameter, while an unknown outcome leads to the
 * list. In both cases the list takes the place of this introduction.
 */
import Bot from 'lucide-react-native/icons/bot';
import KeyRound from 'lucide-react-native/icons/key-round';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import Timer from 'lucide-react-native/icons/timer';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { ApiIntroduction, InfoWebhookView } from '../../components/api/ApiIntroduction';
import { ApiKeyType } from '../../core/api/apiKeys/apiKeys';
import { useApiKeyCreate } from '../../utils/apiKeyActions';

/** What API keys are for. */
export function ApiKeysLandingScreen() {
  const navigation = useNavigation();
  // Replaces instead of pushing, so that going back from the list does not end on the introduction
  // again.
  const listOpen = () => navigation.replace('ApiKeys');
  const { isPending, run } = useApiKeyCreate(ApiKeyType.InfoAndTrading, {
    leadsTo: 'ApiKeyGenerate',
    onDone: (apiKey) => {
      // The list goes in first and the new key on top of it: back from ApiKeyGenerate then shows
      // the list. In the other order, replace would act on the screen that holds the new key.
      listOpen();
      navigation.navigate('ApiKeyGenerate', { apiKey });
    },
    onUnknown: listOpen,
  });
  return (
    <ApiIntroduction
      create={{ loading: isPending, onPress: () => run(), text: t('apiKey.create') }}
      description={t('apiKey.landing.desc')}
      Icon={KeyRound}
      title={t('api.hub.keys.title')}
    >
      <InfoWebhookView
        desc={t('apiKey.landing.trade.desc')}
        Icon={Bot}
        title={t('apiKey.landing.trade.title')}
      />
      <InfoWebhookView
        desc={t('apiKey.landing.permissions.desc')}
        Icon={SlidersHorizontal}
        title={t('apiKey.landing.permissions.title')}
      />
      <InfoWebhookView
        desc={t('apiKey.landing.expiry.desc')}
        Icon={Timer}
        title={t('apiKey.landing.expiry.title')}
      />
    </ApiIntroduction>
  );
}
