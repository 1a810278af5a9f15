/*
 * Shows one switch for each permission and keeps no state: the caller passes the value and stores
 * what comes back.
 */
import { type Color, Row, RowToggle } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { SubAccountPermissions } from '../../core/subAccount/SubAccount';

/**
 * Each name is also part of a translation key and a test ID, and their order is that of the rows.
 */
export const SUB_ACCOUNT_PERMISSIONS = ['spotEnabled', 'collateralEnabled'] as const;

type SubAccountPermissionRowsProps = {
  backgroundColor?: Color;
  /**
   * Gets the whole set: with only spotEnabled on, switching collateralEnabled on passes both as
   * true.
   */
  onChange: (permissions: SubAccountPermissions) => void;
  value: SubAccountPermissions;
};

/** The switches for where a sub-account may trade. */
export function SubAccountPermissionRows({
  backgroundColor,
  onChange,
  value,
}: SubAccountPermissionRowsProps) {
  return (
    <Row.Container backgroundColor={backgroundColor}>
      {SUB_ACCOUNT_PERMISSIONS.map((name) => (
        <RowToggle
          key={name}
          onValueChange={(isOn) => onChange({ ...value, [name]: isOn })}
          testID={`SubAccountPermission/${name}`}
          title={t(`screen.subacc.access.${name}`)}
          value={value[name]}
        />
      ))}
    </Row.Container>
  );
}
