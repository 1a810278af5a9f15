/*
 * Turns the terms of one loan into a PDF held in memory, either for a loan already taken or as a
 * preview. The presence of `transferId` decides which: it sets the title and adds the number.
 * Date, parties, amount and daily fee follow, and then the numbered clauses, which are the same
 * for each loan.
 */
import { buffer } from 'node:stream/consumers';
import type { Account } from '../../engine/accounts';
import type { Decimal } from '../../engine/decimal';
import { DEBT_MAINTENANCE } from '../../engine/trading/Collateral';

type Agreement = {
  account: Account;
  amount: Decimal;
  ticker: string;
  /** A day. */
  fee: Decimal;
  at: number;
  /** Absent while the loan hasn't been taken. */
  transferId?: string;
};

/**
 * The fraction 0.000274 becomes 0.0274%.
 */
const percent = (fraction: Decimal) => `${fraction.times(100)}%`;

const CLAUSES = [
  'The loan has no end date. The borrower may repay it at any time, in part or in full.',
  'The fee accrues every full minute on the amount borrowed. A payment covers the accrued fee first.',
  `The borrower's collateral balance secures the loan. When it exceeds the debt by no more than ${percent(DEBT_MAINTENANCE)} of it, the lender sells collateral to repay the loan.`,
];

/** The terms of one loan as a PDF. */
export async function agreementMake(agreement: Agreement): Promise<Buffer> {
  const { account, amount, at, fee, ticker, transferId } = agreement;
  const { default: Document } = await import('pdfkit');
  const title = transferId ? 'Loan agreement' : 'Loan agreement (preview)';
  const pdf = new Document({ size: 'A4', margin: 64, info: { Title: title } });
  pdf.font('Helvetica-Bold').fontSize(20).text(title).moveDown().fontSize(11);
  const facts = {
    Number: transferId,
    Date: `${new Date(at).toISOString().slice(0, 16).replace('T', ' ')} UTC`,
    Lender: 'Korvex',
    Borrower: account.email,
    Amount: `${amount} ${ticker}`,
    'Daily fee': percent(fee),
  };
  for (const [name, value] of Object.entries(facts)) {
    // A preview has no `transferId`, so its Number row is left out here instead of being printed
    // empty.
    if (!value) continue;
    pdf.font('Helvetica-Bold').text(`${name}: `, { continued: true });
    pdf.font('Helvetica').text(value).moveDown(0.4);
  }
  for (const [index, clause] of CLAUSES.entries()) pdf.moveDown().text(`${index + 1}. ${clause}`);
  // `end` finishes the document; without it the stream would stay open and `buffer` would never
  // resolve.
  pdf.end();
  return buffer(pdf);
}
