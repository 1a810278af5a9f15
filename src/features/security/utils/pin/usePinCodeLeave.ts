import { useQuery } from '#/shared/api/core/query/useQuery';
import { languageCommunicationListQuery } from '#/shared/localization/core/api/languageCommunicationListQuery';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { PinCodeParams } from '../../screens/PinCodeScreen';

/** Leads from the PIN screen to where the user was going. */
export function usePinCodeLeave({ welcomeFlow = false }: PinCodeParams): () => void {
  const navigation = useNavigation();
  const languages = useQuery(languageCommunicationListQuery(), { enabled: welcomeFlow }).data;

  return () => {
    if (welcomeFlow) {
      // There is no choice to offer among one language.
      if (languages?.length === 1) navigation.replace('Kyc', { welcomeFlow: true });
      else navigation.replace('WelcomeLanguageCommunication');
    } else if (navigation.canGoBack()) {
      navigation.goBack();
    } else {
      navigation.replace('Tabs', { screen: 'Home' });
    }
  };
}
