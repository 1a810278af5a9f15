/*
 * Shows a tier as an accordion, with its name and a status badge in the header and the next step
 * in the panel. `KycTierCard` picks the panel: a rejected tier gets the support content, any other
 * gets `TierBody`. `TierBody` adds its sections only where the tier has something for them. Its
 * start button and its support call exclude each other, since both depend on `canStart`. Starting
 * is left to the parent, which passes `onStart` and `isBusy`.
 */
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleDashed from 'lucide-react-native/icons/circle-dashed';
import FilePlus from 'lucide-react-native/icons/file-plus';
import Hourglass from 'lucide-react-native/icons/hourglass';
import { View } from 'react-native';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  Accordion,
  BadgeCritical,
  BadgeDefault,
  BadgeInfo,
  BadgeNeutral,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  ButtonSecondary,
  ButtonSimple,
  type Color,
  type IconDrawing,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useAnnounced,
} from '#/shared/designSystem';
import { t, translationExists } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { KycTierStatus } from '../../core/kycEnums';
import { type KycTier, kycTierCanStart } from '../../core/kycTier';
import { supportCallIsAvailable } from '../../utils/supportCall';
import { KycAnimatedPhoneIcon } from '../call/KycAnimatedPhoneIcon';
import {
  KycTierAlert,
  KycTierConditionList,
  KycTierContentRejected,
  KycTierFeatureCell,
} from './KycTierConditionList';
import { KycTierPaymentInfo } from './KycTierPaymentInfo';

/**
 * A status without an entry falls back to `BadgeDefault` in the header, so the card can still be
 * drawn.
 */
const BADGES = {
  [KycTierStatus.AdditionalVerification]: BadgeWarning,
  [KycTierStatus.Applied]: BadgeNeutral,
  [KycTierStatus.Completed]: BadgeSuccess,
  [KycTierStatus.Disapproved]: BadgeWarning,
  [KycTierStatus.NotStarted]: BadgeDefault,
  [KycTierStatus.Rejected]: BadgeCritical,
  [KycTierStatus.Submitted]: BadgeInfo,
};

/**
 * A status without an entry gets no alert in `TierBody`. One that is added here also needs the
 * translations `kyc.tier.<status>.title` and `kyc.tier.<status>.text`, because the keys are built
 * from the status.
 */
const ALERTS: Partial<Record<KycTierStatus, { Icon: IconDrawing; iconColor: Color }>> = {
  [KycTierStatus.AdditionalVerification]: { Icon: FilePlus, iconColor: 'accentOrange' },
  [KycTierStatus.Applied]: { Icon: CircleDashed, iconColor: 'accentViolet' },
  [KycTierStatus.Disapproved]: { Icon: CircleAlert, iconColor: 'accentOrange' },
  [KycTierStatus.Submitted]: { Icon: Hourglass, iconColor: 'accentBlue' },
};

type KycTierCardProps = {
  tier: KycTier;
  /**
   * Split off for the accordion; the other props go on to `TierBody` untouched.
   */
  initialIsOpen: boolean;
  /** Some tier is being started. */
  isBusy: boolean;
  /**
   * Handed to the `autoLoading` button unwrapped, so that whatever it returns, such as a promise,
   * reaches the button.
   */
  onStart: () => unknown;
};

/** One tier: where it stands, what it opens and asks for, and what to do next. */
export function KycTierCard({ initialIsOpen, ...props }: KycTierCardProps) {
  const { id, title, state } = props.tier;
  const isRejected = state.status === KycTierStatus.Rejected;
  // `||` also replaces an empty title, which `??` would let through as a blank header.
  const name = title || t('kyc.tier.untitled');
  const status = t(`kyc.status.${state.status}`);
  // The name goes along with the status, since a status alone wouldn't tell which of several cards
  // it belongs to.
  useAnnounced(`${name}: ${status}`);
  return (
    <View testID={`KycTier/${id}`}>
      <Accordion
        initialIsOpen={initialIsOpen}
        panel={isRejected ? <KycTierContentRejected /> : <TierBody {...props} />}
        size="l"
        style={styles.card}
      >
        <Accordion.Header>
          <Text style={styles.title} variant="h4">
            {name}
          </Text>
          <BadgeSimple Badge={BADGES[state.status] ?? BadgeDefault} text={status} />
        </Accordion.Header>
      </Accordion>
    </View>
  );
}

function TierBody({ tier, isBusy, onStart }: Omit<KycTierCardProps, 'initialIsOpen'>) {
  const { status, reason } = tier.state;
  const alert = ALERTS[status];
  // Decides three things below: the conditions and the start button need it to be true, the
  // support call needs it to be false. The user's data may be absent, so `kycTierCanStart` can be
  // given an undefined flow.
  const canStart = kycTierCanStart(tier, useUser().data?.kycFlow);
  // Looked up before use: a status without a button text of its own borrows that of `applied`.
  const startKey = `kyc.tier.${status}.button`;
  // Features without a translation are dropped, so that no raw key is shown. Of two features with
  // one translated, one cell remains; if none remains, the whole group is left out. The list
  // itself may be missing.
  const features = (tier.features ?? [])
    .map((feature) => `kyc.tier.feature.${feature}`)
    .filter((key) => translationExists(key));
  // A reason in the tier's state takes precedence over the general text for its status, and an
  // empty reason counts as none.
  return (
    <View style={styles.body}>
      {alert && (
        <KycTierAlert
          {...alert}
          style={styles.alert}
          text={reason || t(`kyc.tier.${status}.text`)}
          title={t(`kyc.tier.${status}.title`)}
        />
      )}
      {features.length > 0 && (
        <View style={styles.group}>
          {features.map((key) => (
            <KycTierFeatureCell key={key} text={t(key)} />
          ))}
        </View>
      )}
      {Boolean(tier.payments?.length) && <KycTierPaymentInfo tier={tier} />}
      {canStart && tier.conditions.length > 0 && (
        <View style={styles.group}>
          <Text color="textHint" variant="body-s">
            {t('kyc.tier.conditions')}
          </Text>
          <KycTierConditionList tier={tier} />
        </View>
      )}
      {canStart && (
        <ButtonSimple
          autoLoading
          disabled={isBusy}
          onPress={onStart}
          testID="KycTierStart"
          text={t(translationExists(startKey) ? startKey : 'kyc.tier.applied.button')}
        />
      )}
      {!canStart && status !== KycTierStatus.Completed && supportCallIsAvailable() && (
        <SupportCallButton />
      )}
    </View>
  );
}

/**
 * Offered for a tier that can't be started and isn't completed, if support calls are available.
 * Rejected tiers don't get here, because their panel isn't `TierBody`.
 */
function SupportCallButton() {
  const navigation = useNavigation();
  return (
    <ButtonSecondary onPress={() => navigation.navigate('KycSupportCall')} testID="KycCallOpen">
      <KycAnimatedPhoneIcon size={16} />
      <ButtonSecondary.Text>{t('kyc.call.open')}</ButtonSecondary.Text>
    </ButtonSecondary>
  );
}

/**
 * `body` spaces its children by `gap`, so the bottom margin that `KycTierAlert` brings along is
 * set to zero; otherwise the two would add up.
 */
const styles = Styles.create({
  alert: { marginBottom: 0 },
  body: { gap: SPACE.l },
  card: { borderRadius: RADIUS.l },
  group: { gap: SPACE.s },
  title: { flex: 1 },
});
