import { SupportButton } from '#/features/support/components/SupportButton';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { useRouteIsRegistered } from '#/shared/navigation/core/useRouteIsRegistered';
import { KycScreenContent } from '../components/KycScreenContent';

function HeaderRight() {
  return useRouteIsRegistered('Support') ? <SupportButton /> : null;
}

const OPTIONS = { headerRight: () => <HeaderRight /> };

/** The verification of the user's identity. */
export function KycScreen() {
  const { name, params } = useRoute<'Kyc'>();
  useNavigationOptions(useNavigation(), OPTIONS);
  return (
    <KycScreenContent
      feature={params?.targetFeature}
      testID={name}
      welcomeFlow={params?.welcomeFlow}
    />
  );
}
