/*
 * Turns events around borrowed money into notices of the kind margin_call. One seed listens to the
 * ledger and tells of debts that trading has caused. The other listens to closed positions and to
 * loans to report forced sales, and on each beat of the markets it measures how near accounts and
 * credit lines are to one. What was already told is remembered in memory within each seed, so that
 * a lasting state doesn't repeat its notice.
 */
import { HistoryBorrowOrigin } from '#/features/borrow/core/historyBorrow';
import type { Account } from '../../engine/accounts';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { type Notice, Notices } from '../../engine/notices';
import type { Position } from '../../engine/trading/Collateral';
import { CreditLines, MARGIN_CALL_LTV } from '../borrow/creditLines';
import { type Loan, Loans } from '../borrow/Loans';
import { marketLink, marketTitle } from './tradeNotices';

/** Below this part of its level, a risk has passed, and the next rise is told again. */
const CALM = 0.9;

const MARGIN_CALL = { en: 'Margin call', uk: 'Маржин-кол', zh: '追加保证金通知' };

/**
 * A position in a spot market opens the margin mode; for the others, undefined lets marketLink
 * fall back to the market's kind.
 */
const positionLink = ({ market }: Position) =>
  marketLink(market, market.kind === 'spot' ? 'margin' : undefined);

/**
 * What a position costs beyond the money that is there is borrowed, without anybody asking for it.
 * Who trades on other currencies' collateral does so again and again: only a debt that has doubled is
 * news.
 */
export function debtNoticesSeed({ ledger, product, trading }: Exchange): void {
  const loans = product(Loans);
  // The debt at the last notice, held by loan object, so a new loan starts afresh and a dropped
  // one can be collected.
  const told = new WeakMap<Loan, Decimal>();
  const tell = (account: Account, ticker: string) => {
    const loan = loans.find(account, ticker);
    if (!loan) return;
    const sum = loans.debt(loan);
    // The first notice of a loan goes out at any sum, as the bound is then 0. After one at 100, a
    // debt of 150 stays silent, 200 is told, and the next is due at 400.
    if (sum.lt(told.get(loan)?.times(2) ?? 0)) return;
    told.set(loan, sum);
    const debt = `${sum.toFixed()} ${ticker}`;
    const rate = `${loans.dailyFee(account).times(100).toFixed()}%`;
    product(Notices).send(account, {
      kind: 'margin_call',
      title: { en: `You owe ${debt}`, uk: `Ви винні ${debt}`, zh: `您欠款 ${debt}` },
      text: {
        en: `Your trading cost more ${ticker} than your collateral balance had, so the rest was borrowed. It costs ${rate} a day until you repay it.`,
        uk: `Торгівля коштувала більше ${ticker}, ніж було на вашому заставному балансі, тож решту позичено. Це коштує ${rate} на день, доки ви не погасите борг.`,
        zh: `交易所需的 ${ticker} 超出了您的保证金余额，不足部分已自动借入。还清前每天收取 ${rate} 的费用。`,
      },
      route: `korvex://borrow/active/${ticker}`,
    });
  };
  ledger.changed.listen(({ account, change, record, ticker, wallet }) => {
    // Lets through just what a position borrowed in the margin wallet; money borrowed through
    // other kinds of records isn't told here.
    if (wallet !== 'margin' || record.kind !== 'position' || !change.borrowed.gt(0)) return;
    // All deals of an order first.
    trading.later(() => tell(account, ticker));
  });
}

