/*
 * Renders a development page with the newest deposits and withdrawals of one network, merged into
 * one list. An unknown network code ends in a 404 before anything is read.
 */
import type { Exchange } from '../engine/Exchange';
import { fail } from '../engine/fail';
import { textEscape } from '../pictures/drawing';
import { devPageSend } from '../server/devPageSend';
import type { Routes } from '../server/routes';

const SHOWN = 50;

/** Stands in for the block explorers: a chain's latest transactions, which anybody may read. */
export function explorerRoutes({ get }: Routes, { deposits, networks, withdrawals }: Exchange) {
  get('/dev/explorer/:code', ({ params, reply }) => {
    const { name } =
      networks.list.find(({ code }) => code === params.code) ?? fail(404, 'Unknown network');
    // Records without a transaction hash are left out. Sorting the merged list before cutting it
    // keeps the newest 50 overall, not 50 of each kind.
    const rows = [...deposits.list(), ...withdrawals.list()]
      .filter(({ network, transactionHash }) => transactionHash && network?.code === params.code)
      .sort((a, b) => b.createdAt - a.createdAt)
      .slice(0, SHOWN)
      .map(
        ({ amount, ticker, transactionHash }) =>
          `<article><h2>${amount} ${ticker}</h2><p class="quiet" style="word-break: break-all">${textEscape(transactionHash ?? '')}</p></article>`,
      );
    return devPageSend(reply, `${name} explorer`, rows.join('\n') || '<p>No transactions yet.</p>');
  });
}
