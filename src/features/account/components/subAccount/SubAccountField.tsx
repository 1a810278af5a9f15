/*
 * Draws a sub-account as a row to press, with its avatar, alias and email. The caller decides what
 * stands at the end, and without it that block is left out.
 */
import type { ReactNode } from 'react';
import { Row, type RowProps } from '#/shared/designSystem';
import { SubAccountAvatar } from '#/shared/designSystem/components/badge/SubAccountAvatar';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import type { SubAccount } from '../../core/subAccount/SubAccount';

type SubAccountFieldProps = Pick<RowProps, 'isSelected'> & {
  account: SubAccount;
  onPress: () => void;
  /** What stands at the row's end. */
  children?: ReactNode;
};

/** One sub-account in a list. */
export function SubAccountField({ account, children, isSelected, onPress }: SubAccountFieldProps) {
  // An email of null and one that is undefined are told apart: null shows the text for having no
  // email, undefined shows the mark for a missing value. A missing avatar colour falls back to
  // grey.
  const { alias, avatarColor, email } = account;
  return (
    <Row isSelected={isSelected} onPress={onPress} testID="SubAccountField">
      <SubAccountAvatar color={avatarColor ?? 'accentGrey'} name={alias} size={40} />
      <Row.TextBlock>
        <Row.Label numberOfLines={1}>{alias}</Row.Label>
        <Row.Text color="textHint" numberOfLines={1} variant="body-s">
          {email === null ? t('screen.subacc.list.noEmail') : (email ?? FORMAT_MISSING)}
        </Row.Text>
      </Row.TextBlock>
      {children && <Row.Content>{children}</Row.Content>}
    </Row>
  );
}
