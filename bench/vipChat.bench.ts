// Flicking up through a chat of 2,000 messages while 20 a second arrive: how many frames come late.
import { randomUUID } from 'node:crypto';
import { chromium } from 'playwright-core';
import { exchangeStart } from '../exchange/exchangeStart';
import { Chat } from '../exchange/features/chat/Chat';
import { MANAGER } from '../exchange/features/chat/ChatAccess';
import { DEMO_CHATS } from '../exchange/features/chat/chatSeed';
import { FRAME, framesMeasure, lateShare } from './frames';
import { phoneOpen } from './phoneOpen';

const MESSAGES = 2000;
/**
 * In milliseconds: 1000 / 50 gives the 20 messages a second.
 */
const ARRIVAL_PAUSE = 50;
/**
 * Ends the loop if the start of the chat is never reached; the run then fails below instead of
 * scrolling forever.
 */
const FLICKS_MOST = 150;
/**
 * A positive distance scrolls up, towards older messages. 4,000 pixels at 4,000 a second take
 * about one second, the length of the measurement that runs beside each flick.
 */
const FLICK = {
  x: 195,
  y: 400,
  yDistance: 4000,
  speed: 4000,
  gestureSourceType: 'mouse',
} as const;

async function run() {
  const running = await exchangeStart({
    app: process.env.JOURNEY_APP,
    dist: '.cache/app',
    isTest: true,
    isDemoSignedIn: true,
  });
  // The exchange runs in this process, so messages are written straight into its chat, without
  // requests that would cost time of their own.
  const chat = running.exchange.product(Chat);
  const conversation = chat.get(MANAGER, DEMO_CHATS.untitled);
  let written = 0;
  const write = () => {
    written += 1;
    // The remainder makes texts of none to three sentences: message 4 has none, message 7 has
    // three. The list thus has to deal with rows of different heights.
    const text = `Message ${written}. ${'The book is deep today. '.repeat(written % 4)}`;
    chat.send(MANAGER, conversation, { clientMsgId: randomUUID(), text });
  };
  while (written < MESSAGES) write();
  // Marks the whole seeded history as read before the page opens; messages that arrive later are
  // not covered.
  chat.mark('user', conversation, { lastReadSeq: conversation.headSeq('user') });

  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const page = await phoneOpen(browser);
  await page.goto(running.url);
  await page.getByTestId('HomeSupport').click();
  await page.getByTestId('SupportVipChat').click();
  await page.getByText('Untitled chat').click();
  await page.getByTestId('SupportVipChatThread').waitFor();
  await page.waitForTimeout(2000);
  const resting = await framesMeasure(page, 2);

  const session = await page.context().newCDPSession(page);
  // Looks at the first message text in the document. The word occurs in none of the messages
  // written above, so finding it means that the scroll went past all of them. With no message
  // rendered the result is undefined, and the flicks go on.
  const isAtStart = () =>
    page.evaluate(() =>
      document
        .querySelector('[data-testid=SupportVipChatMessageText]')
        ?.textContent.includes('weekends'),
    );
  // Started only after the measurement at rest, which would otherwise include arrivals.
  const arrivals = setInterval(write, ARRIVAL_PAUSE);
  const scrolling: number[] = [];
  for (let flick = 0; flick < FLICKS_MOST && !(await isAtStart()); flick += 1) {
    // Both run at once, so that the frames are those drawn during the flick.
    const [frames] = await Promise.all([
      framesMeasure(page, 1),
      session.send('Input.synthesizeScrollGesture', FLICK),
    ]);
    scrolling.push(...frames);
  }
  // Must stop before the exchange closes: a running interval would go on writing and keep the
  // process alive.
  clearInterval(arrivals);
  const isReached = await isAtStart();
  await browser.close();
  await running.close();

  if (!isReached) throw new Error('The first message was never reached');
  const late = (frames: number[]) => `${lateShare(frames).toFixed(1)} %`;
  console.log(
    `frames ${scrolling.length}, over ${FRAME} ms ${late(scrolling)} (at rest ${late(resting)})`,
  );
  // `written` also counts the seeded messages, so 2,300 written means 300 arrived.
  console.log(
    `longest frame ${Math.max(...scrolling).toFixed(0)} ms, ${written - MESSAGES} arrived`,
  );
}

run().catch((error) => {
  console.error(error);
  process.exit(1);
});
