/*
 * Explains the connection to Fireblocks and creates the key for it from its button. A created key
 * goes straight to the screen that shows its secret, and an unknown outcome goes to the list of
 * Fireblocks keys.
 */
import Blocks from 'lucide-react-native/icons/blocks';
import ClipboardPaste from 'lucide-react-native/icons/clipboard-paste';
import KeyRound from 'lucide-react-native/icons/key-round';
import Wallet from 'lucide-react-native/icons/wallet';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { ApiIntroduction, InfoWebhookView } from '../../components/api/ApiIntroduction';
import { ApiKeyType } from '../../core/api/apiKeys/apiKeys';
import { useApiKeyCreate } from '../../utils/apiKeyActions';

/** How the account is connected to Fireblocks. */
export function FireblocksLandingScreen() {
  const navigation = useNavigation();
  // The key type decides what is created, and leadsTo names the route that onDone opens, so the
  // two have to be changed together.
  const { isPending, run } = useApiKeyCreate(ApiKeyType.Fireblocks, {
    leadsTo: 'FireblocksGenerate',
    // Replaces the introduction, so back from the new key does not lead to a button that would
    // create a second one.
    onDone: (apiKey) => navigation.replace('FireblocksGenerate', { apiKey }),
    // No key is at hand in this case, so the generate screen would lack its parameter; the list
    // needs none.
    onUnknown: () => navigation.replace('Fireblocks'),
  });
  return (
    <ApiIntroduction
      create={{ loading: isPending, onPress: () => run(), text: t('apiKey.create') }}
      description={t('fireblocks.landing.desc')}
      Icon={Blocks}
      title={t('fireblocks.title')}
    >
      <InfoWebhookView
        desc={t('fireblocks.landing.create.desc')}
        Icon={KeyRound}
        title={t('fireblocks.landing.create.title')}
      />
      <InfoWebhookView
        desc={t('fireblocks.landing.paste.desc')}
        Icon={ClipboardPaste}
        title={t('fireblocks.landing.paste.title')}
      />
      <InfoWebhookView
        desc={t('fireblocks.landing.use.desc')}
        Icon={Wallet}
        title={t('fireblocks.landing.use.title')}
      />
    </ApiIntroduction>
  );
}
