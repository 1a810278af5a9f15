/*
 * Chooses between the verification flow and a confirmation that it is done. A logged-in user with
 * the card feature enabled sees the confirmation; anyone else gets the shared verification
 * content, told that it is for the card. Continuing from the confirmation goes back to the landing
 * if the stack holds it, and otherwise to the dashboard.
 */
import { KycScreenContent } from '#/features/kyc/components/KycScreenContent';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { cryptoCardPopToDashboard } from '#/shared/appMode/cryptoCardNavigation';
import { ButtonSimple, Screen, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { KycPersonRow } from './KycPersonRow';
import { cryptoCardStackHolds } from './openingNavigation';

/**
 * Going back keeps whatever the landing was opened with, while the jump to the dashboard passes no
 * card id. That is why the stack is checked first.
 */
function CryptoCardKycStateApproved({ testID }: { testID: string }) {
  const navigation = useNavigation();
  // The landing beneath knows which card the user came for.
  const goOn = () =>
    cryptoCardStackHolds(navigation, 'CryptoCardLanding')
      ? navigation.goBack()
      : cryptoCardPopToDashboard(navigation);
  return (
    <Screen testID={testID}>
      <Screen.Content contentContainerStyle={styles.content}>
        <KycPersonRow />
        <Text.Heading style={styles.text}>{t('cryptoCard.kyc.approved.title')}</Text.Heading>
        <Text style={styles.text}>{t('cryptoCard.kyc.approved.text')}</Text>
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={goOn}
          testID="KycApprovedContinue"
          text={t('global.action.continue')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** The exchange's own verification, which every card needs. */
export function CryptoCardKycScreen() {
  const { name } = useRoute();
  const isLoggedIn = useIsLoggedIn();
  // The enabled feature stands in for a passed verification: no verification status is read here.
  const isEnabled = featureIsEnabled(useAppFeatures().cryptoCard);
  // Both branches carry the route's name as test id, so the screen is found under the same id
  // before and after approval.
  return isLoggedIn && isEnabled ? (
    <CryptoCardKycStateApproved testID={name} />
  ) : (
    <KycScreenContent feature="cryptoCard" testID={name} />
  );
}

const styles = Styles.create({
  content: { gap: SPACE.s, justifyContent: 'center' },
  text: { textAlign: 'center' },
});
