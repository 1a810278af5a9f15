/*
 * Shows the connected webhook with switches for its events, or the state that explains its
 * absence. The screen finds the webhook in the key list and owns the removal; the settings view
 * keeps the user's switches as a layer over the saved events. Saving reads the list afresh, puts
 * that layer on top and sends the result. Both changes go through the same two-factor helper.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonDeleteSecondary,
  ButtonSimple,
  ResultEmpty,
  Row,
  RowToggle,
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateResult,
  SPACE,
  toastInfoShow,
  toastSuccessShow,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { AccountSection } from '../../components/AccountSection';
import { WEBHOOK_INFO_HEADER } from '../../components/api/ApiIntroduction';
import { WebhookCopyItem } from '../../components/api/ApiKeyCopyItem';
import {
  type ApiKey,
  apiKeyDeleteMutation,
  apiKeyIsWebhook,
  apiKeyListQuery,
} from '../../core/api/apiKeys/apiKeys';
import { webhookUpdateMutation } from '../../core/api/apiKeys/webhook';
import { useTwoFaProtected } from '../../utils/useTwoFaProtected';

/**
 * The removal comes from the parent with the id already bound, so the view can just run it.
 */
type WebhookSettingsProps = { webhook: ApiKey; remove: { isPending: boolean; run: () => unknown } };

/**
 * Shared by saving and removing, so both give the same hint through the callback passed to the
 * two-factor helper.
 */
function useWebhookProtected() {
  return useTwoFaProtected(() => toastInfoShow(t('webhook.toast.enableTwoFa')));
}

/**
 * Nothing from the server is copied into state, just the differences the user made. Events that
 * were not touched therefore follow the list when it is refreshed.
 */
function WebhookSettings({ remove, webhook }: WebhookSettingsProps) {
  const { apiKey, events: saved, id } = webhook;
  const uri = webhook.uri ?? '';
  const { demand, perform } = useWebhookProtected();
  /** What the user has switched, by the event's name. */
  const [chosen, setChosen] = useState<Record<string, boolean>>({});

  // A switch the user touched wins, otherwise the saved value stays. The ?? matters: with || a
  // switch turned off (false) would fall back to a saved true. Missing events give an empty list.
  const withChosen = (groups: ApiKey['events'] = []) =>
    groups.map((group) => ({
      ...group,
      events: group.events.map(({ name, enable }) => ({ name, enable: chosen[name] ?? enable })),
    }));
  const events = withChosen(saved);
  // Compares values, not touches. An event saved as off, switched on and then off again has chosen
  // false and enable false, so it counts as unchanged. Without saved events this is undefined,
  // which the save treats as no change.
  const isChanged = saved
    ?.flatMap((group) => group.events)
    .some(({ name, enable }) => (chosen[name] ?? enable) !== enable);

  const save = useAction(
    async () => {
      // Comes before the check for changes, so if it throws, the user does not get the message
      // that nothing was changed.
      demand();
      if (!isChanged) return toastInfoShow(t('webhook.toast.notChanged'));
      await perform(async (twoFa) => {
        // Only now: a code takes its time, and another phone may save meanwhile.
        const keys = await queryFetch(apiKeyListQuery());
        // If the key is no longer in the fresh list, the webhook from the last render serves as
        // the base.
        const now = keys.find((key) => key.id === id) ?? webhook;
        // The layer goes over the fresh events, not the rendered ones. Say A and B were off, the
        // user switched A on here and B was switched on elsewhere: the fresh list has B on, the
        // layer adds A, and both are sent as on. For an event switched in both places, the choice
        // made here wins.
        const change = { events: withChosen(now.events), id, uri: now.uri ?? uri };
        return mutationExecute(webhookUpdateMutation(), { ...change, twoFa });
      });
      // Reached only after a successful update. After a failure the choices stay, so the user can
      // save again without repeating them.
      setChosen({});
      toastSuccessShow(t('webhook.toast.updated'));
    },
    { whereToLook: t('apiKey.saveAgain') },
  );

  return (
    <Screen testID="WebhookMain">
      <Screen.Content withRefresh>
        <PageHeading description={t('webhook.main.desc')} title={t('api.hub.webhook.title')} />
        <View style={{ gap: SPACE.xl }}>
          <Row.Container>
            <WebhookCopyItem testID="WebhookUri" title={t('webhook.address')} value={uri} />
            <WebhookCopyItem testID="ApiKeyPublic" title={t('apiKey.public')} value={apiKey} />
          </Row.Container>
          {events.map((group) => (
            <AccountSection key={group.name} title={t(`webhook.endpoint.title.${group.name}`)}>
              {group.events.map(({ enable, name }) => (
                <RowToggle
                  key={name}
                  onValueChange={(isOn) => setChosen((latest) => ({ ...latest, [name]: isOn }))}
                  testID="WebhookToggle"
                  title={t(`webhook.endpoint.event.${name}`)}
                  value={enable}
                />
              ))}
            </AccountSection>
          ))}
        </View>
      </Screen.Content>
      <Screen.ButtonContainer horizontal>
        <ButtonSimple
          loading={save.isPending}
          onPress={() => save.run()}
          style={{ flex: 1 }}
          testID="WebhookSave"
          text={t('global.action.save')}
        />
        <ButtonSimple
          Button={ButtonDeleteSecondary}
          loading={remove.isPending}
          onPress={() => remove.run()}
          style={{ flex: 1 }}
          testID="WebhookRemove"
          text={t('webhook.remove')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** The connected webhook and the events that it hears of. */
export function WebhookMainScreen() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const { perform } = useWebhookProtected();
  const {
    data: keys,
    isError,
    isFetchedAfterMount,
    isFetching,
    refetch,
  } = useQuery(apiKeyListQuery());
  // True while a request runs and none has completed since the screen was mounted. The cached list
  // may then date from before the webhook was connected, so its lack of a webhook proves nothing
  // yet.
  const isOld = isFetching && !isFetchedAfterMount;
  useNavigationOptions(navigation, WEBHOOK_INFO_HEADER);

  // Held here and not in the settings view, because that view disappears as soon as the list no
  // longer contains the webhook, while the action may still be running.
  const remove = useAction(
    async (id: string) => {
      await perform((twoFa) => mutationExecute(apiKeyDeleteMutation(), { id, twoFa }));
      toastSuccessShow(t('webhook.toast.delete'));
    },
    {
      whereToLook: t('webhook.whereToLook'),
      onDone: () => navigation.popTo('Api'),
    },
  );

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // Takes the first webhook key; further ones in the list would not be shown.
  const webhook = keys?.find(apiKeyIsWebhook);
  // Checked before errors and loading, so a known webhook stays visible during a refresh or after
  // a failed one.
  if (webhook) {
    const removal = { isPending: remove.isPending, run: () => remove.run(webhook.id) };
    // The id as key remounts the view for a different webhook, so switches chosen for the old one
    // are not carried over to it.
    return <WebhookSettings key={webhook.id} remove={removal} webhook={webhook} />;
  }
  if (isError) return <ScreenStateFailed onRetry={refetch} title={t('webhook.failed')} />;
  // The empty state below is shown only for a list that can be believed. The pending removal is
  // included because the webhook may leave the list before the action has finished, and the offer
  // to connect one would otherwise flash up.
  if (!keys || isOld || remove.isPending) return <ScreenStateLoading />;
  return (
    <ScreenStateResult Result={ResultEmpty} title={t('webhook.none')}>
      <ButtonSimple
        onPress={() => navigation.replace('Webhook', { type: 'create' })}
        testID="Create"
        text={t('webhook.connect.title')}
      />
    </ScreenStateResult>
  );
}
