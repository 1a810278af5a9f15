import { ResultSuccess, ScreenStateResult } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { BorrowToListButton } from '../components/loan/BorrowLoanAbsent';

/** Ends a close or a repayment that left nothing owed. */
export function BorrowSuccessScreen() {
  return (
    <ScreenStateResult
      Result={ResultSuccess}
      testID="BorrowSuccess"
      text={t('borrow.success.text')}
      title={t('borrow.success.title')}
    >
      <BorrowToListButton />
    </ScreenStateResult>
  );
}
