/*
 * Introduces the kinds of earn plans in a modal and leads on to the earn screens. The cells follow
 * earnFilterTabsAvailable, so a kind that it leaves out is not explained either. The button
 * resolves the modal and navigates; closing it rejects and leaves the user where they were.
 */
import CalendarCheck from 'lucide-react-native/icons/calendar-check';
import Lock from 'lucide-react-native/icons/lock';
import { earnFilterTabsAvailable } from '#/features/earn/core/earnPlanKinds';
import { earnNavigateTo } from '#/features/earn/utils/earnNavigation';
import { ButtonSimple, Modal, type ModalProps, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { LiteBenefitCell, LiteEarnPromoCard } from '../explore/liteModalCells';

/**
 * Spread into the cell of each kind without a fallback, so a kind that earnFilterTabsAvailable can
 * return needs an icon and a colour here.
 */
const LOOKS = {
  fixed: { Icon: Lock, iconColor: 'accentBlue' },
  flex: { Icon: CalendarCheck, iconColor: 'accentGreen' },
} as const;

/** Explains both kinds of earn plans, and leads to them. */
export function LiteEarnLandingModal({ onReject, onResolve }: ModalProps) {
  const navigation = useNavigation();
  // The modal is resolved before the navigation starts. The navigation happens here, so whoever
  // presents the modal need not act on the result.
  const choose = () => {
    onResolve();
    earnNavigateTo(navigation);
  };
  return (
    <Modal onClose={onReject} testID="LiteEarnLandingModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.m, paddingBottom: SPACE.l }}>
        <Modal.Title>{t('liteEarn.landing.title')}</Modal.Title>
        <Modal.Text>{t('liteEarn.landing.text')}</Modal.Text>
        {earnFilterTabsAvailable().map((kind) => (
          <LiteBenefitCell
            {...LOOKS[kind]}
            description={t(`liteEarn.landing.kind.${kind}`)}
            key={kind}
            title={t(`liteEarn.overview.plans.${kind}`)}
          />
        ))}
        <LiteEarnPromoCard />
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={choose}
          testID="LiteEarnChoose"
          text={t('liteEarn.landing.choose')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}
