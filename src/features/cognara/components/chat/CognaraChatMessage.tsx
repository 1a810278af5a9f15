/*
 * Draws one chat message: its text with tappable links, the cards that came with it, and the copy
 * and rating buttons. The message component filters the cards and decides which actions apply,
 * then passes the rest down. Whether a card can be pressed depends on three things together:
 * whether it has been launched, whether the chat is read-only, and the exchange's time. The bubble
 * is exported by itself, so that text with no stored message can look the same.
 */
import Copy from 'lucide-react-native/icons/copy';
import { memo } from 'react';
import { View } from 'react-native';
import {
  ButtonIcon,
  ButtonPlainSecondary,
  clipboardWrite,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { useExchangeTime } from '#/shared/time/useExchangeTime';
import type { CognaraCard } from '../../core/api/cognaraCards';
import { CognaraMessageRole } from '../../core/api/cognaraEnums';
import type { CognaraMessage } from '../../core/api/cognaraMessages';
import { CognaraChatSegmentKind, cognaraChatSegments } from '../../core/cognaraChat';
import { cognaraCardIsGroup } from '../../core/cognaraLaunch';
import { CognaraChatCard, useCognaraCardMeta } from '../CognaraChatCard';
import { CognaraChatMessageRating } from './CognaraChatMessageRating';

/**
 * Links are nested Text elements, so they wrap with the sentence around them. A segment's start
 * offset serves as its key, since the same link may occur twice in one message.
 */
function CognaraChatText({ content }: { content: string }) {
  return (
    <Text color="textHead" selectable>
      {cognaraChatSegments(content).map((segment) =>
        segment.kind === CognaraChatSegmentKind.Link ? (
          <Text
            accessibilityRole="link"
            color="link"
            key={segment.start}
            onPress={() => linkingOpenExternalUrl(segment.url)}
            selectable
          >
            {segment.text}
          </Text>
        ) : (
          segment.text
        ),
      )}
    </Text>
  );
}

/**
 * Only the user's messages get the coloured bubble; for other roles the style is `false`, which
 * React Native ignores, and the text stands plain.
 */
export function CognaraChatBubble({ content, role }: Pick<CognaraMessage, 'content' | 'role'>) {
  const { bubble } = useStyles(sheet);
  return (
    <View style={role === CognaraMessageRole.User && bubble} testID={`CognaraChatBubble/${role}`}>
      <CognaraChatText content={content} />
    </View>
  );
}

type CardsProps = {
  isReadOnly: boolean;
  /** The strategies that cards have become. */
  launched: Record<string, string>;
  /**
   * Called for a launched card as well as for an open one; the receiver decides where each leads.
   */
  onCardPress: (card: CognaraCard) => void;
};

function CognaraChatCards({
  cards,
  isReadOnly,
  launched,
  onCardPress,
}: CardsProps & { cards: CognaraCard[] }) {
  const styles = useStyles(sheet);
  const metaOf = useCognaraCardMeta();
  // A card with no expiry counts as 0 here, so expiries of 100, none and 300 give 300. The list
  // must not be empty, as `Math.max` of nothing is -Infinity; the message component mounts this
  // only when it has cards.
  const lastExpiry = Math.max(...cards.map(({ expiresAt }) => expiresAt ?? 0));
  // Time matters only up to the last expiry, after which no card can change. A read-only chat
  // passes no anchor, because its cards are closed whatever the time.
  const now = useExchangeTime({ anchor: isReadOnly ? undefined : lastExpiry, until: lastExpiry });
  // The moment of expiry itself counts as expired, and a card with no expiry never does.
  const isExpired = ({ expiresAt }: CognaraCard) => expiresAt != null && expiresAt <= now;
  return (
    <View style={styles.column}>
      {cards.map((card) => {
        // A launched card stays pressable after its expiry and in a read-only chat, because it has
        // a strategy to lead to. Any other card loses its press handler and is dimmed.
        const isLaunched = card.id in launched;
        const isOpen = isLaunched || !(isReadOnly || isExpired(card));
        return (
          <CognaraChatCard
            card={card}
            isLaunched={isLaunched}
            key={card.id}
            meta={metaOf(card)}
            onPress={isOpen ? () => onCardPress(card) : undefined}
            style={!isOpen && styles.spent}
          />
        );
      })}
      {!isReadOnly && cards.some(isExpired) && (
        <Text color="textHint">{t('cognara.chat.cardExpiredHint')}</Text>
      )}
    </View>
  );
}

type CognaraChatMessageProps = CardsProps & {
  message: CognaraMessage;
  sessionId: string | undefined;
};

/**
 * `memo` compares props by identity, so a new `launched` object or `onCardPress` function makes
 * each message render again.
 */
export const CognaraChatMessage = memo(function CognaraChatMessage({
  message,
  sessionId,
  ...cardsProps
}: CognaraChatMessageProps) {
  const styles = useStyles(sheet);
  const { content, rateable, role } = message;
  // A message may come without cards, and group cards are left out. If only group cards remain,
  // the whole card block is dropped.
  const cards = (message.cards ?? []).filter((card) => !cognaraCardIsGroup(card));
  // Text of nothing but spaces gets no copy button, though such a message can still be rated.
  const hasText = content.trim() !== '';
  // A rating is sent under a session's id, so there is none before the chat has one. The check
  // also narrows `sessionId` to a string for the rating component below.
  const isRateable = rateable && !cardsProps.isReadOnly && sessionId !== undefined;
  return (
    <View style={styles.column}>
      <CognaraChatBubble content={content} role={role} />
      {cards.length > 0 && <CognaraChatCards {...cardsProps} cards={cards} />}
      {role !== CognaraMessageRole.User && (hasText || isRateable) && (
        <View style={styles.actions}>
          {hasText && (
            <ButtonIcon
              accessibilityLabel={t('cognara.chat.actions.copy')}
              Button={ButtonPlainSecondary}
              hitSlop={8}
              Icon={Copy}
              onPress={() => clipboardWrite(content)}
              size="xs"
              testID="CognaraMessageCopy"
            />
          )}
          {isRateable && <CognaraChatMessageRating message={message} sessionId={sessionId} />}
        </View>
      )}
    </View>
  );
});

/**
 * The bottom right corner has its own smaller radius, which wins over `borderRadius` and points
 * the bubble to the user's side.
 */
const sheet = Styles.create(({ theme }) => ({
  column: { gap: SPACE.s },
  bubble: {
    alignSelf: 'flex-end',
    backgroundColor: theme.color.bgBlue,
    borderBottomRightRadius: RADIUS.xs,
    borderRadius: RADIUS.l,
    maxWidth: '85%',
    paddingHorizontal: SPACE.l,
    paddingVertical: 10,
  },
  spent: { opacity: 0.6 },
  actions: { flexDirection: 'row', gap: SPACE.l },
}));
