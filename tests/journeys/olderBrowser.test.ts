/*
 * Takes one older browser through a conversion, a chart and a step back, to show that the app's
 * main paths work there. It runs only where the environment names the browser's executable, and is
 * skipped elsewhere.
 */
import { phoneSignedIn, type Session, sessionStart } from './session';

/** Chromium 109, as `scripts/olderChromium.mjs` fetches it for `npm test`. */
const executablePath = process.env.OLDER_CHROMIUM_PATH;

/**
 * Stays undefined when the test is skipped, hence the optional call after it.
 */
let session: Session | undefined;
afterEach(() => session?.close());

(executablePath ? test : test.skip)(
  'a browser that gets no updates follows a link, converts, shows a chart and goes back',
  async () => {
    session = await sessionStart({ executablePath });
    const page = await phoneSignedIn(session, '/convert/USDT/BTC');
    await page.getByTestId('Convert/from/amount').fill('10');
    await page.getByTestId('Convert/submit').click();
    await page.getByTestId('Confirm').click();
    await page.getByTestId('Convert/SuccessModal/receive').waitFor();

    await page.goto('/market/chart/BTC_USDT');
    // The chart lives in an iframe, so its label is looked up inside that frame.
    const chart = page.getByTestId('TVChart').locator('iframe').contentFrame();
    await chart.locator('.last .label').waitFor();

    await page.goto('/');
    await page.getByTestId('HomeAccount').click();
    await page.getByTestId('AccountAppLockField').waitFor();
    await page.goBack();
    await page.getByTestId('AccountAppLockField').waitFor({ state: 'detached' });
  },
);
