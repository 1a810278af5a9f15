import { ScreenTab, Text } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { CurrencyRates } from '../components/CurrencyRates';

/** What is traded and at which price. */
export function MarketsScreen() {
  const { t } = useTranslation();
  return (
    <ScreenTab testID="Markets">
      <ScreenTab.Content contentContainerStyle={{ gap: 16, paddingBottom: 48 }}>
        <Text variant="h2">{t('tabs.markets')}</Text>
        <CurrencyRates />
      </ScreenTab.Content>
    </ScreenTab>
  );
}
