import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import { useStore } from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { balanceStore } from './balanceStore';

const MASK = '••••••';

/** What is unknown has nothing to hide. */
const textHide = (text: string, mask = MASK) => (text === FORMAT_MISSING ? text : mask);

/** Whether the user hides amounts; every amount of theirs goes through `maybeHide`. */
export function useBalanceHidden(mask = MASK) {
  const isBalanceHidden = useStore(balanceStore, (state) => state.isBalanceHidden);
  return {
    Icon: isBalanceHidden ? EyeOff : Eye,
    isBalanceHidden,
    maybeHide: (text: string) => (isBalanceHidden ? textHide(text, mask) : text),
  };
}

export type Maskable = {
  /** Follows the user's wish to hide amounts. What is about to be confirmed never does. */
  isMaskable?: boolean;
};

/** `maybeHide` for what also stands in confirmations. */
export function useBalanceMask({ isMaskable = false }: Maskable): (text: string) => string {
  const { maybeHide } = useBalanceHidden();
  return (text) => (isMaskable ? maybeHide(text) : text);
}

/** `maybeHide` for a text that is told once, as a toast. */
export function balanceHide(text: string): string {
  return balanceStore.getState().isBalanceHidden ? textHide(text) : text;
}
