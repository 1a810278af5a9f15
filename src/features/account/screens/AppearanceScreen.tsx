import { modalPresent, Row, Screen, Text, useUIStoreTheme } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { noop } from '#/shared/other/core/noop';
import { AccountField } from '../components/AccountField';
import { AccountHapticToggle } from '../components/appearance/AccountHapticToggle';
import { AppearanceColorSchemeModal } from '../components/appearance/AppearanceColorSchemeModal';

/** How the app looks and feels. */
export function AppearanceScreen() {
  const { t } = useTranslation();
  const theme = useUIStoreTheme();
  return (
    <Screen testID="AccountAppearance">
      <Screen.Content contentContainerStyle={{ gap: 24 }}>
        <Text accessibilityRole="header" variant="h2">
          {t('settings.customization.title')}
        </Text>
        <Row.Container>
          <AccountField
            onPress={() => void modalPresent(AppearanceColorSchemeModal).catch(noop)}
            testID="AppearanceColorScheme"
            additionalText={t(`account.appearance.${theme}`)}
            text={t('settings.customization.colorScheme.modal.title')}
          />
          <AccountHapticToggle />
        </Row.Container>
      </Screen.Content>
    </Screen>
  );
}
