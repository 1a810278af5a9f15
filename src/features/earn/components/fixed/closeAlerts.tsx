// What closing a fixed plan before its term means.
import type { StyleProp, ViewStyle } from 'react-native';
import { EarnFixedCloseFeeReason } from '#/shared/api/core/enums/earnEnums';
import { AlertSimple, AlertSuccess, SvgAlertFilled } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type Placed = { style?: StyleProp<ViewStyle> };

/**
 * The reason for the fee decides the alert: one that applies gives the filled icon with a title
 * and a text, the two free cases a success alert with a title alone.
 */
export function EarnFixedPeriodicCloseAlert({
  feeReason,
  style,
}: Placed & { feeReason: EarnFixedCloseFeeReason | null | undefined }) {
  const free = (title: string) => <AlertSimple Alert={AlertSuccess} style={style} title={title} />;
  switch (feeReason) {
    case EarnFixedCloseFeeReason.Applies:
      return (
        <AlertSimple
          Icon={SvgAlertFilled}
          style={style}
          text={t('earn.v2.periodic.close.alert.applies.text')}
          title={t('earn.periodic.close.alert.applies.title')}
        />
      );
    case EarnFixedCloseFeeReason.NoPayoutYet:
      return free(t('earn.v2.periodic.close.alert.noPayoutYet'));
    case EarnFixedCloseFeeReason.WaiverPassed:
      return free(t('earn.v2.periodic.close.alert.waiverPassed'));
    // Null, undefined and a reason not listed here show nothing, so a new enum member stays silent
    // until it gets a case.
    default:
      return null;
  }
}

/**
 * Takes no reason: the plain close modals show it whatever the figures are.
 */
export function EarnFixedEarlyClosureAlert({ style }: Placed) {
  return (
    <AlertSimple
      Icon={SvgAlertFilled}
      style={style}
      text={t('earn.earlyClosure.alert.text')}
      title={t('earn.earlyClosure.alert.title')}
    />
  );
}
