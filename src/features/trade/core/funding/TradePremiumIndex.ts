/** The prices that a futures market is settled by, and its next funding. */
export type TradePremiumIndex = {
  markPrice: string;
  indexPrice: string;
  /** A ratio: "0.0001" is 0.01 %. */
  fundingRate: string;
  /** The next funding, in milliseconds since the epoch. */
  fundingTime: number;
};

/** As the trade socket sends it; the market by its name there. */
export type TradePremiumIndexRow = [
  market: string,
  markPrice: string,
  indexPrice: string,
  fundingRate: string,
  fundingTime: number,
];

export function tradePremiumIndexFromRow([
  _market,
  markPrice,
  indexPrice,
  fundingRate,
  fundingTime,
]: TradePremiumIndexRow): TradePremiumIndex {
  return { fundingRate, fundingTime: Number(fundingTime), indexPrice, markPrice };
}
