/*
 * Lists the user's chat sessions in a modal and resolves with the id of the one pressed, or with
 * undefined when the button for a new chat is pressed. The loaded pages are flattened into one
 * array, newest first, and a day heading goes in wherever the day differs from that of the row
 * above. A row without a title asks for its chat's messages only after its own mark has been
 * reached, so opening the modal doesn't load every thread. Further pages of sessions are asked for
 * by another mark at the end of the list.
 */
import SquarePen from 'lucide-react-native/icons/square-pen';
import { Fragment, useState } from 'react';
import { View } from 'react-native';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  BadgeSimple,
  BadgeSuccess,
  ButtonSimple,
  Modal,
  type ModalProps,
  Pressable,
  RADIUS,
  ReachMark,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateFormat } from '#/shared/time/dateFormat';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { CognaraMessageRole } from '../../core/api/cognaraEnums';
import { cognaraMessagesQuery } from '../../core/api/cognaraMessages';
import { type CognaraSession, cognaraSessionsQuery } from '../../core/api/cognaraSessions';
import { CognaraBones, CognaraNextPage, cognaraNextPageOf } from '../CognaraPanel';
import { useCognaraErrorState } from '../cognaraStates';

/**
 * Yields undefined for a session without an update time. The first row is compared with undefined
 * too, so an undated session at the very top gets no heading.
 */
const dayOf = ({ updatedAt }: CognaraSession) =>
  updatedAt == null ? undefined : dateFormat(new Date(updatedAt), { unit: TimeUnit.Day });

/** Of a chat without a title, the user's first words that are at hand, once it comes into sight. */
function SessionTitle({ session: { id, title } }: { session: CognaraSession }) {
  // Goes from false to true and never back, so the messages query stays enabled once the row has
  // been reached.
  const [isNear, setIsNear] = useState(false);
  const thread = useQueryInfinite(cognaraMessagesQuery({ sessionId: id }), { enabled: isNear });
  // Searches the first page only, from its end. For the hit to be the user's earliest words there,
  // the page has to run from newest to oldest. Until data arrives, or if the page holds no user
  // message, this is undefined and the title falls back to the text for a new chat.
  const asked = thread.data?.pages[0]?.data.findLast(
    ({ role }) => role === CognaraMessageRole.User,
  );
  return (
    <View style={{ flex: 1 }}>
      {!title && <ReachMark onReach={() => setIsNear(true)} share={0} />}
      <Text color="textHead" numberOfLines={1}>
        {title || asked?.content || t('cognara.chat.newChat')}
      </Text>
    </View>
  );
}

/** Resolves with the chat to open, or with nothing for a new one. */
export function CognaraChatHistoryModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<{ sessionId?: string }, string | undefined>) {
  const styles = useStyles(sheet);
  const list = useQueryInfinite(cognaraSessionsQuery());
  const errorState = useCognaraErrorState([list]);
  // `flatMap` makes a new array, so sorting in place leaves the query's own pages alone. A missing
  // time counts as 0 and sinks to the end: 30, null, 50 become 50, 30, null. Undefined means that
  // no page is there yet and brings the bones, while an empty array brings the text for an empty
  // history.
  const sessions = list.data?.pages
    .flatMap(({ data }) => data)
    .sort((a, b) => (b.updatedAt ?? 0) - (a.updatedAt ?? 0));
  // Also decides whether the mark at the list's end is drawn. That mark is keyed by the number of
  // sessions, so a page that adds rows mounts a fresh one, which can be reached anew.
  const onEndReached = cognaraNextPageOf(list);

  return (
    <Modal onClose={onReject} testID="CognaraChatHistoryModal">
      <Modal.Content>
        <Modal.Title>{t('cognara.history.title')}</Modal.Title>
        {errorState ?? (!sessions && <CognaraBones count={3} height={48} />)}
        {sessions?.length === 0 && <Modal.Text>{t('cognara.history.empty')}</Modal.Text>}
        {sessions?.map((session, index) => (
          <Fragment key={session.id}>
            {dayOf(session) !== (index > 0 ? dayOf(sessions[index - 1]!) : undefined) && (
              <Text color="textHint" style={styles.day} variant="body-s">
                {dayOf(session)}
              </Text>
            )}
            <Pressable
              accessibilityRole="button"
              onPress={() => onResolve(session.id)}
              style={[styles.session, session.id === payload.sessionId && styles.shown]}
              testID={`CognaraChatHistory/${session.id}`}
            >
              <SessionTitle session={session} />
              {session.launchedCardId && (
                <BadgeSimple Badge={BadgeSuccess} text={t('cognara.card.launched')} />
              )}
            </Pressable>
          </Fragment>
        ))}
        {onEndReached && <ReachMark key={sessions?.length} onReach={onEndReached} share={0.5} />}
        <CognaraNextPage list={list} />
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          IconLeft={SquarePen}
          onPress={() => onResolve(undefined)}
          testID="CognaraChatHistoryNewChat"
          text={t('cognara.chat.newChat')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * The negative margin cancels the row's padding, so a title lines up with the day headings while
 * the background of the open chat reaches SPACE.s further out on both sides.
 */
const sheet = Styles.create(({ theme }) => ({
  day: { paddingBottom: SPACE.xs, paddingTop: SPACE.m },
  session: {
    alignItems: 'center',
    borderRadius: RADIUS.m,
    flexDirection: 'row',
    gap: SPACE.s,
    marginHorizontal: -SPACE.s,
    minHeight: 48,
    paddingHorizontal: SPACE.s,
  },
  shown: { backgroundColor: theme.color.accentBlueA10 },
}));
