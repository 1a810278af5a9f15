/*
 * Shows the partnership that the affiliate settings report, or a prompt to enter a code when there
 * is none. The screen queries the settings and hands them to the content, which picks the body and
 * the look of the button from whether a campaign exists. The sharing switch works on the same
 * settings: it reads them again before it sends anything, and shows their flag whenever it is
 * idle.
 */
import Handshake from 'lucide-react-native/icons/handshake';
import { useState } from 'react';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  Card,
  IconFramed,
  Row,
  RowSimple,
  RowToggle,
  Screen,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFormatSeconds, dayFormat } from '#/shared/time/dateFormat';
import { AffiliateGradientText } from '../components/AffiliateGradientText';
import { AffiliateGate, AffiliateScreenAbsent } from '../components/affiliateStates';
import { PartnerCard } from '../components/PartnerCard';
import { affiliateHasActiveDiscountQuery } from '../core/api/affiliateDiscount';
import {
  type AffiliatePartnership,
  type AffiliateSettings,
  affiliateSettingsQuery,
  affiliateToggleAnonymityMutation,
} from '../core/api/affiliateSettings';
import { shareFormat } from '../utils/affiliateFormat';
import { affiliateCapturePartnershipToggleShareData } from '../utils/analytics/affiliateCapture';

/**
 * The request only flips a flag, which may have been flipped on another phone. So the switch asks what
 * it is before, and stays shut until the settings say what it is afterwards.
 */
function ShareDataSwitch({ isShared }: { isShared: boolean }) {
  // Matters only while the action is pending. Once that ends the switch shows isShared again, so a
  // failed request needs no step to put the old position back.
  const [wanted, setWanted] = useState(isShared);
  const handleShareData = useAction(
    async (value: boolean) => {
      // Set before the first await, so that the switch stands where the user put it while the
      // requests run.
      setWanted(value);
      const { isAnonymous } = await queryFetch(affiliateSettingsQuery(), { canLeave: true });
      // The two flags are opposites, so equal values mean that a flip is still needed. Asking to
      // share (true) while isAnonymous is true goes on. If isAnonymous is already false, the data
      // is shared and a flip would undo it, so the action ends here.
      if (isAnonymous !== value) return;
      // Carries no target value, so sending it twice would bring back the old state. The check
      // above has to come first.
      await mutationExecute(affiliateToggleAnonymityMutation(), undefined);
      // Counted only after a flip that went through, not when the setting already was as wanted.
      affiliateCapturePartnershipToggleShareData();
    },
    { whereToLook: t('affiliate.partnershipSubscription.shareData.whereToLook') },
  );
  return (
    <>
      <Row.Container>
        <RowToggle
          loading={handleShareData.isPending}
          onValueChange={handleShareData.run}
          testID="ShareData"
          title={t('affiliate.partnershipSubscription.shareData.title')}
          value={handleShareData.isPending ? wanted : isShared}
        />
      </Row.Container>
      <Text color="textHint" style={{ paddingHorizontal: SPACE.l }} variant="body-s">
        {t('affiliate.partnershipSubscription.shareData.description')}
      </Text>
    </>
  );
}

/**
 * Lays out one joined campaign. Its details are optional, and a row or card whose value is missing
 * is left out rather than shown empty.
 */
function Partnership({
  campaign,
  isShared,
}: {
  campaign: AffiliatePartnership;
  isShared: boolean;
}) {
  // discountEndsAt has three meanings: undefined leaves the row out, null reads as unlimited, and
  // any other value is formatted as a date in seconds.
  const { code, discount, discountEndsAt, isDiscountOver, joinedAt, partner } = campaign;
  // Undefined until the answer is there, which the next line must not take for a no.
  const hasDiscount = useQuery(affiliateHasActiveDiscountQuery()).data;
  // The campaign's own isDiscountOver wins whenever it is set, even to false. Without it, only a
  // definite false from the query ends the discount: undefined with false gives 'over', while
  // undefined with undefined, as during loading, gives 'running'. The result is also part of the
  // translation keys below, so both words need a title, a text and an end entry.
  const state = (isDiscountOver ?? hasDiscount === false) ? 'over' : 'running';
  // A running discount gets its card only if there is a discount to name, whereas one that is over
  // is announced even without a figure.
  return (
    <>
      <PartnerCard partner={partner} />
      {(state === 'over' || discount) && (
        <Card style={{ gap: SPACE.xs }}>
          <AffiliateGradientText
            size="l"
            testID="Discount"
            text={t(`affiliate.partnershipSubscription.${state}.title`, {
              discount: shareFormat(discount),
            })}
          />
          <Text>{t(`affiliate.partnershipSubscription.${state}.text`)}</Text>
        </Card>
      )}
      <Row.Container>
        {code && <RowSimple text={code} title={t('affiliate.invite.code')} />}
        {joinedAt && (
          <RowSimple
            text={dayFormat(joinedAt)}
            title={t('affiliate.invitedUsers.milestone.createdAt')}
          />
        )}
        {discountEndsAt !== undefined && (
          <RowSimple
            text={
              discountEndsAt === null
                ? t('affiliate.referralComponent.unlimited')
                : dateFormatSeconds(discountEndsAt)
            }
            title={t(`affiliate.partnershipSubscription.${state}.end`)}
          />
        )}
      </Row.Container>
      <ShareDataSwitch isShared={isShared} />
    </>
  );
}

function NoPartner() {
  return (
    <View style={{ alignItems: 'center', flex: 1, gap: SPACE.s, justifyContent: 'center' }}>
      <IconFramed color="accentBlue" Icon={Handshake} size={48} style={{ marginBottom: SPACE.s }} />
      <Text style={{ textAlign: 'center' }} variant="h3">
        {t('affiliate.partnershipSubscription.none.title')}
      </Text>
      <Text style={{ textAlign: 'center' }}>
        {t('affiliate.partnershipSubscription.none.text')}
      </Text>
    </View>
  );
}

/**
 * The flag is turned round once, here, so that the components below deal in what is shared rather
 * than in what is anonymous. Joining and changing lead to the same screen, and the button is the
 * primary one only while there is no campaign.
 */
function Content({ settings: { campaign, isAnonymous } }: { settings: AffiliateSettings }) {
  const navigation = useNavigation();
  return (
    <Screen testID="AffiliatePartnership">
      <Screen.Content contentContainerStyle={{ gap: SPACE.s }} withRefresh>
        <Text.Heading style={{ marginBottom: SPACE.s }}>
          {t('affiliate.partnershipSubscription.title')}
        </Text.Heading>
        {campaign ? <Partnership campaign={campaign} isShared={!isAnonymous} /> : <NoPartner />}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          Button={campaign ? ButtonSecondary : ButtonPrimary}
          onPress={() => navigation.navigate('AffiliatePartnershipJoin')}
          testID="PartnershipJoin"
          text={t(
            campaign
              ? 'affiliate.partnershipSubscription.change'
              : 'affiliate.partnershipSubscription.enterCode',
          )}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** The campaign that the user has joined, or the way to join one. */
export function AffiliatePartnershipScreen() {
  // Data and an error can be present together when a later read fails. Both are checked, so such a
  // failure replaces the content, and its switch, with the absent state.
  const query = useQuery(affiliateSettingsQuery());
  return (
    <AffiliateGate>
      {/* Settings that couldn't be read again may be wrong about what is shared. */}
      {query.data && !query.isError ? (
        <Content settings={query.data} />
      ) : (
        <AffiliateScreenAbsent query={query} />
      )}
    </AffiliateGate>
  );
}
