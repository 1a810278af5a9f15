/*
 * Serves the chats, the search, the people nearby and the transfers of quick send, and fills the
 * demo accounts with examples. The routes do little themselves: they find the chat or transfer
 * under the calling account and hand it to `Contacts`, `Nearby` or `QuickSends`, which hold the
 * state. A transfer is created, then confirmed with a second factor, then completed or cancelled.
 * The seed takes the same steps directly on `QuickSends`, without codes, and the control sets the
 * day's volume for tests.
 */
import type { Whose } from '../../controlClient';
import { DAY, HOUR } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import type { Seeding } from '../../engine/seeding';
import { ConfirmedActions } from '../../server/confirmedActions';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import { twoFaConfirm } from '../../server/twoFaConfirm';
import { NicknameChanges } from '../account/profile';
import { type Chat, Contacts, colorOf } from './Contacts';
import { Nearby } from './Nearby';
import { DAY_LIMIT, QuickSends } from './QuickSends';

/**
 * Used both for the check registered with `ConfirmedActions` and for the purpose given to
 * `twoFaConfirm`. The two must agree, or a code would be issued for one type and looked for under
 * another.
 */
const EMAIL_CODE_TYPE = 'quick_send_withdraw';
const PATH = '/v2/quick-send';

/**
 * Just the part of a call that a lookup needs, so that the check for codes, which has no whole
 * call, can use `ownOf` too.
 */
type CallWithId = Pick<Call, 'account'> & { params: { id: string } };

export function quickSendChatRoutes({ get, patch, post }: Routes, { product }: Exchange) {
  const contacts = product(Contacts);
  const sends = product(QuickSends);
  const nearby = product(Nearby);
  const recordsOf = (chats: Chat[]) => chats.map((chat) => contacts.record(chat));
  // Looks the chat up under the caller's account, so an id works for the one whose chat it is.
  const chatOf = ({ account, params }: CallWithId) => contacts.chats.get(account, params.id);

  // Pinned chats are left out here and come from their own route, so the app needs both lists to
  // show everything.
  get(`${PATH}/chats`, (call) => pageMake(call, recordsOf(contacts.unpinned(call.account))));

  get(`${PATH}/chats/pinned`, ({ account }) => ({ data: recordsOf(contacts.pinned(account)) }));

  post(`${PATH}/chats`, ({ account, body }) => {
    const other = contacts.userGet(account, body.userId);
    return { data: contacts.record(contacts.open(account, other, body.color)) };
  });

  get(`${PATH}/chats/:id`, (call) => ({ data: contacts.record(chatOf(call)) }));

  // The page is cut first, and then just its transfers are turned into records, as seen from the
  // caller's side.
  get(`${PATH}/chats/:id/history`, (call) => {
    const { account, other } = chatOf(call);
    const page = pageMake(call, sends.history(account, other));
    return { ...page, data: page.data.map((each) => sends.record(account, each)) };
  });

  post(`${PATH}/chats/:id/block`, (call) => {
    // Changes the stored chat itself. The mark is on the caller's side, yet it also stops
    // transfers that the other person tries to send to the caller.
    chatOf(call).isBlocked = true;
  });

  post(`${PATH}/chats/:id/unblock`, (call) => {
    chatOf(call).isBlocked = false;
  });

  patch(`${PATH}/chats/:id/chat-name`, (call) => contacts.rename(chatOf(call), call.body.chatName));

  patch(`${PATH}/chats/:id/pin`, (call) => contacts.pin(chatOf(call)));

  // Clearing the rank is enough. Pinning goes through `contacts.pin` instead, because it can be
  // refused when five are pinned.
  patch(`${PATH}/chats/:id/unpin`, (call) => {
    chatOf(call).pinRank = null;
  });

  /** Strangers are found by their whole nickname only, so that nobody can list the customers. */
  get(`${PATH}/search`, ({ account, query }) => {
    const wanted = (query.search ?? '').trim().toLowerCase();
    const found = contacts.userFind(account, wanted);
    const known = found && contacts.between(account, found);
    // One's own chats match on any part of the chosen name or the nickname, unlike strangers. An
    // empty search is part of any name, so it brings back the chats that have one.
    const chats = contacts.chats
      .of(account)
      .filter(({ chatName, other }) =>
        [chatName, other.nickname].some((name) => name?.toLowerCase().includes(wanted)),
      );
    // Someone whose chat the caller has blocked isn't offered as a user, though the chat itself
    // can still be among `chats`. The colour of an existing chat wins over the one derived from
    // the account.
    const user =
      found && !known?.isBlocked
        ? { id: found.externalId, nickname: found.nickname, color: known?.color ?? colorOf(found) }
        : null;
    return { data: { user, chats: recordsOf(chats) } };
  });

  // The position is stored before the others are told and the surroundings are read, because both
  // depend on it. The GET below also stores it but announces nothing.
  post(`${PATH}/location`, ({ account, body }) => {
    nearby.hear(account, body);
    nearby.announce(account);
    return { data: nearby.around(account) };
  });

  get(`${PATH}/location`, ({ account, query }) => {
    nearby.hear(account, query);
    return { data: nearby.around(account) };
  });
}

