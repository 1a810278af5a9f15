// Demo mode: bots that trade play money on a market of their own.
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { MARKET_BTC_STABLE } from '#/features/markets/core/market/marketConstants';
import { actionStep } from '#/shared/action/actionStep';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import { modalPresent } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { noop } from '#/shared/other/core/noop';
import {
  BotDemoGetTokensModal,
  BotDemoSwitchModal,
  BotDemoSwitchTarget,
} from '../../components/modal/demoModals';
import { BOT_DEMO_CURRENCY, BOT_DEMO_MIN_BALANCE } from '../../core/botConstants';
import { botDemoStore, useBotDemoStore } from '../../core/botDemoStore';
import { botMarketIsDemo } from '../../core/botMarket';

/** Offers play money to a user who has too little; rejects when the offer is turned down. */
export async function botDemoEnsureTokens(): Promise<void> {
  const balances = await actionStep(queryEnsure(balanceTotalQuery()));
  if (convertDecimal(balances[BOT_DEMO_CURRENCY]?.total)?.gte(BOT_DEMO_MIN_BALANCE)) return;
  await modalPresent(BotDemoGetTokensModal, undefined);
}

/** Demo mode is on for a demo market and off for any other. */
export function botDemoSyncWithMarket(market: string): void {
  const { enterDemoMode, exitDemoMode } = botDemoStore.getState().actions;
  if (botMarketIsDemo(market)) enterDemoMode();
  else exitDemoMode();
}

/** Offers play money once to a guest who comes back to the screen signed in. */
export function useBotDemoTokensAfterLogin(): void {
  const isDemoMode = useBotDemoStore((state) => state.isDemoMode);
  const isFocused = useIsFocused();
  const isLoggedIn = useIsLoggedIn();
  const wasLoggedIn = useRef(isLoggedIn);
  useEffect(() => {
    if (!isLoggedIn) wasLoggedIn.current = false;
    if (!isLoggedIn || wasLoggedIn.current || !isFocused) return;
    wasLoggedIn.current = true;
    if (isDemoMode) botDemoEnsureTokens().catch(noop);
  }, [isDemoMode, isFocused, isLoggedIn]);
}

/**
 * The form in front decides about demo mode, and leaves its demo market when the user ends that. A form
 * beneath another one stays as it is.
 */
export function useBotDemoOfForm(market: string, onMarketChange: (market: string) => void): void {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const change = useEffectEvent(onMarketChange);
  useEffect(() => {
    if (!isFocused) return;
    botDemoSyncWithMarket(market);
    if (!botMarketIsDemo(market)) return;
    return botDemoStore.subscribe(({ isDemoMode }) => {
      if (!isDemoMode && navigation.isFocused()) change(MARKET_BTC_STABLE);
    });
  }, [isFocused, market, navigation]);
}

/** Gives the way into demo mode. */
export function useBotDemoEntry(): () => Promise<void> {
  const isLoggedIn = useIsLoggedIn();
  const enter = async () => {
    if (isLoggedIn) await botDemoEnsureTokens();
    await modalPresent(BotDemoSwitchModal, { target: BotDemoSwitchTarget.Demo });
  };
  return enter;
}
