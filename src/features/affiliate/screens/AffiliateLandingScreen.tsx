/*
 * Presents the programme and leads on from it. The settings decide where the main button goes and
 * what both buttons say: a profile opens the programme, no profile opens the application, and a
 * joined campaign changes the partnership label. The affiliate store adds one more case, in which
 * a sent application replaces the presentation with the pending state.
 */
import Handshake from 'lucide-react-native/icons/handshake';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ButtonSecondary, ButtonSimple, Screen, SPACE, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { AffiliateGate } from '../components/affiliateStates';
import { AffiliateStatusPending } from '../components/application/ApplicationStep';
import { AffiliatePotentialProfit } from '../components/landing/AffiliatePotentialProfit';
import {
  AffiliateCarousel,
  AffiliateFaq,
  AffiliateTopSection,
} from '../components/landing/AffiliateTopSection';
import { useRaisedHeader } from '../components/useRaisedHeader';
import { affiliateStore } from '../core/affiliateStore';
import { affiliateSettingsQuery } from '../core/api/affiliateSettings';

function Presentation({ hasPartner, hasProfile }: { hasPartner: boolean; hasProfile: boolean }) {
  const navigation = useNavigation();
  const { name, params } = useRoute<'AffiliateLanding'>();
  useRaisedHeader();
  // With `pop` the navigation returns to a programme screen already in the stack instead of
  // putting a second one on top. Without a profile, the route's `o` is passed on to the form
  // unchanged.
  const start = () =>
    hasProfile
      ? navigation.navigate('AffiliateProgram', undefined, { pop: true })
      : navigation.navigate('AffiliateForm', { o: params?.o });
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <AffiliateTopSection />
        <AffiliateCarousel />
        <AffiliatePotentialProfit />
        <AffiliateFaq style={{ marginTop: SPACE.s }} />
        <ButtonSimple
          Button={ButtonSecondary}
          IconLeft={Handshake}
          onPress={() => navigation.navigate('AffiliatePartnership')}
          testID="Partnership"
          text={t(hasPartner ? 'affiliateProgram.myPartner' : 'affiliateProgram.haveCode')}
        />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={start}
          testID="AffiliateStart"
          text={t(hasProfile ? 'affiliateProgram.open' : 'affiliateProgram.apply')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** Presents the programme; after an application, tells that it is being reviewed. */
export function AffiliateLandingScreen() {
  // Only `data` is read. While there is none, because the settings are loading or have failed, the
  // page looks as it does for somebody with no profile and no partner.
  const settings = useQuery(affiliateSettingsQuery()).data;
  const isSent = useStore(affiliateStore, ({ isSendForm }) => isSendForm);
  const hasProfile = settings?.hasProfile ?? false;
  // A profile outweighs the sent flag: once the settings report one, the presentation returns even
  // if the flag is still set.
  return (
    <AffiliateGate isPublic>
      {isSent && !hasProfile ? (
        <AffiliateStatusPending />
      ) : (
        <Presentation hasPartner={!!settings?.campaign} hasProfile={hasProfile} />
      )}
    </AffiliateGate>
  );
}
