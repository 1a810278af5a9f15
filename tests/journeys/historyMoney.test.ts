/*
 * Follows deposits and transfers through the history: from being checked to completed, into an
 * Excel report, and back to the sender when a deposit wasn't credited. Deposits are made and their
 * status set through the session's controls, while the page shows the result and the ledger
 * confirms the balances. The tests share a session and its clock, so time moved forward in one
 * stays so for the next.
 */
import Excel from 'exceljs';
import { reportDownload } from './reportDownload';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

test('a deposit turns successful, is moved on, and is found in the history and in its report', async () => {
  const page = await phoneSignedIn(session, '/history/main/investments');
  const { exchange } = session.exchange;
  const available = (wallet: 'main' | 'spot') =>
    exchange.ledger.holding(exchange.demo.main, wallet, 'USDT').available.toFixed();

  const arrival = { ticker: 'USDT', amount: '250', hold: 'aml_wait' } as const;
  const { id } = await session.control('deposit', arrival);
  const today = new Date().toISOString().slice(0, 10);
  // The exchange's clock has to move before the deposit shows up as being checked.
  await session.control('clock', { advance: 10_000 });
  await page.getByTestId('HistorySubTab/deposit').click();
  const deposit = page.getByTestId(`HistoryMovement/${id}`);
  await deposit.getByText('Being checked').waitFor();
  // The page stays open while the status changes, so "Completed" has to arrive by itself.
  await session.control('deposit-status', { id, status: 'success' });
  await deposit.getByText('Completed').waitFor();

  await page.getByTestId('HistorySubTab/transfer').click();
  const transfers = page.getByTestId('HistoryList/transfer');
  await transfers.getByText('Main to bots').first().waitFor();
  // The second transfer takes 40 from what the first brought to spot. Spot thus ends 60 higher,
  // from 2150.4 to 2210.4, and main 100 lower, from 5070.55 to 4970.55.
  for (const [from, to, amount] of [
    ['main', 'spot', '100'],
    ['spot', 'margin', '40'],
  ]) {
    const data = { amount, from, ticker: 'USDT', to };
    expect((await page.request.post('/v2/balances/transfer', { data })).status()).toBe(200);
  }
  expect([available('main'), available('spot')]).toEqual(['4970.55', '2210.4']);
  // Coming back to a list asks for it anew.
  await page.getByTestId('HistorySubTab/deposit').click();
  await page.getByTestId('HistorySubTab/transfer').click();
  for (const transfer of exchange.transfers.of(exchange.demo.main).slice(0, 2)) {
    const row = transfers.getByTestId(`HistoryTransfer/${transfer.id}`);
    await row.getByText(`${transfer.amount} USDT`).waitFor();
  }

  await page.getByTestId('HistorySubTab/deposit').click();
  const saved = await reportDownload(session, page, today);
  const book = new Excel.Workbook();
  await book.xlsx.readFile(await saved.path());
  // A row matches if these cells are in it at any position. The amount is compared as the text
  // "250", so a numeric cell would fail.
  const rows = book.worksheets[0]!.getSheetValues();
  expect(rows).toContainEqual(expect.arrayContaining(['Completed', 'USDT', '250', id]));
});

test('an uncredited deposit is asked back with both codes, once', async () => {
  const email = 'totp@korvex.test';
  // The deposit comes without a memo, which leaves it uncredited and open to a refund.
  await session.control('deposit', { email, ticker: 'XRP', amount: '50', memo: null });
  await session.control('clock', { advance: 10_000 });
  const page = await phoneSignedIn(session, '/history/main/investments', email);
  await page.getByTestId('HistorySubTab/deposit').click();
  await page
    .getByTestId(/^HistoryMovement\//)
    .first()
    .click();
  await page.getByTestId('DepositRefund').click();

  await page.getByTestId('DepositRefund/address').fill('rEb8TK3gBgk5auZkwc6sHnwrGVJH8DuaLh');
  // Sending with only the address filled in must point at the memo, and the form must keep the
  // address for the second try.
  await page.getByTestId('Submit').click();
  await page.getByTestId('DepositRefund/memo/error').getByText('Fill in this field').waitFor();
  await page.getByTestId('DepositRefund/memo').fill('77');
  await page.getByTestId('Submit').click();
  // Listening starts before the press. The mailbox is read only after this answer, since the code
  // is asked for by that request.
  const mailed = page.waitForResponse('**/v2/verification');
  await page.getByTestId('HistoryDepositRefundReviewModal').getByTestId('Confirm').click();
  await mailed;
  const codes = page.getByTestId('EmailTotpModal');
  const mail = await session.control('mail', { email });
  const totp = await session.control('totp', { email });
  // The first field takes the code from the mail, the second the one from the authenticator.
  await codes.locator('input').nth(0).fill(String(mail?.code));
  await codes.locator('input').nth(1).fill(String(totp.code));
  await codes.getByTestId('Submit').click();

  await page.getByTestId('HistoryDepositDetails').getByText('In process').waitFor();
  // With the refund in process the button is gone, so it can't be asked for twice.
  expect(await page.getByTestId('DepositRefund').count()).toBe(0);
});

test('an id without room for all of it shows more once the phone is turned', async () => {
  const page = await phoneSignedIn(session, '/history/main/investments');
  await page.getByTestId('HistorySubTab/deposit').click();
  await page
    .getByTestId(/^HistoryMovement\//)
    .first()
    .click();
  const id = page.getByTestId('HistoryDepositDetails').getByTestId('Copy').last();
  const before = (await id.boundingBox())!.width;
  // The function below runs inside the page, where a locator can't be used, so it gets a handle to
  // the element itself.
  const button = await id.elementHandle();
  await page.setViewportSize({ width: 844, height: 390 });
  // The layout may take a moment to follow the new size, so the width is polled until it exceeds
  // the earlier one.
  await page.waitForFunction((it) => it.button!.getBoundingClientRect().width > it.before, {
    before,
    button,
  });
});
