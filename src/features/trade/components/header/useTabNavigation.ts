import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** Leads from one tab to another: `navigate('Trade', { market })`. */
export function useTabNavigation() {
  return useNavigation();
}
