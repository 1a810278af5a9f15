/*
 * Shows a modal that presents auto-invest with a chart, three benefits and a promo card, and has
 * one button to go on. Pressing it resolves the modal and then opens either the form of a new plan
 * or the sign-in, depending on the session. Closing the modal rejects it and leads nowhere.
 */
import CalendarSync from 'lucide-react-native/icons/calendar-sync';
import Pause from 'lucide-react-native/icons/pause';
import Scale from 'lucide-react-native/icons/scale';
import { autoInvestNavigateToCreate } from '#/features/autoInvest/utils/autoInvestNavigation';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import { ButtonSimple, Modal, type ModalProps, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { AutoBuyChart } from './AutoBuyChart';
import { LiteAutoInvestPromoCard, LiteBenefitCell, LiteBenefitCellAccent } from './liteModalCells';

/** Opens the form of a new plan, or for a guest the way to sign in. */
function liteAutoInvestNavigateToCreate(
  navigation: StackNavigation,
  params?: { ticker?: string },
): void {
  // The session is read at the press, not at render, so a sign-in that happened meanwhile counts.
  // A guest's `ticker` isn't carried along to `AuthLanding`.
  if (isLoggedIn()) autoInvestNavigateToCreate(navigation, params?.ticker);
  else navigation.navigate('AuthLanding');
}

/**
 * The keys also form the translation keys of the titles and descriptions, so renaming one means
 * renaming its texts. The order on screen comes from the array in the modal, not from here.
 */
const BENEFITS = {
  automatic: { Icon: CalendarSync, iconColor: 'accentBlue' },
  average: { Icon: Scale, iconColor: 'accentGreen' },
  control: { Icon: Pause, iconColor: 'accentOrange' },
} as const;

/** Explains auto-invest, and leads to it. */
export function LiteAutoInvestModal({ onReject, onResolve }: ModalProps) {
  const navigation = useNavigation();
  // Resolving comes first, so whoever opened the modal has its answer before another screen is
  // asked for. No ticker is passed, which leaves the choice of currency to the form.
  const create = () => {
    onResolve();
    liteAutoInvestNavigateToCreate(navigation);
  };
  return (
    <Modal
      accessibilityLabel={t('liteAutoInvestModal.title')}
      onClose={onReject}
      testID="LiteAutoInvestModal"
    >
      <Modal.Content contentContainerStyle={{ gap: SPACE.m, paddingBottom: SPACE.l }}>
        <LiteBenefitCellAccent
          image={<AutoBuyChart />}
          text={t('liteAutoInvestModal.text')}
          title={t('liteAutoInvestModal.title')}
        />
        {(['automatic', 'average', 'control'] as const).map((benefit) => (
          <LiteBenefitCell
            {...BENEFITS[benefit]}
            description={t(`liteAutoInvestModal.benefit.${benefit}.text`)}
            key={benefit}
            title={t(`liteAutoInvestModal.benefit.${benefit}.title`)}
          />
        ))}
        <LiteAutoInvestPromoCard />
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={create}
          testID="LiteAutoInvestCreate"
          text={t('liteAutoInvestModal.create')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}
