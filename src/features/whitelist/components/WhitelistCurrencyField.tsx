import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { CurrencyIcon, FieldDropList, modalPresent } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { noop } from '#/shared/other/core/noop';
import { WhitelistCurrencyModal } from './WhitelistCurrencyModal';

type WhitelistCurrencyFieldProps = {
  error?: string;
  ticker?: string;
  onSelect: (ticker: string) => void;
};

export function WhitelistCurrencyField({ error, ticker, onSelect }: WhitelistCurrencyFieldProps) {
  const { t } = useTranslation();
  const { data: currency } = useCurrencyMeta(ticker);
  return (
    <FieldDropList
      error={error}
      label={t('whitelist.add.currency')}
      onPress={() => void modalPresent(WhitelistCurrencyModal).then(onSelect, noop)}
      placeholder={t('whitelist.add.currencyPlaceholder')}
      size="l"
      testID="WhitelistCurrency"
      value={ticker && `${ticker}${currency ? ` · ${currency.name}` : ''}`}
    >
      {currency && <CurrencyIcon size={24} url={currency.image} />}
    </FieldDropList>
  );
}
