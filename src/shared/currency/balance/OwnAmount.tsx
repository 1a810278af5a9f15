import type { ComponentProps, ReactNode } from 'react';
import { RowSimple } from '#/shared/designSystem';
import { useBalanceHidden } from './useBalanceHidden';

/** An amount of the user's inside a text. It follows their wish to hide amounts. */
export function OwnAmount({ children }: { children: ReactNode }) {
  const { isBalanceHidden, maybeHide } = useBalanceHidden();
  return isBalanceHidden && children ? maybeHide('') : children;
}

/** A label and an amount of the user's. What is about to be confirmed is a `RowSimple`. */
export function OwnAmountRow({ text, ...row }: ComponentProps<typeof RowSimple>) {
  return <RowSimple {...row} text={<OwnAmount>{text}</OwnAmount>} />;
}
