import type { ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';

/** Tells from which countries no account can be opened. */
export function CountriesWarningModal(modal: ModalProps) {
  const { t } = useTranslation();
  return (
    <InfoModal
      {...modal}
      payload={{
        title: t('register.warningCountriesTitle'),
        description: t('register.warningCountriesText'),
      }}
    />
  );
}
