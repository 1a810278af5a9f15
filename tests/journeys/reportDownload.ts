import type { Download, Page } from 'playwright-core';
import { HistoryExports } from '../../exchange/features/history/exports';
import type { Session } from './session';

/** Orders a report of the list that is open, for one day such as "2026-01-31", and saves it. */
export async function reportDownload(session: Session, page: Page, day: string): Promise<Download> {
  await page.getByTestId('Report').click();
  const report = page.getByTestId('HistoryReportModal');
  await report.getByTestId('HistoryFilterDate').getByText('Choose').click();
  await page.getByTestId(`Day/${day}`).click();
  await page.getByTestId('DateRangeSelectModal/confirm').click();
  await report.getByTestId('HistoryReportGenerate').click();
  await report.waitFor({ state: 'detached' });

  // It is made within seconds, and waits here until the list was seen.
  const exports = session.exchange.exchange.product(HistoryExports);
  const isDone = jest.spyOn(exports, 'isDone').mockReturnValue(false);
  await page.getByTestId('HistoryTab/reports').click();
  const pending = page.getByTestId('HistoryReport/pending').first();
  await pending.waitFor();
  isDone.mockRestore();
  await session.control('clock', { advance: 3000 });
  await pending.waitFor({ state: 'detached' });
  const saved = page.waitForEvent('download');
  await page.getByTestId('HistoryReportDownload').first().click();
  return saved;
}
