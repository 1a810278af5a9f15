/*
 * Draws the scrolling thread of a chat. `cognaraChatRowsMake` turns messages and the current send
 * into rows with stable keys, and a switch picks the element for each kind of row. Beside stored
 * messages there are rows for a greeting, suggestions, a launch notice and the message on its way
 * out. Presses go back to the parent through callbacks, and no state is kept here, so what is
 * shown follows from the props alone.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import {
  ButtonSecondary,
  ButtonSimple,
  motion,
  SPACE,
  Styles,
  Text,
  ThreadList,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { CognaraCard } from '../../core/api/cognaraCards';
import { CognaraMessageRole } from '../../core/api/cognaraEnums';
import type { CognaraMessage } from '../../core/api/cognaraMessages';
import type { CognaraSession } from '../../core/api/cognaraSessions';
import {
  type CognaraChatRow,
  CognaraChatRowKind,
  type CognaraChatSend,
  cognaraChatRowsMake,
} from '../../core/cognaraChat';
import { CognaraFace } from '../../core/cognaraConstants';
import { CognaraFaceImage, CognaraFaceThinking } from '../CognaraFaceImage';
import { CognaraChatBubble, CognaraChatMessage } from './CognaraChatMessage';

/**
 * Each name completes a translation key and a test ID: `bitcoin` gives
 * `cognara.chat.suggestion.bitcoin`. A new name needs its text in the translations.
 */
const SUGGESTIONS = ['bitcoin', 'careful', 'bold'];
const STRATEGY_SUGGESTIONS = ['status', 'profit'];

type SuggestionsProps = {
  disabled: boolean;
  isStrategyChat: boolean;
  onPress: (text: string) => void;
};

/**
 * Pressing a button passes on the translated text, not the name, so the message is sent in the
 * language the user sees. The result is a bare array, and the parent lays the buttons out.
 */
export function CognaraChatSuggestions({ disabled, isStrategyChat, onPress }: SuggestionsProps) {
  return (isStrategyChat ? STRATEGY_SUGGESTIONS : SUGGESTIONS).map((name) => {
    const text = t(`cognara.chat.suggestion.${name}`);
    return (
      <ButtonSimple
        Button={ButtonSecondary}
        disabled={disabled}
        key={name}
        onPress={() => onPress(text)}
        size="m"
        testID={`CognaraChatSuggestion/${name}`}
        text={text}
      />
    );
  });
}

/**
 * The two flags give four views. Undelivered and pending shows the bubble and the typing note;
 * delivered and pending shows the note alone. Undelivered and failed shows the bubble, an error
 * and a retry button; delivered and failed says only that no answer came.
 */
type OutgoingProps = {
  content: string;
  isDelivered: boolean;
  isFailed: boolean;
  onRetry: () => void;
};

/** A delivered message stands in the thread itself, and is never sent again. */
function CognaraChatOutgoing({ content, isDelivered, isFailed, onRetry }: OutgoingProps) {
  // Chosen by delivery alone, but shown only when the send has failed.
  const failure = isDelivered ? t('cognara.chat.failed.unanswered') : t('cognara.chat.failed.text');
  return (
    <View style={styles.outgoing}>
      {!isDelivered && <CognaraChatBubble content={content} role={CognaraMessageRole.User} />}
      <View
        aria-live="polite"
        style={styles.note}
        testID={isFailed ? 'CognaraChatFailed' : 'CognaraChatTyping'}
      >
        {isFailed ? (
          <CognaraFaceImage face={CognaraFace.Stopped} size={48} />
        ) : (
          <CognaraFaceThinking size={48} />
        )}
        <Text color="textHead">{isFailed ? failure : t('cognara.chat.typing')}</Text>
        {isFailed && !isDelivered && (
          <ButtonSimple
            onPress={onRetry}
            size="m"
            testID="CognaraChatRetry"
            text={t('cognara.chat.failed.retry')}
          />
        )}
      </View>
    </View>
  );
}

