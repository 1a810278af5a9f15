/*
 * Shows the screen for one kind of API key: a heading, the keys that `isShown` lets through, and a
 * button to create another. All kinds share one list query and are filtered here. Keys are drawn
 * in portions as the user scrolls, and each is an accordion that asks for its permissions only
 * once it has been used. Removing and creating are left to `useApiKeyRemove` and the caller's
 * `create`.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Accordion,
  ButtonDeleteSecondary,
  ButtonSimple,
  Loader,
  LoadFailed,
  RADIUS,
  ResultSimple,
  Row,
  RowSimple,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { ReachMark } from '#/shared/designSystem/components/scroll/ReachMark';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFormat } from '#/shared/time/dateFormat';
import {
  type ApiKey,
  apiKeyEndpointsQuery,
  apiKeyExpirationDate,
  apiKeyIsTrading,
  apiKeyListQuery,
} from '../../core/api/apiKeys/apiKeys';
import { useApiKeyRemove } from '../../utils/apiKeyActions';
import { ApiKeyCopyItem } from './ApiKeyCopyItem';
import { apiKeyEndpointTitle } from './ApiKeyEndpointGroups';

function Permissions({ id }: { id: string }) {
  const { data: groups, isError } = useQuery(apiKeyEndpointsQuery({ id }));
  // An error matters only without data; groups that are already loaded stay visible if a later
  // fetch fails.
  if (!groups) {
    return isError ? <Text>{t('apiKey.permissions.failed')}</Text> : <Loader size={20} />;
  }
  return groups.map((group) => {
    // With 2 of 5 endpoints enabled the row tells both numbers; with none it just says off.
    const on = group.urls.filter(({ enable }) => enable).length;
    return (
      <RowSimple
        key={group.name}
        style={styles.permission}
        testID={`ApiKeyPermission/${group.name}`}
        text={on ? t('apiKey.permissions.some', { on, all: group.urls.length }) : t('global.off')}
        title={apiKeyEndpointTitle(group)}
      />
    );
  });
}

function ApiKeyRowAccordion({ apiKey, source }: { apiKey: ApiKey; source: string }) {
  const remove = useApiKeyRemove(apiKey, source);
  // Never set back, so `Permissions` stays mounted after closing. Starting at false avoids one
  // permissions request per key when the list is drawn.
  const [wasOpened, setWasOpened] = useState(false);
  // An untitled key is named by the first six characters of its public key, or of its `id` when
  // that key is empty. An empty key also gets no copy item. Permissions are shown for trading keys
  // only.
  return (
    <Accordion
      onStateChange={() => setWasOpened(true)}
      size="l"
      style={styles.card}
      testID="ApiKeyRow"
    >
      <Accordion.Header>
        <Row.TextBlock
          subTitle={t('apiKey.expires', { date: dateFormat(apiKeyExpirationDate(apiKey)) })}
          title={
            apiKey.title ??
            t('apiKey.untitled', { start: (apiKey.apiKey || apiKey.id).slice(0, 6) })
          }
        />
      </Accordion.Header>
      <Accordion.Content>
        {apiKey.apiKey !== '' && (
          <ApiKeyCopyItem style={styles.key} title={t('apiKey.public')} value={apiKey.apiKey} />
        )}
        {wasOpened && apiKeyIsTrading(apiKey) && <Permissions id={apiKey.id} />}
        <ButtonSimple
          Button={ButtonDeleteSecondary}
          loading={remove.isPending}
          onPress={() => remove.run()}
          size="m"
          style={styles.remove}
          testID="ApiKeyRemove"
          text={t('apiKey.remove')}
        />
      </Accordion.Content>
    </Accordion>
  );
}

/** More than a phone shows. Further keys are drawn as one scrolls. */
const DRAWN_AT_ONCE = 20;

type ApiKeyListProps = {
  title: string;
  description: string;
  /**
   * Applied to the loaded list, so the empty message means no keys of this kind, even if the
   * account has others.
   */
  isShown: (key: ApiKey) => boolean;
  create: { isPending: boolean; run: () => unknown };
  /** Stands below the keys, when there are any. */
  footer?: ReactNode;
};

/** The screen of one kind of keys. */
export function ApiKeyList({ create, footer, isShown, ...texts }: ApiKeyListProps) {
  const { name } = useRoute();
  const { data, isError, refetch } = useQuery(apiKeyListQuery());
  const [drawnCount, setDrawnCount] = useState(DRAWN_AT_ONCE);
  // Called last of the hooks, so all of them have run before this return, whether or not the user
  // is logged in.
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;

  const bodyRender = () => {
    // Data is checked before the error, so a failed refresh doesn't replace a list that is already
    // there.
    if (!data) {
      if (!isError) return <Loader size={32} style={styles.loader} />;
      return <LoadFailed onRetry={refetch} title={t('apiKey.failed')} />;
    }
    const keys = data.filter(isShown);
    if (keys.length === 0) return <ResultSimple title={t('apiKey.empty')} />;
    // With 45 keys, 20 are drawn, then 40, then all 45, and only then does the footer take the
    // mark's place. Exactly 20 keys show the footer at once. The mark's `key` changes with the
    // count, so each portion gets a fresh mark; setting a fixed next count means that repeated
    // calls from one mark add a single portion.
    return (
      <View style={styles.keys}>
        {keys.slice(0, drawnCount).map((key) => (
          <ApiKeyRowAccordion apiKey={key} key={key.id} source={name} />
        ))}
        {keys.length > drawnCount ? (
          <ReachMark
            key={drawnCount}
            onReach={() => setDrawnCount(drawnCount + DRAWN_AT_ONCE)}
            share={1}
          />
        ) : (
          footer
        )}
      </View>
    );
  };
  // The create button stands outside the body, so it is there while the list loads, fails or is
  // empty.
  return (
    <Screen testID={name}>
      <Screen.Content withRefresh>
        <PageHeading {...texts} />
        {bodyRender()}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          loading={create.isPending}
          onPress={() => create.run()}
          testID="Create"
          text={t('apiKey.create')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

const styles = Styles.create({
  card: { borderRadius: RADIUS.l },
  key: { paddingHorizontal: 0, paddingTop: 0 },
  keys: { gap: SPACE.m },
  loader: { alignSelf: 'center', margin: SPACE.xl },
  permission: { minHeight: 0, paddingVertical: SPACE.xs },
  remove: { marginTop: SPACE.m },
});
