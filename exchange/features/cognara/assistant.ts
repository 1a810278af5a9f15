// The assistant's script: the same question at the same prices gets the same answer.
import type { CognaraRisk } from '#/features/cognara/core/api/cognaraEnums';
import { HOUR } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { hasEarned, MIN_CAPITAL, type Offer, Offers, RISK_MAX_LEVERAGE } from './Offers';
import { planName } from './rules';
import { ASSET, DECIMALS, type Strategy } from './Strategy';
import { waitingView } from './strategyViews';

export type Answer = { content: string; offers: Offer[] };

const CARD_LIFETIME = HOUR;
/**
 * Limits both the coins read from a message and the cards in the answer.
 */
const CARDS_MOST = 3;
const DEFAULT_COINS = ['BTC', 'ETH'];
const DEFAULT_CAPITAL = '250';
const COIN_NAMES: Record<string, string> = {
  bitcoin: 'BTC',
  dogecoin: 'DOGE',
  ether: 'ETH',
  ethereum: 'ETH',
  ripple: 'XRP',
  solana: 'SOL',
};
/** Tickers that are also words count only in capitals. */
const WORDS = new Set(['near', 'link', 'etc', 'ton', 'dot']);
/**
 * What a wish for this risk asks for. The account's own level still caps it.
 */
const RISK_LEVERAGE: Record<CognaraRisk, number> = { low: 1, medium: 3, high: 10 };

function wishRead(text: string, offers: Offers) {
  // Every run of letters is a candidate, and ordinary words drop out below because they have no
  // futures market. “Near” with one capital is still taken as a word; “NEAR” is a coin.
  const tickers = (text.match(/[a-z]+/gi) ?? [])
    .filter((word) => !WORDS.has(word.toLowerCase()) || word === word.toUpperCase())
    .map((word) => COIN_NAMES[word.toLowerCase()] ?? word.toUpperCase());
  // Takes the first number that isn't a leverage or a percentage. In “2x on Solana with 1,200
  // USDT” the 2 is skipped because of the x, and 1,200 becomes '1200'. The lookahead also runs
  // over further digits, so “10x” can't be read as an amount of 1.
  const amount = /(?<![\w.])\d[\d,]{0,14}(\.\d+)?(?![\d,.]*\s?[x%])/i
    .exec(text)?.[0]
    .replaceAll(',', '');
  // Low is tested first, so a text that mentions both low and high risk is read as low.
  const isLow = /\b(low|safe|careful|conservative)/i.test(text);
  const risk = isLow ? 'low' : /\b(high|aggressive|risky)/i.test(text) ? 'high' : undefined;
  // Duplicates go after names are turned into tickers, so “Bitcoin BTC” is one coin.
  const coins = [...new Set(tickers)].filter((coin) => offers.plansOf(coin).length > 0);
  return { amount, coins: coins.slice(0, CARDS_MOST), risk } as const;
}

/**
 * Offers the rules that did best on the coins asked for. Card ids begin with `idStart`; links lead
 * to `site`, once there is one.
 */
export function answerWish(
  text: string,
  riskLevel: CognaraRisk,
  idStart: string,
  { clock, product }: Exchange,
  site?: string,
): Answer {
  const catalogue = product(Offers);
  const { amount, coins, risk } = wishRead(text, catalogue);
  if (coins.length === 0 && !amount && !risk) {
    return {
      content:
        'Which coin would you like to trade, and with how much? For example: “BTC with 500 USDT, low risk”.',
      offers: [],
    };
  }
  // An account at medium risk that asks for high gets min(10, 5) = 5; one at high risk that asks
  // for low gets min(1, 20) = 1.
  const leverage = Math.min(RISK_LEVERAGE[risk ?? riskLevel], RISK_MAX_LEVERAGE[riskLevel]);
  // Without an amount this is 250, and an amount below the minimum is raised to it: 20 becomes 50.
  const capital = Decimal.max(amount ?? DEFAULT_CAPITAL, MIN_CAPITAL)
    .toDecimalPlaces(DECIMALS)
    .toFixed();
  const asked = coins.length > 0 ? coins : DEFAULT_COINS;
  const terms = {
    expiresAt: clock.now() + CARD_LIFETIME,
    leverage,
    minCapital: MIN_CAPITAL,
    recommendedCapital: capital,
  };
  // Ids are numbered before the sort, so they follow the order of coins and rules, not the
  // ranking, and the cards that remain can have gaps in their numbers.
  const offers = asked
    .flatMap((coin) => catalogue.plansOf(coin))
    .map((plan, index) => catalogue.make(plan, { ...terms, id: `${idStart}-${index + 1}` }))
    .sort((a, b) => new Decimal(b.card.estimatedRoiPct!).cmp(a.card.estimatedRoiPct!))
    .slice(0, CARDS_MOST);
  // Coins read from the text have passed `plansOf`, so they have plans; the default coins need a
  // futures market for this to exist. Marking the card is harmless to the templates, as `make`
  // builds a new one on each call.
  const best = offers[0]!.card;
  // The one that lost least is no option to recommend.
  best.bestOption = hasEarned(best);
  // The link depends on high risk being asked for in the text; a high level on the account alone
  // doesn't add it.
  const sentences = [
    `Here are three strategies for ${asked.join(' and ')} with ${capital} ${ASSET} at ${leverage}x.`,
    best.bestOption
      ? `${best.name} did best over the last 30 days. Open a card to see its backtest.`
      : 'None of them would have earned money over the last 30 days, so you may want to wait or ask about another coin.',
    ...(risk === 'high' && site
      ? [`Leverage multiplies losses too: ${site}/help/articles/leverage`]
      : []),
  ];
  return { content: sentences.join(' '), offers };
}

/** Tells how a strategy stands. */
export function answerAbout(strategy: Strategy): Answer {
  const { capital, isDegraded, position, profit, realized, terms } = strategy;
  const money = (amount: Decimal) => `${amount.toFixed(DECIMALS)} ${ASSET}`;
  const sentences = [
    `${planName(terms.plan)} trades with ${money(capital)} at ${terms.leverage}x.`,
  ];
  // The amount shown has the entry fee taken off but not the fee of closing. For 0.01 BTC bought
  // at 100000 with a fee of 0.55, a price of 101000 gives 10 - 0.55 = 9.45.
  if (position) {
    const { direction, entry, stopLoss, takeProfit } = position;
    sentences.push(
      `It is ${direction === 1 ? 'long' : 'short'} from ${entry}, which stands at ${money(strategy.pnlAt(strategy.price()))}.`,
      `It takes profit at ${takeProfit} and stops the loss at ${stopLoss}.`,
    );
  } else if (isDegraded) sentences.push('It gets no signals at the moment, so it opens nothing.');
  else {
    const { line1, line2 } = waitingView(strategy, 'en');
    // `line1` gets its full stop here, while `line2` is added as it is and may be absent.
    sentences.push(`${line1}.`, ...(line2 ? [line2] : []));
  }
  sentences.push(
    `Its closed trades come to ${money(realized)}, and you can claim ${money(profit)}.`,
  );
  return { content: sentences.join(' '), offers: [] };
}
