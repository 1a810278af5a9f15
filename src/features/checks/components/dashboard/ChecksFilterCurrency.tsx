import type { ComponentProps } from 'react';
import { HistoryFilter } from '#/features/history/components/HistoryFilter';
import { modalLazy, modalPresent } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { noop } from '#/shared/other/core/noop';

const ChecksFilterCurrencySelectModal = modalLazy(() =>
  import('../checkCurrencyModals').then((m) => m.ChecksFilterCurrencySelectModal),
);

type ChecksFilterCurrencyProps = Partial<ComponentProps<typeof HistoryFilter>> & {
  currency?: string;
  onCurrencySelect: (ticker?: string) => void;
  placeholder?: string;
};

export function ChecksFilterCurrency({
  currency,
  onCurrencySelect,
  placeholder,
  ...chip
}: ChecksFilterCurrencyProps) {
  const { t } = useTranslation();
  return (
    <HistoryFilter
      title={t('filter.rows.currency')}
      {...chip}
      canClear
      isActive={!!currency}
      label={currency ?? placeholder ?? t('filter.row.all.tickers')}
      onClearPress={() => onCurrencySelect()}
      onPress={() =>
        modalPresent(ChecksFilterCurrencySelectModal, currency).then(onCurrencySelect, noop)
      }
    />
  );
}
