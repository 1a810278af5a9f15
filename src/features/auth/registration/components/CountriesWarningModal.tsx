import type { ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';

/** Tells from which countries no account can be opened. */
export function CountriesWarningModal(modal: ModalProps) {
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
