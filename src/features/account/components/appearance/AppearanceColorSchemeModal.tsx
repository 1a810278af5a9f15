/*
 * Offers the three colour settings in a select modal, with the current one from the UI store
 * marked. A choice is stored, captured for analytics and closes the modal, in that order.
 */
import {
  Modal,
  type ModalProps,
  type ThemeSetting,
  uiStoreActions,
  useUIStoreTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ModalSelect } from '#/shared/other/components/modal/ModalSelect';
import { accountCaptureChangeColorSchemeClicked } from '../../utils/analytics/accountCapture';

/**
 * Also the order on screen. Each entry is part of a translation key, so a new one needs its
 * `account.appearance` text.
 */
const OPTIONS: readonly ThemeSetting[] = ['system', 'dark', 'light'];

/** Lets the user choose the app's colours. */
export function AppearanceColorSchemeModal({ onResolve }: ModalProps) {
  const handleValueChange = (option: ThemeSetting) => {
    uiStoreActions().setTheme(option);
    accountCaptureChangeColorSchemeClicked(option);
    onResolve();
  };
  return (
    <ModalSelect
      onClose={onResolve}
      onSelect={handleValueChange}
      options={OPTIONS.map((key) => ({ key, label: t(`account.appearance.${key}`) }))}
      testID="AppearanceColorSchemeModal"
      title={t('settings.customization.colorScheme.modal.title')}
      value={useUIStoreTheme()}
    >
      <Modal.Text>{t('settings.customization.colorScheme.modal.description')}</Modal.Text>
    </ModalSelect>
  );
}
