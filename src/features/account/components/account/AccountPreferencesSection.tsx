/*
 * Gathers the rows for leverage, notifications, language and appearance on one card. The language
 * and appearance rows show their current values, taken from the translation state, the list of
 * interface languages and the theme store. The appearance row is also a stop on the settings tour,
 * so it is wrapped in a tooltip whose place in the tour comes from SettingsOnboardingStepIndex.
 */
import Bell from 'lucide-react-native/icons/bell';
import Globe from 'lucide-react-native/icons/globe';
import Palette from 'lucide-react-native/icons/palette';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { TooltipView, useUIStoreTheme } from '#/shared/designSystem';
import { languageInterfaceListQuery } from '#/shared/localization/core/api/languageInterfaceListQuery';
import { t } from '#/shared/localization/t';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { SettingsOnboardingStepIndex } from '../../utils/useAccountTour';
import { AccountField } from '../AccountField';
import { AccountSection } from '../AccountSection';
import { LeverageField } from './LeverageField';

/** How the user likes to trade and to use the app. */
export function AccountPreferencesSection() {
  const { language } = useTranslation();
  const navigation = useNavigation();
  // Becomes the last part of the key `account.appearance.…`, so each value the store can hold
  // needs a translation there.
  const theme = useUIStoreTheme();
  // Gives the language's display name by matching its iso code. While the list is loading, or if
  // no entry matches, the row shows no value but still opens the language screen.
  const { data: languages } = useQuery(languageInterfaceListQuery());
  // The tooltip has to enclose the appearance row itself, so moving that row means moving its
  // wrapper along.
  return (
    <AccountSection title={t('account.section.preferences')}>
      <LeverageField />
      <AccountField
        Icon={Bell}
        onPress={() => navigation.navigate('Notifications')}
        testID="AccountNotifications"
        text={t('notifications.title')}
      />
      <AccountField
        Icon={Globe}
        additionalText={languages?.find(({ iso }) => iso === language)?.name}
        onPress={() => navigation.navigate('AccountLanguage')}
        testID="AccountLanguage"
        text={t('languages.title')}
      />
      <TooltipView
        cta={t('settings.customization.tour.action')}
        name={t('settings.customization.tour.title')}
        order={SettingsOnboardingStepIndex.Customization}
        text={t('settings.customization.tour.text')}
      >
        <AccountField
          Icon={Palette}
          additionalText={t(`account.appearance.${theme}`)}
          onPress={() => navigation.navigate('AccountAppearance')}
          testID="AccountAppearanceField"
          text={t('settings.customization.title')}
        />
      </TooltipView>
    </AccountSection>
  );
}
