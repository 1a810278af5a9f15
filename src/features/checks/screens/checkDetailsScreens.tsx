/*
 * Two screens show one check's details: one for the check's own details, one for a check that can
 * be claimed. Each takes `checkId` from its route and hands it to a gate component, which calls
 * its child function with the loaded `CheckDetails`; the content components therefore work from a
 * check that is already there. The own-details screen offers support in its header, while the
 * other ends in a button that leads into the claiming steps.
 */
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { View } from 'react-native';
import { ButtonSimple, Icon, RADIUS, Screen, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { CheckClaimGate } from '../components/CheckClaimGate';
import { CheckPicture } from '../components/CheckPicture';
import { ChecksOwnDetailsBody } from '../components/ChecksOwnDetailsBody';
import { CheckGate, ChecksGate } from '../components/checkGates';
import { CheckFacts } from '../components/checkRows';
import {
  ChecksDetailsHeaderButtons,
  ChecksTransactionSupportButton,
} from '../components/checksHeaders';
import type { CheckDetails } from '../core/api/checks';

function ChecksOwnDetailsScreenContent({ check }: { check: CheckDetails }) {
  return (
    <Screen testID="ChecksOwnDetails">
      <NavigationHeader
        right={<ChecksTransactionSupportButton checkId={check.id} />}
        title={t('screen.checkDetails.title')}
      />
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }} withRefresh>
        <CheckPicture isMaskable check={check} />
        <ChecksOwnDetailsBody check={check} />
      </Screen.Content>
    </Screen>
  );
}

/**
 * `ChecksGate` wraps `CheckGate`, so the outer condition is settled before a check is asked for by
 * id. The header belongs to the content here and appears only once a check has arrived.
 */
export function ChecksOwnDetailsScreen() {
  const { checkId } = useRoute<'ChecksOwnDetails'>().params;
  return (
    <ChecksGate>
      <CheckGate checkId={checkId}>
        {(check) => <ChecksOwnDetailsScreenContent check={check} />}
      </CheckGate>
    </ChecksGate>
  );
}

/**
 * Claiming starts with the recipient's details. Only the id travels on, so later steps have to get
 * the check again through their own gate.
 */
function ChecksActionButtons({ checkId }: { checkId: string }) {
  const navigation = useNavigation();
  return (
    <Screen.ButtonContainer>
      <ButtonSimple
        onPress={() => navigation.navigate('ChecksRecipientDetails', { checkId })}
        testID="Submit"
        text={t('checks.claim.toWallet')}
      />
    </Screen.ButtonContainer>
  );
}

function ChecksExternalDetailsScreenContent({ check }: { check: CheckDetails }) {
  return (
    <Screen testID="ChecksExternalDetails">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }} withRefresh>
        <CheckPicture check={check} style={{ borderRadius: RADIUS.s }} />
        <View style={styles.protection}>
          <Icon color="accentGreen" Icon={ShieldCheck} size={16} />
          <Text variant="body-s">{t('checks.details.protection')}</Text>
        </View>
        <CheckFacts check={check} />
      </Screen.Content>
      <ChecksActionButtons checkId={check.id} />
    </Screen>
  );
}

/**
 * The header stands outside the gate and needs just the route's id, so its title and buttons don't
 * depend on the check having loaded.
 */
export function ChecksExternalDetailsScreen() {
  const { checkId } = useRoute<'ChecksExternalDetails'>().params;
  return (
    <>
      <NavigationHeader
        right={<ChecksDetailsHeaderButtons checkId={checkId} />}
        title={t('screen.checkDetails.title')}
      />
      <CheckClaimGate checkId={checkId}>
        {(check) => <ChecksExternalDetailsScreenContent check={check} />}
      </CheckClaimGate>
    </>
  );
}

const styles = Styles.create({
  protection: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.xs,
    justifyContent: 'center',
  },
});
