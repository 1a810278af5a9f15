import { randomUUID } from 'node:crypto';
import { SECOND } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { removersJoin } from '../../engine/signal';
import { Chat } from './Chat';
import { MANAGER } from './ChatAccess';
import type { Conversation } from './Conversation';

/** The first answer whose words occur in the customer's last message. */
const ANSWERS: [RegExp, string][] = [
  [/deposit|top.?up/i, 'You’ll find your deposit addresses here: korvex://deposit'],
  [/withdraw/i, 'Send me the currency and the amount, and I’ll follow the withdrawal myself.'],
  [/fee|rate|discount/i, 'Your fees follow your 30-day volume. I’ll check what we can offer you.'],
  [/stak/i, 'This is a good introduction to staking: https://ethereum.org/en/staking'],
  [/thank/i, 'You’re welcome. Write to me any time.'],
  [/^(hi|hello|hey|good \w+)\b/i, 'Hello! How can I help you today?'],
  [/^/, 'Thanks, I’m looking into it and will get back to you shortly.'],
];

/** Stands in for the staff: reads what a customer has written, types for a while, and answers. */
export class ScriptedManager {
  isOn = true;
  /** A further message makes the manager start over, so that several get one answer. */
  private readonly cancels = new Map<Conversation, () => void>();

  constructor(private readonly exchange: Exchange) {}

  attend(conversation: Conversation): void {
    if (!this.isOn) return;
    const { product, scheduler } = this.exchange;
    const chat = product(Chat);
    const read = () =>
      chat.mark('staff', conversation, { lastReadSeq: conversation.headSeq('staff') });
    const answer = () => {
      if (conversation.isClosed) return;
      const question = conversation.lastMessage()?.text ?? '';
      const [, text] = ANSWERS.find(([words]) => words.test(question))!;
      chat.send(MANAGER, conversation, { clientMsgId: randomUUID(), text });
    };
    this.cancels.get(conversation)?.();
    this.cancels.set(
      conversation,
      removersJoin([
        scheduler.after(1.5 * SECOND, read),
        scheduler.after(2.5 * SECOND, () => chat.typing('staff', conversation, true)),
        scheduler.after(5.5 * SECOND, answer),
      ]),
    );
  }
}

/** The manager comes on duty with the endpoints: the seed's messages have had their answers. */
export function chatManagerRoutes(_routes: unknown, { product }: Exchange) {
  product(Chat).asked.listen((conversation) => product(ScriptedManager).attend(conversation));
}
