/*
 * Runs the chat tab, from finding a session to showing its messages and footer. The route is the
 * source of truth: it names either a session or a draft id, and when it has neither, a search
 * writes one into it. The chat then loads the session and its messages, works out which cards have
 * become strategies, and hands sending to `useCognaraChatSend`. When a draft gets its session, the
 * React key is held steady so that the same chat instance lives on. A hidden tab stays mounted but
 * renders nothing and pauses its session and message queries.
 */
import { useEffect, useState } from 'react';
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { BaseScrollView, Styles, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureGetCognara } from '#/shared/other/features/featureCombined';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import type { CognaraCard } from '../../core/api/cognaraCards';
import { cognaraMessagesQuery } from '../../core/api/cognaraMessages';
import {
  type CognaraSession,
  cognaraSessionCurrentQuery,
  cognaraSessionQuery,
} from '../../core/api/cognaraSessions';
import { cognaraSettingsQuery } from '../../core/api/cognaraSettings';
import { cognaraStrategyListQuery } from '../../core/api/cognaraStrategies';
import { CognaraChatAction, cognaraChatActionOf, cognaraLaunchedOf } from '../../core/cognaraChat';
import { CognaraChatSource, CognaraFace } from '../../core/cognaraConstants';
import { cognaraLaunchedStore } from '../../core/cognaraLaunchedStore';
import { cognaraDraftIdMake, cognaraNewChatParams } from '../../utils/cognaraNavigation';
import { CognaraNextPage, cognaraNextPageOf } from '../CognaraPanel';
import {
  CognaraCentred,
  CognaraLoading,
  CognaraStateResult,
  CognaraWelcomeHero,
  useCognaraErrorState,
} from '../cognaraStates';
import { CognaraChatSuggestions, CognaraChatThread } from './CognaraChatThread';
import { CognaraChatFooter, CognaraChatFooterAction, CognaraChatHeader } from './chatFrame';
import { useCognaraChatSend } from './useCognaraChatSend';

type CognaraChatProps = {
  /**
   * False while another tab is in front; the component must stay mounted then, or its draft and
   * send would be lost.
   */
  isShown: boolean;
  onSessionCreated: (id: string) => void;
  sessionId: string | undefined;
};

function CognaraChat({ isShown, onSessionCreated, sessionId }: CognaraChatProps) {
  const navigation = useNavigation();
  const {
    chatOnly,
    chatSource = CognaraChatSource.MainFlow,
    question,
  } = useRoute<'Cognara'>().params ?? {};
  const options = { enabled: isShown };
  // A new chat has no session to load, so the query is skipped until an id exists.
  const sessionQuery = useQuery<CognaraSession>(
    sessionId === undefined ? queryConfigSkip() : cognaraSessionQuery({ id: sessionId }),
    options,
  );
  // The '0' merely fills the required parameter while there is no session; the query is disabled
  // in that case.
  const thread = useQueryInfinite(cognaraMessagesQuery({ sessionId: sessionId ?? '0' }), {
    enabled: isShown && sessionId !== undefined,
  });
  const errorState = useCognaraErrorState([sessionQuery, thread]);
  const session = sessionQuery.data;
  const pages = thread.data?.pages;
  // Joins the pages in the order they were loaded. The thread expects the newest message first, so
  // the later pages hold the older ones.
  const messages = pages?.flatMap(({ data }) => data) ?? [];
  // Without its thread, a chat couldn't tell whether a message has arrived.
  const hasThread = sessionId === undefined || pages !== undefined;
  // What the header shows moves what is beneath it.
  const isHeaderReady = !useQuery(cognaraSettingsQuery()).isLoading || Boolean(chatOnly);
  const isReady = hasThread && isHeaderReady;
  const { deliverContent, draft, send, setDraft } = useCognaraChatSend({
    isSessionError: Boolean(errorState),
    isShown,
    messages,
    onSessionCreated,
    sessionId,
    source: chatSource,
  });

  // A question in the route becomes the draft once and is then cleared from the params. If it
  // stayed, a later run of the effect could overwrite what the user has typed. Clearing it runs
  // the effect again, which ends at the type check.
  useEffect(() => {
    if (typeof question !== 'string') return;
    setDraft(question);
    navigation.setParams({ question: undefined });
  }, [navigation, question, setDraft]);

  const strategyId = session?.strategyId;
  // A session whose strategy came from one of its own cards has a `launchedCardId` and remains an
  // ordinary chat; a strategy chat has a strategy but no such card.
  const isStrategyChat = Boolean(strategyId && !session?.launchedCardId);
  const strategyOpen = () =>
    strategyId && navigation.navigate('CognaraStrategy', { id: strategyId });
  const cards = messages.flatMap((message) => message.cards ?? []);
  // The list is needed only to match cards with strategies, so it isn't fetched when there are no
  // cards or when the session already names its launched card.
  const strategies = useQueryInfinite(cognaraStrategyListQuery(), {
    enabled: isShown && cards.length > 0 && session?.launchedCardId === undefined,
  }).data?.pages.flatMap(({ data }) => data);
  const known = useStore(cognaraLaunchedStore, ({ cardIds }) => cardIds);
  // Maps card ids to strategy ids, from the session, the loaded strategies and the ids kept in the
  // store.
  const launched = cognaraLaunchedOf(session, cards, strategies ?? [], known);
  // A launched card leads to its strategy, any other to its preview. The preview needs the
  // session's id, so without one the press does nothing.
  const cardOpen = ({ id }: CognaraCard) => {
    if (launched[id]) navigation.navigate('CognaraStrategy', { id: launched[id] });
    else if (sessionId !== undefined)
      navigation.navigate('CognaraStrategyPreview', { cardId: id, sessionId });
  };
  const settingsOpen = () => navigation.navigate('CognaraSettings');
  const suggestionSend = (text: string) =>
    deliverContent(text, { isStrategyChat, origin: 'suggestion' });
  // A session that isn't found is treated as a closed chat with a way to begin a new one, not as
  // an error to retry.
  const isGone = apiErrorIsNotFound(sessionQuery.error);

  // Must come after all the hooks: the state survives while hidden because the component still
  // runs.
  if (!isShown) return null;
  // A message being sent keeps the chat on screen even before the thread has loaded, and a missing
  // session goes on to its closed notice. Otherwise the error or the loader replaces everything,
  // header and footer included.
  if (!send && !isReady && !isGone) return errorState ?? <CognaraLoading />;

  const isEmpty = messages.length === 0 && !send;
  // A closed session that has messages isn't caught here; its thread is still shown, with its
  // cards read-only.
  const isClosed = isGone || (isEmpty && session?.isClosed);
  // The closed check precedes the error check because a session that isn't found also counts as a
  // query error, and would otherwise show the general error.
  const bodyRender = () => {
    if (isClosed) {
      return (
        <CognaraCentred>
          <CognaraStateResult
            face={CognaraFace.Stopped}
            text={t('cognara.chat.closed.text')}
            title={t('cognara.chat.closed.title')}
          />
        </CognaraCentred>
      );
    }
    if (errorState) return errorState;
    // An empty strategy chat skips the welcome and goes to the thread, which gets `isStrategyChat`
    // to choose its own suggestions.
    if (isEmpty && !isStrategyChat) {
      return (
        <BaseScrollView contentContainerStyle={styles.welcome}>
          <CognaraWelcomeHero>
            <CognaraChatSuggestions
              disabled={false}
              isStrategyChat={false}
              onPress={suggestionSend}
            />
          </CognaraWelcomeHero>
        </BaseScrollView>
      );
    }
    return (
      <CognaraChatThread
        hasOlder={thread.hasNextPage}
        header={<CognaraNextPage list={thread} />}
        isStrategyChat={isStrategyChat}
        launched={launched}
        messages={messages}
        onCardPress={cardOpen}
        onOlderReached={cognaraNextPageOf(thread)}
        onRetry={deliverContent}
        onSuggestion={suggestionSend}
        send={send}
        session={session}
      />
    );
  };

  return (
    <>
      {!chatOnly && <CognaraChatHeader onValuesPress={settingsOpen} />}
      {bodyRender()}
      <CognaraChatFooter>
        <CognaraChatFooterAction
          action={
            isGone ? CognaraChatAction.NewChat : cognaraChatActionOf(session, Boolean(chatOnly))
          }
          draft={draft}
          isSending={send?.state === 'sending'}
          isSessionError={Boolean(errorState)}
          isStrategyChat={isStrategyChat}
          onDraftChange={setDraft}
          onNewChat={() =>
            navigation.navigate('Cognara', cognaraNewChatParams(CognaraChatSource.MainFlow))
          }
          onSend={(text) => deliverContent(text, { isStrategyChat, origin: 'input' })}
          onStrategyDetails={strategyOpen}
          onValuesPress={settingsOpen}
        />
      </CognaraChatFooter>
    </>
  );
}

