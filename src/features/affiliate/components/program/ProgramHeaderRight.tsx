/*
 * Supplies the right side of a header: a support button that opens the affiliate manager's tab,
 * and an info button that presents a modal with links to further affiliate screens. The modal is
 * built from one table of destinations and closes itself before it navigates.
 */
import BookOpen from 'lucide-react-native/icons/book-open';
import Handshake from 'lucide-react-native/icons/handshake';
import Trophy from 'lucide-react-native/icons/trophy';
import { SupportButton } from '#/features/support/components/SupportButton';
import { SupportManagerTab } from '#/features/support/core/supportEnums';
import {
  ButtonInfo,
  ButtonPlainPrimary,
  ModalInfo,
  type ModalProps,
  modalPresent,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { AffiliateProgramInfoRow } from '../AffiliateProgramInfoRow';
import { Line } from '../Line';

/**
 * `id` serves as the React key, the test ID and the last part of the translation key, so renaming
 * one changes its title lookup too. `as const` keeps the routes as literal types for `navigate`.
 */
const WAYS = [
  { id: 'Overview', Icon: BookOpen, route: 'AffiliateLanding' },
  { id: 'Levels', Icon: Trophy, route: 'AffiliateLevels' },
  { id: 'Partnership', Icon: Handshake, route: 'AffiliatePartnership' },
] as const;

function AffiliateProgramInfoModal({ onResolve }: ModalProps) {
  const navigation = useNavigation();
  return (
    <ModalInfo
      contentContainerStyle={{ gap: SPACE.s }}
      onClose={onResolve}
      testID="AffiliateProgramInfoModal"
      title={t('affiliate.program.headerTitle')}
    >
      {WAYS.map(({ Icon, id, route }) => (
        <AffiliateProgramInfoRow
          Icon={Icon}
          key={id}
          onPress={() => {
            // Resolving comes first, so that the modal is told to close before the next screen is
            // opened.
            onResolve();
            navigation.navigate(route);
          }}
          testID={id}
          title={t(`affiliate.program.info.${id}`)}
        />
      ))}
    </ModalInfo>
  );
}

/**
 * It needs nothing from a component, so it lives at module level and stays the same function
 * between renders.
 */
const affiliateProgramHandleInfo = () => modalPresent(AffiliateProgramInfoModal);

export function ProgramHeaderRight() {
  const navigation = useNavigation();
  return (
    <Line gap={SPACE.xl}>
      <SupportButton
        onPress={() => navigation.navigate('Support', { managerTab: SupportManagerTab.Affiliate })}
      />
      <ButtonInfo Button={ButtonPlainPrimary} onPress={affiliateProgramHandleInfo} testID="Info" />
    </Line>
  );
}
