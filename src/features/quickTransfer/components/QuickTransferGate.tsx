/*
 * Decides whether a quick transfer screen may show its content. The checks go in order, from being
 * signed in through having the user's data to the feature being enabled, and the first that fails
 * shows its own state. Once they pass, `children` is called with the loaded user. For a headerless
 * screen the header options change along with these states.
 */
import type { ReactNode } from 'react';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  ButtonSimple,
  ResultInfo,
  ScreenStateNotAuthorized,
  ScreenStateResult,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AccountPending } from '#/shared/navigation/components/AccountGate';
import { NO_HEADER_BEFORE_GLASS } from '#/shared/navigation/core/navigationOptions';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';

const HEADER_PLAIN = { headerShown: true, headerTitle: '' };

type Props = {
  /**
   * A function and not ready elements, so the content is built only once there is a user to give
   * it.
   */
  children: (user: ApiUser) => ReactNode;
  /** The screen draws its own top; the gate's states need the header for its back button. */
  isHeaderless?: boolean;
};

/** Lets a signed-in user through to whom quick transfer is open. */
export function QuickTransferGate({ children, isHeaderless }: Props) {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const isEnabled = featureIsEnabled(useAppFeatures().quickSend);
  const user = useUser().data;
  const header = user && isEnabled ? NO_HEADER_BEFORE_GLASS : HEADER_PLAIN;
  // Stays above the early returns, since React needs the same hooks in the same order on each
  // render. A screen that isn't headerless passes an empty object, which overrides none of its
  // options.
  useNavigationOptions(navigation, isHeaderless ? header : {});

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // Comes after the login check; otherwise a guest without user data would be shown the pending
  // state instead of the request to sign in.
  if (!user) return <AccountPending />;
  // Below this line the feature isn't enabled for a loaded user: a sub-account gets a text of its
  // own, others the general one, and both can go on to `Support`.
  if (isEnabled) return children(user);
  return (
    <ScreenStateResult
      Result={ResultInfo}
      testID="QuickTransferDisabled"
      text={t(`quickTransfer.disabled.${user.type === 'sub' ? 'subAccount' : 'text'}`)}
      title={t('quickTransfer.disabled.title')}
    >
      <ButtonSimple
        onPress={() => navigation.navigate('Support')}
        text={t('quickTransfer.disabled.button')}
      />
    </ScreenStateResult>
  );
}
