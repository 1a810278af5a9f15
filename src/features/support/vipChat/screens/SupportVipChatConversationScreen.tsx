/*
 * Shows one conversation: its header, its thread and a footer for writing. The gate supplies the
 * client and its state; the history query only tells how loading went, while the messages
 * themselves are read from the client's state. The footer decides separately whether the user can
 * write, and after a send it asks the thread, through a ref, to go to the newest message.
 */
import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { isDraftId } from '#/features/support/chat/base/ids';
import {
  type ConversationState,
  conversationOrEmpty,
  resolvedIdOf,
} from '#/features/support/chat/state/ConversationState';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AlertError,
  AlertSimple,
  ButtonSecondary,
  ButtonSimple,
  Loader,
  ResultError,
  ResultSimple,
  Screen,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { NavigationNotFoundScreen } from '#/shared/navigation/screens/NavigationNotFoundScreen';
import {
  SupportVipChatAccessStatus,
  SupportVipChatAvatar,
  SupportVipChatNew,
  vipChatStyles,
} from '../components/SupportVipChatAvatar';
import { SupportVipChatComposer } from '../components/SupportVipChatComposer';
import { type SupportVipChat, SupportVipChatGate } from '../components/SupportVipChatGate';
import {
  SupportVipChatThread,
  type SupportVipChatThreadHandle,
} from '../components/SupportVipChatThread';
import { useSupportVipChatPresence } from '../core/useSupportVipChatPresence';
import { supportVipChatHistoryQuery } from '../core/vipChatRequests';
import {
  SupportVipChatHistoryState as HistoryState,
  supportVipChatAccessText,
  supportVipChatHistoryStateOfError,
  supportVipChatSeqOf,
} from '../core/vipChatRules';

function SupportVipChatHeaderTitle({ id, title }: { id: string; title: string }) {
  // The avatar gets the same fallback title as the text, so an untitled conversation is not drawn
  // with an empty one.
  const shownTitle = title || t('vipChat.conversation.header.untitled');
  return (
    <View style={styles.header}>
      <SupportVipChatAvatar id={id} size={32} title={shownTitle} />
      <View style={styles.headerTexts}>
        <Text.Heading numberOfLines={1} variant="h4">
          {shownTitle}
        </Text.Heading>
        <Text numberOfLines={1} variant="body-s">
          {t('vipChat.conversation.header.personalManager')}
        </Text>
      </View>
    </View>
  );
}

/**
 * onRetry is called without arguments, so the press event does not reach the query's refetch,
 * which takes options.
 */
function SupportVipChatThreadError({ onRetry }: { onRetry: () => unknown }) {
  return (
    <ResultSimple
      Result={ResultError}
      style={vipChatStyles.area}
      text={t('vipChat.v2.conversation.error.text')}
      title={t('vipChat.v2.conversation.error.title')}
    >
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => onRetry()}
        testID="SupportVipChatThreadRetry"
        text={t('vipChat.list.error.retry')}
      />
    </ResultSimple>
  );
}

function SupportVipChatThreadEmpty() {
  return (
    <ResultSimple
      style={vipChatStyles.area}
      text={t('vipChat.v2.conversation.empty.text')}
      title={t('vipChat.v2.conversation.empty.title')}
    />
  );
}

function SupportVipChatDraftUnrecoverable({ onRemove }: { onRemove: () => void }) {
  return (
    <AlertSimple
      Alert={AlertError}
      text={t('vipChat.conversation.draftUnrecoverable.text')}
      title={t('vipChat.conversation.draftUnrecoverable.title')}
    >
      <ButtonSimple
        Button={AlertError.Button}
        onPress={onRemove}
        size="s"
        testID="SupportVipChatDraftRemove"
        text={t('vipChat.conversation.draftUnrecoverable.remove')}
      />
    </AlertSimple>
  );
}

type FooterProps = SupportVipChat & { conversation: ConversationState; onSent: () => unknown };

/** The composer, or what stands in its place when nothing can be sent. */
function Footer({ client, conversation, onSent, state: { access } }: FooterProps) {
  const navigation = useNavigation();
  const { id, isDraft, messages, send } = conversation;

  // Only the first message of a draft is looked at, and only the FORBIDDEN code leads here; other
  // errors leave the footer to the checks below.
  if (isDraft && messages[0]?.error?.code === 'FORBIDDEN') {
    const remove = () => {
      // Leaving is asked for before the draft is discarded, while id still names it.
      navigation.goBack();
      client.discardDraft(id);
    };
    return <SupportVipChatDraftUnrecoverable onRemove={remove} />;
  }
  if (send?.reason === 'CLOSED') {
    // The draft is created on the press and not during rendering, so drawing the footer has no
    // side effect. Replacing the screen keeps the closed conversation out of the way back.
    const start = () =>
      navigation.replace('SupportVipChatConversation', { conversationId: client.createDraft() });
    return <SupportVipChatNew onPress={start} open={access.open} />;
  }
  // A draft has no conversation to ask yet, so the permission to open one applies; an existing
  // conversation answers with its own.
  const refusal = supportVipChatAccessText(isDraft ? access.open : send);
  if (refusal) return <SupportVipChatAccessStatus text={refusal} />;
  return <SupportVipChatComposer client={client} conversationId={id} onSent={onSent} />;
}

