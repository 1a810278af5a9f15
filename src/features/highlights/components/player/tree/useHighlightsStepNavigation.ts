/*
 * Maps each step to the screen where it is taken and returns a function that leaves the story and
 * goes there. Steps within the tabs pop back to them with a screen chosen, while others open a
 * screen of their own.
 */
import { TradeTab } from '#/features/markets/core/market/TradeTab';
import {
  useAutoInvestNavigation,
  useLendingNavigation,
} from '#/features/products/productNavigation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { HighlightsStep } from '../../../core/api/highlightsEnums';

/** Gives the way out of the story to where a step is taken. */
export function useHighlightsStepNavigation(): (step: HighlightsStep) => void {
  const navigation = useNavigation();
  const autoInvestOpen = useAutoInvestNavigation();
  const lendingOpen = useLendingNavigation();
  // Returns a function, so that the table below holds openers and nothing navigates while
  // rendering.
  const tradeOpen = (mode: TradeTab) => () =>
    navigation.popTo('Tabs', { screen: 'Trade', params: { mode } });

  const targets: Record<HighlightsStep, () => void> = {
    [HighlightsStep.AutoInvest]: autoInvestOpen,
    [HighlightsStep.Bot]: tradeOpen(TradeTab.Bots),
    [HighlightsStep.Demo]: tradeOpen(TradeTab.Bots),
    [HighlightsStep.Deposit]: () => navigation.navigate('DepositSelect'),
    [HighlightsStep.TopUp]: () => navigation.navigate('DepositSelect'),
    [HighlightsStep.Invite]: () => navigation.navigate('ReferralDashboard'),
    [HighlightsStep.Kyc]: () => navigation.navigate('Kyc'),
    [HighlightsStep.Lending]: () => lendingOpen(),
    [HighlightsStep.PickAssets]: () => navigation.popTo('Tabs', { screen: 'Markets' }),
    [HighlightsStep.TakeProfit]: tradeOpen(TradeTab.Futures),
    [HighlightsStep.Cognara]: () => navigation.navigate('Cognara'),
  };
  return (step) => {
    // The story is left first, so the target opens from the screen beneath it. An unknown step
    // thus still closes the story.
    navigation.goBack();
    // A newer exchange may name a step that this app doesn't know.
    targets[step]?.();
  };
}