/** Finds the chat to go on with, or else begins one, and writes it into the route. */
function CognaraChatFind() {
  const navigation = useNavigation();
  const isUsable = featureIsEnabled(featureGetCognara(useAppFeatures()));
  const current = useQuery(cognaraSessionCurrentQuery());
  const errorState = useCognaraErrorState([current]);
  // Three states matter: undefined means not known yet, null means no chat to go on with, and an
  // object is the chat to open. With the feature off the result is null whatever the query holds.
  const session = isUsable ? current.data : null;
  const { isFetching } = current;
  // Waits until fetching ends, so that a cached session isn't chosen while a newer answer is on
  // its way. Writing either param makes `CognaraChatTab` replace this component with the chat.
  useEffect(() => {
    if (session === undefined || isFetching) return;
    navigation.setParams(session ? { sessionId: session.id } : { draft: cognaraDraftIdMake() });
  }, [isFetching, navigation, session]);
  return errorState ?? <CognaraLoading />;
}

/** The chat that the route names. It keeps its draft and its send while another tab is shown. */
export function CognaraChatTab({ isShown }: { isShown: boolean }) {
  const navigation = useNavigation();
  const { draft, sessionId } = useRoute<'Cognara'>().params ?? {};
  /** The session that a new chat has got: it stays the same chat. */
  const [adopted, setAdopted] = useState<{ draft: string | undefined; sessionId: string }>();

  if (sessionId === undefined && !draft) return isShown && <CognaraChatFind />;
  // Remembers which draft the session grew from and swaps the route's draft for the id in the same
  // step, so that the key below doesn't change.
  const adopt = (id: string) => {
    setAdopted({ draft, sessionId: id });
    navigation.setParams({ draft: undefined, sessionId: id });
  };
  // For example, draft d1 that gets session s9 keeps the key d1, and the chat holds on to its
  // send. Opening session s5 then gives the key s5, which mounts a fresh chat with an empty state.
  // Using the session id alone would remount the chat in the middle of its first message.
  const key = adopted && adopted.sessionId === sessionId ? adopted.draft : (sessionId ?? draft);
  return <CognaraChat isShown={isShown} key={key} onSessionCreated={adopt} sessionId={sessionId} />;
}

/**
 * Lets the welcome fill the scroll view when it is shorter than the screen, and still scroll when
 * it is taller.
 */
const styles = Styles.create({ welcome: { flexGrow: 1 } });
