/*
 * Introduces webhooks and leads to the screen that connects one. The button first runs the
 * two-factor demand, and only when that succeeds does WebhookConnect open.
 */
import ListChecks from 'lucide-react-native/icons/list-checks';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Webhook from 'lucide-react-native/icons/webhook';
import Zap from 'lucide-react-native/icons/zap';
import { useAction } from '#/shared/action/useAction';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { ApiIntroduction, InfoWebhookView } from '../../components/api/ApiIntroduction';
import { useTwoFaProtected } from '../../utils/useTwoFaProtected';

/** What a webhook is for. */
export function WebhookScreen() {
  const navigation = useNavigation();
  const { demand } = useTwoFaProtected();
  // The demand is itself the action: nothing is created here. Checking now spares the user from
  // typing an address first, as the connect screen needs a two-factor value when it submits.
  const { run } = useAction(demand, {
    leadsTo: 'WebhookConnect',
    // Replaces the introduction, so the connect screen, which replaces itself in turn, leaves
    // neither of them beneath WebhookMain.
    onDone: () => navigation.replace('WebhookConnect'),
  });
  return (
    <ApiIntroduction
      create={{ onPress: () => run(), text: t('webhook.connect.title') }}
      description={t('webhook.landing.desc')}
      Icon={Webhook}
      title={t('api.hub.webhook.title')}
    >
      <InfoWebhookView
        desc={t('webhook.landing.instant.desc')}
        Icon={Zap}
        title={t('webhook.landing.instant.title')}
      />
      <InfoWebhookView
        desc={t('webhook.landing.events.desc')}
        Icon={ListChecks}
        title={t('webhook.landing.events.title')}
      />
      <InfoWebhookView
        desc={t('webhook.landing.signed.desc')}
        Icon={ShieldCheck}
        title={t('webhook.landing.signed.title')}
      />
    </ApiIntroduction>
  );
}