/** Who is about to lose positions or collateral is told, and who has lost them. */
export function marginNoticesSeed({ markets, product, trading }: Exchange): void {
  const { collateral } = trading;
  const lines = product(CreditLines);
  const loans = product(Loans);
  const send = (account: Account, notice: Omit<Notice, 'kind'>) =>
    product(Notices).send(account, { kind: 'margin_call', ...notice });

  collateral.changed.listen(({ position, type }) => {
    // The latest change decides: a position that its owner closed has no forced one at its end.
    if (type !== 'close' || !position.changes.at(-1)?.isForced) return;
    const market = marketTitle(position.market);
    send(position.account, {
      channelId: 'liq0',
      title: {
        en: `${market} position liquidated`,
        uk: `Позицію ${market} ліквідовано`,
        zh: `${market} 仓位已强平`,
      },
      text: {
        en: 'Your collateral no longer covered it, so it was closed at the market price.',
        uk: 'Застави більше не вистачало, тож її закрито за ринковою ціною.',
        zh: '您的保证金已不足以支持该仓位，因此已按市价平仓。',
      },
      route: 'korvex://history?tab=collateral&subTab=collateralPositions',
    });
  });

  loans.changed.listen(({ account, states, ticker }) => {
    if (states.at(-1)?.origin !== HistoryBorrowOrigin.Liquidation) return;
    send(account, {
      channelId: 'liq0',
      title: {
        en: `Collateral sold for your ${ticker} loan`,
        uk: `Заставу за позикою ${ticker} продано`,
        zh: `${ticker} 借款的抵押资产已卖出`,
      },
      text: {
        en: 'It no longer covered what you owed, so it was used to repay the loan.',
        uk: 'Вона більше не покривала борг, тож пішла на погашення позики.',
        zh: '抵押资产已不足以覆盖欠款，因此已用于还款。',
      },
      route: 'korvex://history?tab=collateral&subTab=borrow',
    });
  });

  // Holds accounts and credit lines side by side, each by its object, so both kinds share the same
  // watch.
  const warned = new Set<unknown>();
  // Warns once on reaching the level and forgets it when the risk is under 0.9 of it. With a level
  // of 1, a risk that goes 1, 0.95, 1 warns once, but 1, 0.85, 1 warns twice. The gap between the
  // two bounds keeps a risk that wavers around its level from sending a notice on each beat.
  const watch = (what: unknown, risk: Decimal, level: number | string, warn: () => void) => {
    if (risk.lt(new Decimal(level).times(CALM))) warned.delete(what);
    if (risk.lt(level) || warned.has(what)) return;
    warned.add(what);
    warn();
  };

  const accountWatch = (account: Account) => {
    const { equity, maintenance, margin } = collateral.state(account);
    // At or under maintenance this warning no longer applies. The check also has to precede the
    // division by equity below.
    if (equity.lte(maintenance)) return;
    // Half the way from what opens a position or a loan to what closes it by force.
    const critical = maintenance.plus(margin).div(2);
    // The position that cost the most is where the notice leads; an account without positions is
    // led to a loan instead.
    const [position] = collateral.list(account).sort((a, b) => b.cost.cmp(a.cost));
    const [loan] = loans.of(account);
    // With maintenance 50 and margin 100, the critical equity is 75: at 75 the risk is 1 and the
    // warning goes out. It can come again after equity has been above about 83.3, where the risk
    // is under 0.9.
    watch(account, critical.div(equity), 1, () =>
      send(account, {
        title: MARGIN_CALL,
        text: {
          en: 'Your collateral is running low. Add some, or reduce your positions and loans before they are closed.',
          uk: 'Ваша застава вичерпується. Поповніть її або зменште позиції та позики, доки їх не закрито.',
          zh: '您的保证金即将不足。请追加保证金，或减少仓位和借款，以免被强平。',
        },
        route: position ? positionLink(position) : `korvex://borrow/active/${loan?.ticker}`,
      }),
    );
  };

  markets.beat.listen(() => {
    const holders = collateral.list().map(({ account }) => account);
    // The set matters because an account appears once for each position and again as a debtor, yet
    // should be looked at once a beat.
    for (const account of new Set([...holders, ...loans.debtors()])) accountWatch(account);
    for (const line of lines.running()) {
      watch(line, lines.ltv(line), MARGIN_CALL_LTV, () =>
        send(line.account, {
          title: MARGIN_CALL,
          text: {
            en: 'The collateral of your credit line is low. Add some to your trading balances.',
            uk: 'Застави за кредитною лінією замало. Поповніть свої торгові баланси.',
            zh: '您信用额度的抵押资产不足。请向交易余额追加资金。',
          },
          route: 'korvex://institutional-loan',
        }),
      );
    }
  });
}
