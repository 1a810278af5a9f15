/** The order in which the trade screen's prompts come when several are due. */
export enum TradeModalPriority {
  FuturesDisclaimer = 0,
  Disabled = 1,
  Delist = 2,
  Onboarding = 3,
  ChartOrder = 4,
}
