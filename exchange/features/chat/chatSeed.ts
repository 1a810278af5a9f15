/*
 * Gives the demo account three conversations with a believable past. Scripts are lists of lines:
 * `say` turns one line into a message through `Chat`, and `talk` spreads a list over time, then
 * marks it as read by both sides. Sittings are written from the oldest to the newest, since
 * sequence numbers and the order of the conversation list follow the order of writing, not the
 * dates. The last two lines skip `talk` and so stay unread.
 */
import { randomUUID } from 'node:crypto';
import { DAY, HOUR, MINUTE } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import type { Seeding } from '../../engine/seeding';
import { Attachments } from './Attachments';
import { Chat } from './Chat';
import { ChatAccess, MANAGER } from './ChatAccess';
import type { Conversation, Party } from './Conversation';

/** The demo account's conversations. Their ids outlast a restart, and so do links to them. */
export const DEMO_CHATS = {
  /** 130 messages, the last two unread. */
  long: '0c4a7000-0000-4000-8000-000000000001',
  closed: '0c4a7000-0000-4000-8000-000000000002',
  untitled: '0c4a7000-0000-4000-8000-000000000003',
};

/** In a script, the manager's lines begin with ">". */
type Line = string | { filename: string; content: Buffer; caption: string };

/**
 * The order matters: a coin's position sets its share, its number of parts and the day it is
 * discussed.
 */
const COINS = 'BTC ETH SOL XRP TON ADA LINK DOT AVAX LTC TRX UNI'.split(' ');

/** A page with a few lines of plain text. */
function pdfMake(lines: string[]): Buffer {
  // The `'` operator moves down a line and shows the string before it. Parentheses in a line must
  // be balanced, or they would end the string wrongly.
  const text = `BT /F 14 Tf 24 TL 72 780 Td ${lines.map((line) => `(${line}) '`).join(' ')} ET`;
  // An object's number is its position here, counted from 1, and references such as `4 0 R` rely
  // on it.
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>',
    `<</Length ${text.length}>>\nstream\n${text}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
  ];
  let file = '%PDF-1.4\n';
  let table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n`;
  for (const [index, object] of objects.entries()) {
    // The offset is the file's length before the object is added, so this must come first. The
    // first object starts at 9, right after the header. Lengths count characters, which equal
    // bytes only while the text is ASCII.
    table += `${String(file.length).padStart(10, '0')} 00000 n \n`;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
  }
  // The table follows the last object directly, so the file's length is also where the table
  // starts.
  const trailer = `trailer\n<</Size ${objects.length + 1}/Root 1 0 R>>\nstartxref\n${file.length}`;
  return Buffer.from(`${file}${table}${trailer}\n%%EOF\n`);
}

/** Ten messages about one coin. */
function reviewOf(coin: string, index: number): Line[] {
  // BTC, at 0, gets 30%, 3 parts and 6 hours; UNI, at 11, gets 8%, 6 parts and 12 hours. The PDF
  // in the summary repeats this formula, so the two must change together.
  const share = 30 - 2 * index;
  const parts = 3 + (index % 4);
  const openings = [
    `Can we go through ${coin} now?`,
    `Next on my list is ${coin}.`,
    `What would you do about ${coin}?`,
  ];
  return [
    openings[index % openings.length]!,
    `>Of course. What share of the portfolio do you have in mind for ${coin}?`,
    `No more than ${share}%.`,
    'And I’d rather not move the price.',
    `>Then I’d split the ${coin} order into ${parts} parts and place them as limit orders.`,
    '>That way you pay the maker fee on all of it.',
    'How long would that take?',
    `>About ${parts * 2} hours on a normal day. The ${coin} book is deepest in the afternoon.`,
    `Good, put ${coin} in the plan.`,
    '>Done.',
  ];
}

const WELCOME: Line[] = [
  'Hello! I’d like to rebalance my portfolio this month.',
  '>Hello! I’m Elena, your personal manager. Let’s take it coin by coin.',
];

