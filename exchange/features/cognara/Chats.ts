/*
 * Keeps the customers' conversations with the assistant and ties them to strategies. A question
 * goes in through ask and the message it returns is passed to answer, which writes the reply; both
 * store through add, which numbers the message and keeps the offers behind its cards. Launching
 * one of these cards makes a strategy out of the offer and closes the chat, while an existing
 * strategy gets a chat of its own through about. Everything is held in memory.
 */
import type { CognaraMessageRole } from '#/features/cognara/core/api/cognaraEnums';
import type { CognaraMessage } from '#/features/cognara/core/api/cognaraMessages';
import type { CognaraSession } from '#/features/cognara/core/api/cognaraSessions';
import type { Account } from '../../engine/accounts';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { idNumber } from '../../engine/idNumber';
import { Records } from '../../engine/records';
import { type Answer, answerAbout, answerWish } from './assistant';
import type { Offer } from './Offers';
import { planName } from './rules';
import { Strategies } from './Strategies';
import type { Strategy } from './Strategy';

const MESSAGE_MOST = 2000;
const REVIEW_MOST = 500;
const TITLE_MOST = 60;

type Chat = {
  id: number;
  account: Account;
  createdAt: number;
  updatedAt: number;
  title: string | null;
  /** The one that it is about, or that was launched from it. */
  strategy: Strategy | null;
  /**
   * Set by launch alone. It tells a chat that led to a strategy from a strategy's own chat, as
   * strategy is filled in both.
   */
  launchedCardId: string | null;
  /** The newest last. */
  messages: CognaraMessage[];
  /**
   * What stands behind the cards in the messages. The messages show the cards, while a launch
   * needs the whole offer.
   */
  offers: Offer[];
};

/** A launch ends the chat that offered the card; a strategy's own chat ends with the strategy. */
const isClosed = ({ launchedCardId, strategy }: Chat) =>
  launchedCardId !== null || strategy?.isLive === false;

export function chatView(chat: Chat): CognaraSession {
  const { id, launchedCardId, strategy, title, updatedAt } = chat;
  return {
    id: idNumber(id),
    isClosed: isClosed(chat),
    launchedCardId,
    strategyId: strategy?.id ?? null,
    title,
    updatedAt,
  };
}

/** Everybody's conversations with the assistant. */
export class Chats {
  readonly records = new Records<Chat>();
  private lastChatId = 0;
  private lastMessageId = 0;

  constructor(private readonly exchange: Exchange) {}

  /** The latest chat that isn't a strategy's own, while it is open. */
  current(account: Account): Chat {
    // A chat that ended in a launch is still found here. Otherwise an older open chat would come
    // back as the current one after a launch; this way the customer gets a 404 and starts afresh.
    const chat = this.records
      .of(account)
      .find(({ launchedCardId, strategy }) => !strategy || launchedCardId);
    return chat && !isClosed(chat) ? chat : fail(404, 'No current chat', { code: 'not_found' });
  }

  create(account: Account, strategy: Strategy | null = null): Chat {
    const createdAt = this.exchange.clock.now();
    // Stays null for a chat without a strategy, until the first question gives it a title.
    const title = strategy && planName(strategy.terms.plan);
    this.lastChatId += 1;
    return this.records.add({
      account,
      createdAt,
      id: this.lastChatId,
      launchedCardId: null,
      messages: [],
      offers: [],
      strategy,
      title,
      updatedAt: createdAt,
    });
  }

  about(strategy: Strategy): Chat {
    const { account, isLive, sessionId } = strategy;
    if (!isLive) fail(409, 'A stopped strategy has no chat', { code: 'strategy_chat_unavailable' });
    // The id is remembered on the strategy, so a second call finds the same chat instead of making
    // another.
    const chat = this.records.find(account, sessionId) ?? this.create(account, strategy);
    strategy.sessionId = chat.id;
    return chat;
  }

  ask(chat: Chat, text: unknown): CognaraMessage {
    if (isClosed(chat)) fail(409, 'This chat is closed');
    // Anything but a string counts as an empty message. The length is measured after trimming.
    const content = typeof text === 'string' ? text.trim() : '';
    if (!content) failField('content', 'Write a message');
    if (content.length > MESSAGE_MOST)
      failField('content', `Keep it to ${MESSAGE_MOST} characters`);
    // Just the first question names the chat, cut to 60 characters; a strategy's chat already has
    // the name of its plan.
    chat.title ??= content.slice(0, TITLE_MOST);
    return this.add(chat, 'user', { content, offers: [] });
  }

  /**
   * A chat with a strategy is answered from that strategy, whatever the question says. Otherwise
   * the wish is read together with the customer's risk profile, and the card id is built from the
   * question's id: question 17 gives card-17, so cards from different questions don't clash.
   */
  answer(chat: Chat, question: CognaraMessage, site?: string): CognaraMessage {
    const { risk } = this.exchange.product(Strategies).profile(chat.account);
    const answer = chat.strategy
      ? answerAbout(chat.strategy)
      : answerWish(question.content, risk, `card-${question.id}`, this.exchange, site);
    return this.add(chat, 'assistant', answer);
  }

  /**
   * Replies of the assistant can be rated, the customer's own messages can't. The ids are compared
   * as strings because the parameter is one.
   */
  rate(chat: Chat, id: string, { comment, rating }: Record<string, unknown>): CognaraMessage {
    const message =
      chat.messages.find((each) => String(each.id) === id && each.rateable) ??
      fail(404, 'Not found');
    if (rating !== null && rating !== 'up' && rating !== 'down')
      failField('rating', 'Choose up or down');
    const review = typeof comment === 'string' ? comment.trim() : '';
    if (review.length > REVIEW_MOST) failField('comment', `Keep it to ${REVIEW_MOST} characters`);
    // Changes the stored message itself. A null rating takes the rating back and drops the comment
    // with it; an empty comment is stored as null.
    return Object.assign(message, { comment: (rating && review) || null, rating });
  }

  /** A card that can still be launched. */
  offer(chat: Chat, cardId: unknown): Offer {
    const offer =
      chat.offers.find(({ card }) => card.id === cardId) ??
      fail(404, 'Not found', { code: 'not_found' });
    // A card is already expired at the very moment of expiresAt.
    if (offer.card.expiresAt! <= this.exchange.clock.now())
      fail(422, 'This strategy has expired. Ask for a fresh one.', { code: 'card_expired' });
    return offer;
  }

  /**
   * The strategyId in the body is the id of a card. The chat changes after activate has succeeded,
   * so a refused launch leaves it open for another try.
   */
  launch(chat: Chat, launch: Record<string, unknown>): Strategy {
    if (isClosed(chat)) fail(409, 'A strategy has already been launched from this chat');
    const offer = this.offer(chat, launch.strategyId);
    chat.strategy = this.exchange.product(Strategies).activate(chat.account, offer, launch);
    chat.launchedCardId = offer.card.id;
    return chat.strategy;
  }

  /**
   * The one place where messages are stored, so the ids rise across all chats and updatedAt moves
   * with every message.
   */
  add(chat: Chat, role: CognaraMessageRole, { content, offers }: Answer): CognaraMessage {
    this.lastMessageId += 1;
    const cards = offers.map(({ card }) => card);
    const message = {
      cards,
      comment: null,
      content,
      id: idNumber(this.lastMessageId),
      rateable: role === 'assistant',
      rating: null,
      role,
    };
    chat.messages.push(message);
    chat.offers.push(...offers);
    chat.updatedAt = this.exchange.clock.now();
    return message;
  }
}
