import type { Download, Page } from 'playwright-core';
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

  await page.getByTestId('HistoryTab/reports').click();
  await page.getByTestId('HistoryReport/pending').waitFor();
  await session.control('clock', { advance: 3000 });
  await page.getByTestId('HistoryReport/pending').waitFor({ state: 'detached' });
  const saved = page.waitForEvent('download');
  await page.getByTestId('HistoryReportDownload').first().click();
  return saved;
}
