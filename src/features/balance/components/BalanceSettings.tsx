/*
 * A modal with two switches bound straight to the balance store, so a change applies at once and
 * closing has nothing to save. The payload only picks the title.
 */
import { balanceStore } from '#/shared/currency/balance/balanceStore';
import { ModalInfo, type ModalProps, RowToggle, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';

/** Where the settings were opened. */
export const BalanceSettingsLocation = { Balance: 'balance', Card: 'card' } as const;
/**
 * Shares its name with the object above. The values end the keys under balance.settings.title, so
 * a new one needs a title as well.
 */
export type BalanceSettingsLocation = EnumValue<typeof BalanceSettingsLocation>;

/** What the user wants to see of their funds; the switches hold everywhere. */
export function BalanceSettings({ onResolve, payload }: ModalProps<BalanceSettingsLocation>) {
  // Selects the whole state, so a change of any part of it renders the modal again.
  const { actions, hideZero, isBalanceHidden } = useStore(balanceStore, (state) => state);
  return (
    <ModalInfo
      onClose={onResolve}
      testID="BalanceSettings"
      title={t(`balance.settings.title.${payload}`)}
    >
      <RowToggle
        onValueChange={actions.toggleBalanceHidden}
        testID="BalanceSettings/hideAmounts"
        title={t('balance.hide')}
        value={isBalanceHidden}
      />
      <RowToggle
        onValueChange={actions.setHideZero}
        testID="BalanceSettings/hideZero"
        title={t('balance.settings.hideZero')}
        value={hideZero}
      />
    </ModalInfo>
  );
}