const SUMMARY: Line[] = [
  'That was the last one. Could you send me a summary?',
  {
    filename: 'Portfolio plan.pdf',
    content: pdfMake([
      'Portfolio plan',
      ...COINS.map((coin, at) => `${coin}: up to ${30 - 2 * at}%`),
    ]),
    caption: 'Here is everything we agreed on.',
  },
  'Thanks. Is it better to buy at once or over time?',
  '>Many clients spread it out. This explains the idea well: https://en.wikipedia.org/wiki/Dollar_cost_averaging',
  '>When you’re ready, you can add funds here: korvex://deposit',
  'Perfect, I’ll read it tonight.',
];

const UNREAD: Line[] = [
  '>Good news: your lower maker fee has been approved.',
  '>Shall we start with BTC tomorrow?',
];

export function chatSeed({ demo, product }: Exchange, seed: Seeding) {
  const chat = product(Chat);
  const customer: Party = { side: 'user', id: demo.main.externalId };
  product(ChatAccess).pilots.add(customer.id);

  const say = (id: string, line: Line): Conversation => {
    // Only a conversation's first line finds nothing, and is then created under the fixed id.
    const conversation = chat.find(customer, id) ?? null;
    const isManager = typeof line !== 'string' || line.startsWith('>');
    const by = isManager ? MANAGER : customer;
    const content =
      typeof line === 'string'
        ? { text: line.replace(/^>/, '') }
        : {
            attachmentId: product(Attachments).add(by, conversation, line.filename, line.content)
              .id,
            caption: line.caption,
          };
    const message = { clientMsgId: randomUUID(), ...content };
    const written = conversation
      ? chat.send(by, conversation, message)
      : chat.create(by, customer.id, message, id);
    return written.conversation;
  };

  /** One sitting, a line every minute or so. Both sides have read it afterwards. */
  const talk = (id: string, age: number, lines: Line[], title?: string) => {
    // Ages shrink as the lines go on: the tenth is 11.7 minutes younger than the first.
    const said = lines.map((line, at) => seed.ago(age - at * 1.3 * MINUTE, () => say(id, line)));
    const conversation = said[0]!;
    const end = age - lines.length * 1.3 * MINUTE;
    if (title) seed.ago(end, () => chat.entitle(MANAGER, conversation, title));
    // Taken after the title, which has a sequence number of its own, so the marks cover it too.
    const marks = { lastReadSeq: conversation.headSeq('staff') };
    chat.mark('user', conversation, marks);
    chat.mark('staff', conversation, marks);
    return conversation;
  };

  const limits = [
    'Could you raise my daily withdrawal limit? I have a large payment on Friday.',
    '>I’ve passed it to our risk team. It usually takes under an hour.',
    '>It’s approved, and the new limit applies from now on.',
    'That was quick, thank you!',
  ];
  const closed = talk(DEMO_CHATS.closed, 21 * DAY, limits, 'Withdrawal limit');
  seed.ago(21 * DAY - HOUR, () => chat.close(closed));

  talk(DEMO_CHATS.untitled, 9 * DAY, [
    'Are you available at weekends?',
    '>Yes. When I’m away, a colleague reads this chat and answers for me.',
  ]);

  talk(DEMO_CHATS.long, 6 * DAY + HOUR, WELCOME, 'Portfolio review');
  for (const [index, coin] of COINS.entries()) {
    // Three coins a day, an hour apart: BTC 6 days ago, SOL 2 hours later, XRP 5 days ago, UNI 2
    // hours after the 3-day mark. A review lasts about 12 minutes, so none overlap.
    const age = (6 - Math.floor(index / 3)) * DAY - (index % 3) * HOUR;
    talk(DEMO_CHATS.long, age, reviewOf(coin, index));
  }
  // Brings the count to 128: 2 of welcome, 120 about coins and 6 here. The unread two make 130.
  talk(DEMO_CHATS.long, DAY + 2 * HOUR, SUMMARY);
  for (const [at, line] of UNREAD.entries()) {
    seed.ago((40 - at) * MINUTE, () => say(DEMO_CHATS.long, line));
  }
}