type CognaraChatThreadProps = {
  /** The newest first. */
  messages: CognaraMessage[];
  /**
   * Tells the row maker that the thread's beginning isn't loaded yet.
   */
  hasOlder: boolean;
  /**
   * Sits above the oldest loaded row, where the loader or the retry button for older messages
   * belongs.
   */
  header: ReactNode;
  isStrategyChat: boolean;
  launched: Record<string, string>;
  onCardPress: (card: CognaraCard) => void;
  /**
   * Undefined while no older page should be asked for, which leaves reaching the start without
   * effect.
   */
  onOlderReached: (() => void) | undefined;
  onRetry: (content: string) => void;
  onSuggestion: (text: string) => void;
  send: CognaraChatSend | undefined;
  session: CognaraSession | undefined;
};

export function CognaraChatThread({
  hasOlder,
  header,
  isStrategyChat,
  launched,
  messages,
  onCardPress,
  onOlderReached,
  onRetry,
  onSuggestion,
  send,
  session,
}: CognaraChatThreadProps) {
  // Besides the rows, this gives two keys: `arrivedKey` marks the row that fades in, and
  // `pinnedKey` goes to the list as it is.
  const { arrivedKey, pinnedKey, rows } = cognaraChatRowsMake({
    hasOlder,
    isLaunched: Boolean(session?.launchedCardId),
    messages,
    send,
  });

  const renderRow = (row: CognaraChatRow) => {
    switch (row.kind) {
      case CognaraChatRowKind.Greeting:
        return (
          <View style={styles.note}>
            <CognaraFaceImage face={CognaraFace.Default} size={48} />
            <Text color="textHead">{t('cognara.chat.intro')}</Text>
          </View>
        );
      // Locked while a message is being sent, so that a second one can't be started from here.
      case CognaraChatRowKind.Suggestions:
        return (
          <View style={styles.note}>
            <CognaraChatSuggestions
              disabled={send?.state === 'sending'}
              isStrategyChat={isStrategyChat}
              onPress={onSuggestion}
            />
          </View>
        );
      case CognaraChatRowKind.Launched:
        return (
          <View style={styles.note} testID="CognaraChatLaunched">
            <Text color="textHead">{t('cognara.chat.launched.success')}</Text>
            <Text color="textHead">{t('cognara.chat.launched.diversify')}</Text>
          </View>
        );
      // The text comes from the row but the failure from `send`, so the same row turns from typing
      // to failed without being replaced.
      case CognaraChatRowKind.Outgoing:
        return (
          <CognaraChatOutgoing
            content={row.content}
            isDelivered={row.isDelivered}
            isFailed={send?.state === 'failed'}
            onRetry={() => onRetry(row.content)}
          />
        );
      // Until the session has loaded, the chat counts as open and has no id, so cards can be
      // pressed but messages can't be rated yet.
      case CognaraChatRowKind.Message:
        return (
          <CognaraChatMessage
            isReadOnly={session?.isClosed ?? false}
            launched={launched}
            message={row.message}
            onCardPress={onCardPress}
            sessionId={session?.id}
          />
        );
    }
  };

  // Older messages lie at the start of the list, hence `onStartReached` loads them. Keys come from
  // the rows, so adding older ones at the top doesn't change the identity of those already shown.
  return (
    <ThreadList
      contentStyle={styles.rows}
      data={rows}
      header={header}
      keyExtractor={({ key }) => key}
      onStartReached={onOlderReached}
      pinnedKey={pinnedKey}
      renderItem={({ item }) => (
        <View style={[styles.row, item.key === arrivedKey && styles.arrived]}>
          {renderRow(item)}
        </View>
      )}
      testID="CognaraChatThread"
    />
  );
}

/**
 * `arrived` fades a row in over 250 ms. It changes only the opacity, so the row takes its full
 * height from the first frame and its neighbours don't move during the fade.
 */
const styles = Styles.create({
  rows: { paddingBottom: SPACE.l },
  row: { paddingBottom: SPACE.xs, paddingTop: SPACE.m },
  arrived: motion({
    animationDuration: '250ms',
    animationKeyframes: { from: { opacity: 0 }, to: { opacity: 1 } },
  }),
  outgoing: { gap: SPACE.l },
  note: { alignItems: 'flex-start', gap: SPACE.s },
});
