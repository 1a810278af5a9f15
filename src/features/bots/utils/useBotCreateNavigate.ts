import { KycDisabledModal } from '#/features/kyc/components/KycDisabledModal';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { modalPresent } from '#/shared/designSystem';
import type { Routes } from '#/shared/navigation/core/routes';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { noop } from '#/shared/other/core/noop';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { botDemoStore } from '../core/botDemoStore';
import { botDemoEnsureTokens } from './demo/botDemo';

/** Gives the test of whether the user may run bots; if not, a sheet says what is missing. */
export function useCheckTradingBotAccess(): () => boolean {
  const { tradingBot } = useAppFeatures();
  return () => {
    if (featureIsEnabled(tradingBot)) return true;
    void modalPresent(KycDisabledModal, { feature: 'tradingBot' });
    return false;
  };
}

/** Gives the one way to the form of a new bot. */
export function useBotCreateNavigate(): (params: Routes['BotCreate']) => Promise<void> {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const accessCheck = useCheckTradingBotAccess();
  return async (params) => {
    if (!accessCheck()) return;
    const open = () => navigation.navigate('BotCreate', params);
    if (isLoggedIn && botDemoStore.getState().isDemoMode)
      await botDemoEnsureTokens().then(open, noop);
    else open();
  };
}
