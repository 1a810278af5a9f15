/*
 * Builds the settings menu of the card dashboard: first the settings of one card, then those of
 * the account and the dashboard. The gate yields an opened account, and the card is the one named
 * by the route or else the one shown last. A single cards query drives three separate conditions,
 * for the waiting block, the card part and the rest of the menu. Most cells just navigate, while
 * the referral and intro cells present modals.
 */
import Ban from 'lucide-react-native/icons/ban';
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import Coins from 'lucide-react-native/icons/coins';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import PartyPopper from 'lucide-react-native/icons/party-popper';
import Sparkles from 'lucide-react-native/icons/sparkles';
import UserPlus from 'lucide-react-native/icons/user-plus';
import { View, type ViewProps } from 'react-native';
import { queryIsAwaited } from '#/shared/api/core/query/queryIsAwaited';
import {
  type IconDrawing,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  ScreenParts,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { CryptoCardFace } from '../components/CryptoCardFace';
import { cryptoCardLastDigits } from '../core/cryptoCardLastDigits';
import { cryptoCardTypeLabel } from '../core/cryptoCardRules';
import { cryptoCardStoreActions } from '../core/cryptoCardStore';
import {
  CryptoCardDashboardSettingsCell,
  CryptoCardSettingsGroup,
} from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardGate, type CryptoCardOpenedAccount } from '../dashboard/CryptoCardGate';
import { CryptoCardPage, CryptoCardPageWaiting } from '../dashboard/CryptoCardPage';
import { cryptoCardReferralModalPresent } from '../dashboard/useDashboardGreetings';
import { CryptoCardSettingsSection } from '../settings/CryptoCardSettingsSection';
import { CryptoCardControlsSection, CryptoCardMenuCell } from './CryptoCardControlsSection';
import { useShownCard } from './useShownCard';

export function CryptoCardDashboardCommonSettingsScreen() {
  const { params } = useRoute<'CryptoCardDashboardSettings'>();
  return (
    <CryptoCardGate currency={params?.currency}>
      {(account) => <Settings account={account} wishedId={params?.cardId} />}
    </CryptoCardGate>
  );
}

/**
 * `wishedId` may be absent, and `useShownCard` then falls back to the last card kept in the store.
 */
function Settings({ account, wishedId }: { account: CryptoCardOpenedAccount; wishedId?: string }) {
  const { navigate } = useNavigation();
  const { card, query } = useShownCard(wishedId);
  // A plain function that returns an element, not a component. Rendered as a component it would be
  // a new type on each render, and React would remount the cells every time.
  const cell = (name: string, Icon: IconDrawing, onPress: () => void) => (
    <CryptoCardMenuCell Icon={Icon} name={name} onPress={onPress} />
  );
  // Headings share the `cryptoCard.dashboard.menu` branch with the cells, but a heading's name
  // points straight at a string, whereas a cell's name points at a pair of `text` and `title`.
  const heading = (name: string) => (
    <Text color="text" style={styles.heading} variant="h5">
      {t(`cryptoCard.dashboard.menu.${name}`)}
    </Text>
  );

  // The three conditions are independent. Without data the waiting block shows. With data but no
  // matching card, both card sections are left out. The account and dashboard groups depend only
  // on the query no longer being awaited, so they stay reachable for an account in which no card
  // was found.
  return (
    <CryptoCardPage title={t('cryptoCard.dashboard.menu.title')}>
      {!query.data && (
        <CryptoCardPageWaiting failed={t('cryptoCard.dashboard.cardsFailed')} queries={[query]} />
      )}
      {card && (
        <>
          <View style={styles.card}>
            <CryptoCardFace card={{ skin: card.skin }} width={70} />
            <View>
              <Text variant="h4">{cryptoCardTypeLabel(card.type)}</Text>
              <Text>{`•••• ${cryptoCardLastDigits(card.maskedCardNumber)} · ${account.currency}`}</Text>
            </View>
          </View>
          <CryptoCardSettingsSection card={card} />
          <CryptoCardControlsSection card={card} provider={account.provider} />
        </>
      )}
      {!queryIsAwaited(query) && (
        <ScreenParts>
          {heading('account')}
          <CryptoCardSettingsGroup>
            {cell('currencies', Coins, () => navigate('CryptoCardCurrencySettings'))}
            {cell('merchants', Ban, () => navigate('CryptoCardMerchantBlockList'))}
            {cell('benefits', Sparkles, () => navigate('CryptoCardBenefits'))}
            {cell('referral', UserPlus, cryptoCardReferralModalPresent)}
          </CryptoCardSettingsGroup>
          <CryptoCardSettingsActivitiesSection />
          {heading('dashboard')}
          <CryptoCardSettingsGroup>
            {cell('widgets', LayoutGrid, () => navigate('CryptoCardWidgets'))}
            {cell('intro', CircleQuestionMark, () => {
              // The promise is dropped on purpose: the modal does its work itself before it
              // resolves, so nothing here depends on the answer.
              void modalPresent(CryptoCardResetOnboardingModal);
            })}
          </CryptoCardSettingsGroup>
        </ScreenParts>
      )}
    </CryptoCardPage>
  );
}

/**
 * Promo activities get a group of their own. The cell is built directly because its texts live
 * under `cryptoCard.dashboard.settings`, outside the branch that `CryptoCardMenuCell` reads.
 */
function CryptoCardSettingsActivitiesSection({ style }: Pick<ViewProps, 'style'>) {
  const navigation = useNavigation();
  return (
    <CryptoCardSettingsGroup style={style}>
      <CryptoCardDashboardSettingsCell
        Icon={PartyPopper}
        onPress={() => navigation.navigate('CryptoCardPromoActivities')}
        testID="PromoActivities"
        text={t('cryptoCard.dashboard.settings.promoActivities.text')}
        title={t('cryptoCard.dashboard.settings.promoActivities.title')}
      />
    </CryptoCardSettingsGroup>
  );
}

/**
 * Asks before the dashboard introduction is reset. Closing rejects the modal and leaves the store
 * untouched; confirming runs `reset`.
 */
function CryptoCardResetOnboardingModal({ onReject, onResolve }: ModalProps) {
  const reset = () => {
    // Clears the mark that the introduction was shown, before the modal resolves, so whoever gets
    // the result already finds the store changed.
    cryptoCardStoreActions().setDashboardOnboardingShown(false);
    onResolve();
  };
  return (
    <ModalConfirm
      confirmTestID="ResetOnboarding"
      confirmText={t('cryptoCard.dashboard.onboardingModal.confirm')}
      onClose={onReject}
      onConfirm={reset}
      testID="CryptoCardResetOnboardingModal"
      text={t('cryptoCard.dashboard.onboardingModal.description')}
      title={t('cryptoCard.dashboard.onboardingModal.title')}
    />
  );
}

/**
 * The negative bottom margin draws the group below a heading closer by `SPACE.s`, so the heading
 * reads as part of that group and not of the one above.
 */
const styles = Styles.create({
  card: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  heading: { marginBottom: -SPACE.s, marginTop: SPACE.xs },
});
