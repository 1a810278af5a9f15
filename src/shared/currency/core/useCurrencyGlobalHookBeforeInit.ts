import { useEffect } from 'react';
import { envRegion } from '#/shared/env/utils/envRegion';
import { currencyConstantsDefine } from './currencyConstants';

/** Fixes the region's coins after the first render; `onDefine` recomputes what is made of them. */
export function useCurrencyGlobalHookBeforeInit(onDefine?: () => void) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: once per start
  useEffect(() => {
    const region = envRegion();
    currencyConstantsDefine({ stable: region.baseStableCoin, bonus: region.baseBonusCoin });
    onDefine?.();
  }, []);
}
