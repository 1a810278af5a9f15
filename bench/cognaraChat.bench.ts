// Scrolling up through a chat of 500 messages with cards, page by page: how many frames come late.
import { chromium } from 'playwright-core';
import { exchangeStart } from '../exchange/exchangeStart';
import { Chats } from '../exchange/features/cognara/Chats';
import { FRAME, framesMeasure, lateShare } from './frames';
import { phoneOpen } from './phoneOpen';

const MESSAGES = 500;
const FLICKS_MOST = 100;

async function run() {
  const app = process.env.JOURNEY_APP;
  const running = await exchangeStart({
    app,
    dist: '.cache/app',
    isTest: true,
    isDemoSignedIn: true,
  });
  const chats = running.exchange.product(Chats);
  const chat = chats.create(running.exchange.demo.main);
  // Looks at the messages instead of counting questions, so the chat holds at least 500 however
  // many one round adds.
  while (chat.messages.length < MESSAGES) chats.answer(chat, chats.ask(chat, 'BTC with 500 USDT'));

  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const page = await phoneOpen(browser);
  await page.goto(`${running.url}/cognara/chat/${chat.id}`);
  await page.getByTestId('CognaraChatThread').waitFor();
  await page.waitForTimeout(2000);
  const resting = await framesMeasure(page, 2);

  const session = await page.context().newCDPSession(page);
  // Counts the bubbles that are in the document, in view or not. The loop below needs older ones
  // to stay there: a list that removed rows out of view would never reach 500.
  const bubbles = () =>
    page.evaluate(() => document.querySelectorAll('[data-testid^="CognaraChatBubble/"]').length);
  const scrolling: number[] = [];
  // The count is taken anew before each flick, so no flick follows once all messages are there.
  for (let flick = 0; flick < FLICKS_MOST && (await bubbles()) < MESSAGES; flick += 1) {
    // A positive distance scrolls up, towards older messages, and takes one second like the
    // measurement beside it.
    const gesture = {
      x: 195,
      y: 400,
      yDistance: 4000,
      speed: 4000,
      gestureSourceType: 'mouse',
    } as const;
    const [frames] = await Promise.all([
      framesMeasure(page, 1),
      session.send('Input.synthesizeScrollGesture', gesture),
    ]);
    scrolling.push(...frames);
  }
  // Has to be read while the page is still open. The loop may also have ended at its limit of
  // flicks, and only this number tells the two ends apart.
  const reached = await bubbles();
  await browser.close();
  await running.close();

  if (reached < MESSAGES) throw new Error(`Only ${reached} messages were reached`);
  const late = (frames: number[]) => `${lateShare(frames).toFixed(1)} %`;
  console.log(
    `frames ${scrolling.length}, over ${FRAME} ms ${late(scrolling)} (at rest ${late(resting)})`,
  );
  console.log(`longest frame ${Math.max(...scrolling).toFixed(0)} ms`);
}

run().catch((error) => {
  console.error(error);
  process.exit(1);
});
