/*
 * Shows the hub of API access: trading keys, webhook and Fireblocks, once login and the feature
 * switch allow it. The three entries read the same key list query and differ in the test that
 * picks their kind of key. A press waits for a list that is current, then opens either the screen
 * with the existing items or the introduction.
 */
import Blocks from 'lucide-react-native/icons/blocks';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import KeyRound from 'lucide-react-native/icons/key-round';
import Webhook from 'lucide-react-native/icons/webhook';
import { useAction } from '#/shared/action/useAction';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Icon,
  type IconDrawing,
  IconFramed,
  Loader,
  Row,
  Screen,
  ScreenStateNotAuthorized,
  ScreenStateNotAvailable,
  SPACE,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  type ApiKey,
  apiKeyIsFireblocks,
  apiKeyIsTrading,
  apiKeyIsWebhook,
  apiKeyListQuery,
} from '../../core/api/apiKeys/apiKeys';

/**
 * The name selects the translations and the test id. The two routes are the possible ends of a
 * press, and isOfKind decides between them.
 */
type EntryProps = {
  Icon: IconDrawing;
  name: 'integrations' | 'keys' | 'webhook';
  isOfKind: (key: ApiKey) => boolean;
  /** Where a user with such a key goes, and where one without. */
  itemsRoute: 'ApiKeys' | 'Fireblocks' | 'WebhookMain';
  introductionRoute: 'ApiKeysLanding' | 'FireblocksLanding' | 'Webhook';
  isInfoOnly?: boolean;
};

/**
 * Each entry has its own action, so the loader replaces the chevron just in the row that was
 * pressed, although the list query is shared.
 */
function Entry(props: EntryProps) {
  const { Icon: Drawing, introductionRoute, isInfoOnly, isOfKind, itemsRoute, name } = props;
  const navigation = useNavigation();
  // Observed, so that a list which is out of date is read again and not taken from the cache.
  const { isFetching, refetch } = useQuery(apiKeyListQuery());

  const open = useAction(
    async () => {
      // With cancelRefetch false, the press joins the request that is already under way instead of
      // cancelling it and starting another. Without this wait, the decision could rest on the
      // cached list from before that request.
      if (isFetching) await refetch({ cancelRefetch: false });
      return queryEnsure(apiKeyListQuery(), { retry: false });
    },
    {
      leadsTo: [itemsRoute, introductionRoute],
      // One matching key is enough. For an empty list, some gives false, so the user gets the
      // introduction with type create; with one webhook key in the list, the webhook entry opens
      // WebhookMain, while the keys entry still opens its introduction if no key passes its own
      // test.
      onDone: (keys) => {
        if (keys.some(isOfKind)) navigation.navigate(itemsRoute);
        else navigation.navigate(introductionRoute, { type: 'create' });
      },
    },
  );
  // An info-only entry goes straight to the introduction without asking for the list, even if the
  // user has such a key. An omitted isInfoOnly is undefined and takes the normal way.
  const press = () =>
    isInfoOnly ? navigation.navigate(introductionRoute, { type: 'info' }) : open.run();
  return (
    <Row onPress={press} style={{ paddingVertical: SPACE.m }} testID={`Api/${name}`}>
      <IconFramed color="accentBlue" Icon={Drawing} />
      <Row.TextBlock subTitle={t(`api.hub.${name}.desc`)} title={t(`api.hub.${name}.title`)} />
      {open.isPending ? (
        <Loader size={16} />
      ) : (
        <Icon color="iconSecondary" Icon={ChevronRight} size={16} />
      )}
    </Row>
  );
}

/** The ways in which programs reach the account. */
export function ApiScreen() {
  const features = useAppFeatures();
  // Both hooks run before the first return, so their order stays the same when the user logs in or
  // out.
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  if (featureIsDisabled(features.api)) {
    return <ScreenStateNotAvailable feature="api" />;
  }
  return (
    <Screen testID="Api">
      <Screen.Content>
        <PageHeading description={t('api.hub.desc')} title="API" />
        <Row.Container>
          <Entry
            Icon={KeyRound}
            introductionRoute="ApiKeysLanding"
            isOfKind={apiKeyIsTrading}
            itemsRoute="ApiKeys"
            name="keys"
          />
          <Entry
            Icon={Webhook}
            introductionRoute="Webhook"
            isOfKind={apiKeyIsWebhook}
            itemsRoute="WebhookMain"
            name="webhook"
          />
          <Entry
            Icon={Blocks}
            introductionRoute="FireblocksLanding"
            isInfoOnly={featureIsDisabled(features.fireblocks)}
            isOfKind={apiKeyIsFireblocks}
            itemsRoute="Fireblocks"
            name="integrations"
          />
        </Row.Container>
      </Screen.Content>
    </Screen>
  );
}