/**
 * Reduces the query to one of the history states. An error is looked at first, so a failed load is
 * not shown as loading.
 */
function useHistory(id: string, target: bigint | null) {
  const { error, isFetchedAfterMount, isPending, refetch } = useQuery(
    supportVipChatHistoryQuery(id, target),
  );
  if (error) return { refetch, state: supportVipChatHistoryStateOfError(error) };
  // A result cached from an earlier visit still counts as loading until a fetch has finished after
  // this mount. A draft id skips the wait.
  const isLoading = !isDraftId(id) && (isPending || !isFetchedAfterMount);
  return { refetch, state: isLoading ? HistoryState.Loading : HistoryState.Loaded };
}

function SupportVipChatConversationContent({ client, state }: SupportVipChat) {
  const navigation = useNavigation();
  const { conversationId, query, seq } = useRoute<'SupportVipChatConversation'>().params;
  // A seq that is not a plain number gives null, so the conversation opens without a target
  // message.
  const target = supportVipChatSeqOf(seq);
  const history = useHistory(conversationId, target);
  // The route keeps the id it was opened with, so the state is looked up through resolvedIdOf. The
  // history query and leaveDraft go on using the route's id, while the header and footer use the
  // resolved one.
  const conversation = conversationOrEmpty(state, resolvedIdOf(state, conversationId));
  const { id, isDraft, messages, oldestLoadedSeq, title } = conversation;
  const thread = useRef<SupportVipChatThreadHandle>(null);
  useSupportVipChatPresence(client);
  // Only a cleanup: it runs when the screen goes, and also when the client or the id changes, and
  // then it calls the client that was current before.
  useEffect(() => () => client.leaveDraft(conversationId), [client, conversationId]);

  const isNotFound = history.state === HistoryState.NotFound;
  const isLoading = history.state === HistoryState.Loading;
  // The header stays empty until there is a draft or a known conversation, so the untitled
  // fallback does not flash up during loading.
  const isNamed = !isNotFound && (isDraft || conversation.conversation !== null);
  useNavigationOptions(navigation, {
    headerTitle: isNamed ? () => <SupportVipChatHeaderTitle id={id} title={title} /> : '',
    headerTitleAlign: 'left',
  });
  // This return has to stay below the hooks, which React needs to run in the same order on each
  // render.
  if (isNotFound) return <NavigationNotFoundScreen />;

  // Once it is connected again, the client repeats a failed opening by itself.
  const isMissing = history.state === HistoryState.Failed && oldestLoadedSeq === null;
  // The error appears only if no history was ever loaded; with older messages at hand a failed
  // load leaves the thread as it is. Unsent messages can still be listed below the error, but the
  // empty text is held back, since nothing is known about the history then.
  return (
    <Screen testID="SupportVipChatConversation">
      <Screen.ContentView>
        {isMissing && <SupportVipChatThreadError onRetry={history.refetch} />}
        {isLoading ? (
          <View style={vipChatStyles.area}>
            <Loader size={32} style={vipChatStyles.loader} />
          </View>
        ) : messages.length > 0 ? (
          <SupportVipChatThread
            client={client}
            conversation={conversation}
            highlight={query}
            ref={thread}
            selfActorId={state.selfActorId}
            target={target}
          />
        ) : (
          !isMissing && <SupportVipChatThreadEmpty />
        )}
      </Screen.ContentView>
      <Screen.ButtonContainer style={styles.footer}>
        <Footer
          client={client}
          conversation={conversation}
          onSent={() => thread.current?.toNewest()}
          state={state}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** One conversation with the personal manager. */
export function SupportVipChatConversationScreen() {
  const { conversationId } = useRoute<'SupportVipChatConversation'>().params;
  // The key remounts the content when the route names another conversation, so the thread ref and
  // the effects start afresh.
  return (
    <SupportVipChatGate>
      {(chat) => <SupportVipChatConversationContent {...chat} key={conversationId} />}
    </SupportVipChatGate>
  );
}

const styles = Styles.create({
  footer: { paddingTop: SPACE.xs },
  header: { alignItems: 'center', flexDirection: 'row', gap: SPACE.l, maxWidth: '100%' },
  headerTexts: { flexShrink: 1 },
});
