import { ResultSuccess, Screen, ScreenStateResult } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { BorrowToListButton } from '../components/loan/BorrowLoanAbsent';

/** Ends a close or a repayment that left nothing owed. */
export function BorrowSuccessScreen() {
  const { t } = useTranslation();
  return (
    <ScreenStateResult
      Result={ResultSuccess}
      Screen={Screen}
      testID="BorrowSuccess"
      text={t('borrow.success.text')}
      title={t('borrow.success.title')}
    >
      <BorrowToListButton />
    </ScreenStateResult>
  );
}
