/*
 * Hands the route's params to the content of the identity verification, and puts a support button
 * into the header.
 */
import { SupportButton } from '#/features/support/components/SupportButton';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { KycScreenContent } from '../components/KycScreenContent';

/**
 * Kept outside the component, so that each render passes the same object to
 * `useNavigationOptions`.
 */
const OPTIONS = { headerRight: () => <SupportButton /> };

/** The verification of the user's identity. */
export function KycScreen() {
  // The route may be opened without params, hence the optional access below.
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
