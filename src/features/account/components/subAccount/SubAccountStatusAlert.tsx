/*
 * Reduces a sub-account's status and verification to one state, and shows it as an alert with
 * title and description or as a badge with the title alone. Both go through stateOf, so they can't
 * disagree about the same account.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import {
  AlertError,
  AlertSimple,
  AlertSuccess,
  AlertWarning,
  BadgeCritical,
  BadgeSimple,
  BadgeWarning,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  type SubAccount,
  SubAccountStatus,
  subAccountKycIsVerified,
} from '../../core/subAccount/SubAccount';

/**
 * The keys are the possible states and also parts of the translation keys, so a new state needs an
 * alert here and two texts.
 */
const ALERTS = {
  active: AlertSuccess,
  blocker: AlertError,
  notVerified: AlertWarning,
  unconfirmed: AlertWarning,
};

/** The status goes before the verification. */
function stateOf({ kycStatus, status }: SubAccount): keyof typeof ALERTS {
  if (status === SubAccountStatus.Unconfirmed) return 'unconfirmed';
  // A blocked sub-account that isn't verified either ends here as blocker, and its verification
  // isn't looked at.
  if (status === SubAccountStatus.Blocked) return 'blocker';
  return subAccountKycIsVerified(kycStatus) ? 'active' : 'notVerified';
}

type SubAccountStatusAlertProps = { account: SubAccount; style?: StyleProp<ViewStyle> };

export function SubAccountStatusAlert({ account, style }: SubAccountStatusAlertProps) {
  const state = stateOf(account);
  return (
    <AlertSimple
      Alert={ALERTS[state]}
      style={style}
      testID="SubAccountStatusAlert"
      text={t(`screen.subacc.component.${state}.desc`)}
      title={t(`screen.subacc.component.${state}.title`)}
    />
  );
}

/** Nothing while all is well. */
export function SubAccountStatusBadge({ account }: { account: SubAccount }) {
  const state = stateOf(account);
  if (state === 'active') return null;
  // Both unconfirmed and notVerified get the warning badge.
  return (
    <BadgeSimple
      Badge={state === 'blocker' ? BadgeCritical : BadgeWarning}
      text={t(`screen.subacc.component.${state}.title`)}
    />
  );
}