export function quickSendTransferRoutes({ get, post }: Routes, exchange: Exchange) {
  const sends = exchange.product(QuickSends);
  // Finds transfers for their sender: the receiver gets a 404 and so can't confirm, complete or
  // cancel. Reading a transfer goes through `visibleGet` instead.
  const ownOf = ({ account, params }: CallWithId) => sends.records.get(account, params.id);

  // With 12.341 sent, `reached` is 12.35, so the app works out 9987.65 as left, a little under the
  // true 9987.659. Rounded down, it would promise 9987.66, which is too much.
  get(`${PATH}/settings`, ({ account }) => ({
    // Rounded up: what the app tells to be left can be sent.
    data: {
      limit: DAY_LIMIT,
      reached: sends.volume(account).toDecimalPlaces(2, Decimal.ROUND_UP).toFixed(),
    },
  }));

  post(`${PATH}/transactions`, ({ account, body }) => {
    const receiver = exchange.product(Contacts).userGet(account, body.userId);
    return { data: sends.record(account, sends.create(account, receiver, body)) };
  });

  get(`${PATH}/transactions/:id`, ({ account, params }) => ({
    data: sends.record(account, sends.visibleGet(account, params.id)),
  }));

  // Ties codes of this type to the state of the transfer: the check finds it as the sender's own
  // and asks whether it can still be confirmed.
  exchange
    .product(ConfirmedActions)
    .checkWith(EMAIL_CODE_TYPE, (account, id) =>
      sends.confirmableCheck(ownOf({ account, params: { id } })),
    );

  post(`${PATH}/transactions/:id/confirm`, async (call) => {
    const transfer = ownOf(call);
    // The id makes a code good for this transfer alone.
    const purpose = { type: EMAIL_CODE_TYPE, typeId: transfer.id };
    // Must come before `confirm`, which freezes the money: a wrong code ends the call here and
    // leaves the transfer as it was.
    await twoFaConfirm(call, exchange, 'factorAndEmailOrEmail', purpose);
    sends.confirm(transfer);
  });

  post(`${PATH}/transactions/:id/complete`, (call) => sends.complete(ownOf(call)));

  post(`${PATH}/transactions/:id/cancel`, (call) => sends.cancel(ownOf(call)));
}

/**
 * The position decides the age of the chat: the first was opened 3 days ago, the second 8, the
 * last 3 + 5 * 21 = 108. The seed looks some of them up by exact spelling, so a nickname changed
 * here must be changed there too.
 */
const FRIENDS = (
  'Liam_K sofia_r noah88 Olena_V mateo_cruz Ingrid_S yusuf_a Hana_M piotr_w Chloe_B diego_l ' +
  'Amara_O lukas_b Mei_Lin oskar_n Priya_S tomas_j Elif_D jonas_h Nadia_F coin_deals kai_new'
).split(' ');

/**
 * `null` is a transfer without a message. The list is gone through in a circle: number 45 takes
 * index 45 % 7 = 3.
 */
const MESSAGES = [
  'Lunch',
  null,
  'Cinema tickets',
  'Thanks for the ride',
  null,
  'Groceries',
  'Rent',
];
const SEEDED_TRANSFERS = 45;

export function quickSendSeed({ clock, demo, product }: Exchange, seed: Seeding) {
  const contacts = product(Contacts);
  const sends = product(QuickSends);

  const chats = FRIENDS.map((nickname, index) => {
    const friend = seed.account(nickname.toLowerCase(), {}, { nickname });
    return seed.ago((3 + 5 * index) * DAY, () => contacts.open(demo.main, friend));
  });
  // The `!` hides a miss: a nickname that isn't in `FRIENDS` gives `undefined`, and the seed fails
  // where the chat is used.
  const chatWith = (nickname: string) => chats[FRIENDS.indexOf(nickname)]!;
  // Set by hand after opening, so that this chat counts as quiet for 200 days.
  contacts.open(demo.main, seed.account('totp')).activeAt = clock.now() - 200 * DAY;
  contacts.pin(chatWith('Liam_K'));
  contacts.rename(chatWith('Olena_V'), 'Mum');
  chatWith('coin_deals').isBlocked = true;
  product(NicknameChanges).lastAt.set(chatWith('kai_new').other, clock.now() - 3 * DAY);
  product(Nearby).bystanders.set(chatWith('sofia_r').other, 4).set(chatWith('noah88').other, 12);

  // Counts down so that the oldest transfer is made first: number 45 lies 180 days and 45 hours
  // back, number 1 lies 4 days and 1 hour back.
  for (let left = SEEDED_TRANSFERS; left > 0; left -= 1) {
    // Every third transfer comes from the family account, the others go to it, so the history
    // shows both directions.
    const [from, to] = left % 3 === 0 ? [demo.family, demo.main] : [demo.main, demo.family];
    // Varied but the same on each run: for 45, 1665 % 60 = 45, half of it is 22.5, and 18 more
    // make 40.5. For 1 it is 18.5 + 5 = 23.5.
    const amount = String(((left * 37) % 60) / 2 + (left % 3 === 0 ? 18 : 5));
    const body = { amount, currency: 'USDT', message: MESSAGES[left % MESSAGES.length] };
    // All three steps run inside the same callback, so no seeded transfer is left pending.
    seed.ago(left * (4 * DAY + HOUR), () => {
      const transfer = sends.create(from, to, body);
      sends.confirm(transfer);
      sends.complete(transfer);
    });
  }
  // The second pinned chat, which leaves three of the five places free.
  contacts.pin(contacts.open(demo.main, demo.family));
}

export function quickSendControls({ product }: Exchange) {
  return {
    /** Sets what the account has sent today, in USDT. */
    'quick-send-volume': ({ volume }: { volume: string }, { account }: Whose) =>
      product(QuickSends).volumeSet(account, volume),
  };
}

/**
 * Adds the control's name and body to the types of the control client, so a test that misspells
 * either doesn't compile.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof quickSendControls> {}
}
