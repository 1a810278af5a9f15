import { CurrencyRates } from '#/features/markets/components/CurrencyRates';
import { ScreenTab, Text } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

const COINS_SHOWN = 8;

/** Changes one currency into another. */
export function ConvertScreen() {
  const { t } = useTranslation();
  return (
    <ScreenTab testID="Convert">
      <ScreenTab.Content contentContainerStyle={{ gap: 16, paddingBottom: 24 }}>
        <Text accessibilityRole="header" variant="h2">
          {t('convert.title')}
        </Text>
        <Text>{t('convert.worth')}</Text>
        <CurrencyRates limit={COINS_SHOWN} />
      </ScreenTab.Content>
    </ScreenTab>
  );
}
