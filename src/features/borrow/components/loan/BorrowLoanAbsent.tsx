/*
 * Decides what to show when a loan's screen has no loan to draw. The checks run from the least to
 * the most certain: not logged in, no list because of a failure, still waiting, and only then the
 * message that the loan is gone. That message can also take up the answer of a closing request for
 * the same ticker, and it offers the way back to the list.
 */
import { useIsFocused } from '@react-navigation/native';
import { actionSubject } from '#/shared/action/actionSubject';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  ButtonSimple,
  ResultInfo,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateResult,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  borrowActiveListQuery,
  borrowCloseMutation,
  borrowSpotCloseMutation,
} from '../../core/api/borrowActive';
import { BorrowTab } from '../../core/borrowEnums';
import { borrowNavigateToList } from '../../utils/borrowActions';

/**
 * The app's features go along with the navigation, so the helper can take them into account when
 * it leads to the active loans.
 */
export function BorrowToListButton() {
  const navigation = useNavigation();
  const features = useAppFeatures();
  return (
    <ButtonSimple
      onPress={() => borrowNavigateToList(navigation, features, BorrowTab.Active)}
      testID="BorrowToList"
      text={t('borrow.toList')}
    />
  );
}

/**
 * The two requests that can close a loan. Either may have ended this one, so the result below is
 * given a subject for both, each bound to the ticker.
 */
const ENDINGS = [borrowCloseMutation, borrowSpotCloseMutation];

type BorrowLoanAbsentProps = {
  /** The screen's own request is under way: the stream may tell of its result before the answer. */
  isEnding: boolean;
  ticker: string;
};

/** Stands for the screen of a loan that the live list doesn't have: not yet, or not any more. */
export function BorrowLoanAbsent({ isEnding, ticker }: BorrowLoanAbsentProps) {
  const isLoggedIn = useIsLoggedIn();
  const isFocused = useIsFocused();
  const { data, isError, refetch } = useQueryRealtime(borrowActiveListQuery());
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // An error matters only while there is no list at all; with an older one at hand the checks go
  // on.
  if (!data && isError) {
    return (
      <ScreenStateFailed
        onRetry={refetch}
        text={t('borrow.active.failedText')}
        title={t('borrow.active.failed')}
      />
    );
  }
  // While the screen's own request runs, the loan may already have left the list, and the message
  // would come before the answer. A screen out of focus waits as well, so it doesn't announce the
  // end from behind another one.
  if (!data || isEnding || !isFocused) return <ScreenStateLoading />;
  return (
    <ScreenStateResult
      answers={ENDINGS.map((ending) => actionSubject(ending, ticker))}
      Result={ResultInfo}
      testID="BorrowLoanGone"
      text={t('borrow.gone.text')}
      title={t('borrow.gone.title', { ticker })}
    >
      <BorrowToListButton />
    </ScreenStateResult>
  );
}
