// What stands in place of a check that can't be claimed.

import { actionSubject } from '#/shared/action/actionSubject';
import {
  ButtonSimple,
  ResultEmpty,
  ResultError,
  type ResultMember,
  ResultPending,
  ResultSuccess,
  ResultWarning,
  ScreenStateResult,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { checkClaimMutation } from '../core/api/checkClaims';
import type { CheckDetails } from '../core/api/checks';
import { checkAmountFormat } from '../core/checkRules';
import { CheckStatusReason } from '../core/checksEnums';

type CheckResultProps = { testID?: string };
type CheckOutcomeProps = CheckResultProps & { check: CheckDetails };

/**
 * Whatever `ScreenStateResult` is given besides its button; `CheckResult` spreads all of it
 * through unchanged.
 */
type CheckResultTexts = {
  Result: ResultMember;
  answers?: readonly string[];
  testID: string;
  text?: string;
  title: string;
};

/**
 * The shell that the results share, with one way out. `popTo` goes back to `Tabs` instead of
 * pushing a second one, so the screens of the check come off the stack.
 */
function CheckResult(props: CheckResultTexts) {
  const navigation = useNavigation();
  return (
    <ScreenStateResult {...props}>
      <ButtonSimple
        onPress={() => navigation.popTo('Tabs', { screen: 'Home' })}
        testID="GoBack"
        text={t('checks.resultButton.returnKx')}
      />
    </ScreenStateResult>
  );
}

/**
 * Takes no check, as a lookup that found nothing has none to give.
 */
export function ChecksNotFoundResult({ testID = 'ChecksNotFoundResult' }: CheckResultProps) {
  return (
    <CheckResult
      Result={ResultError}
      testID={testID}
      text={t('checks.result.notFound.description')}
      title={t('checks.result.notFound.title')}
    />
  );
}

export function ChecksUnavailableResult({ testID = 'ChecksUnavailableResult' }: CheckResultProps) {
  // The result takes a single string, so the two translations are joined with a blank line between
  // them.
  const text = `${t('checks.result.unavailable.description1')}\n\n${t('checks.result.unavailable.description2')}`;
  return (
    <CheckResult
      Result={ResultEmpty}
      testID={testID}
      text={text}
      title={t('checks.result.unavailable.title')}
    />
  );
}

export function ChecksBlockedResult({ testID = 'ChecksBlockedResult' }: CheckResultProps) {
  return (
    <CheckResult
      Result={ResultWarning}
      testID={testID}
      text={t('checks.result.blocked.description')}
      title={t('checks.result.blocked.title')}
    />
  );
}

export function ChecksCanceledResult({
  check,
  testID = 'ChecksCanceledResult',
}: CheckOutcomeProps) {
  // Partial on purpose of the type: a reason without an entry gives undefined, just like a check
  // without a reason, and then only the title speaks. A check with `CancelledByUser` gets the
  // `byUser` text.
  const texts: Partial<Record<CheckStatusReason, string>> = {
    [CheckStatusReason.CancelledByAdmin]: t('checks.result.canceled.byAdmin'),
    [CheckStatusReason.CancelledByUser]: t('checks.result.canceled.byUser'),
  };
  // Who it was needn't be told.
  const text = check.statusReason ? texts[check.statusReason] : undefined;
  return (
    <CheckResult
      Result={ResultError}
      testID={testID}
      text={text}
      title={t('checks.result.canceled.title')}
    />
  );
}

export function ChecksSuccessResult({ check, testID = 'ChecksSuccessResult' }: CheckOutcomeProps) {
  // The check can be passed whole, since the formatter works from `amount` and `ticker`.
  const text = t('checks.result.success.description', { amount: checkAmountFormat(check) });
  // `answers` names the claim of this one check, by mutation and id. The progress result uses the
  // same subject, so both stand for the same action, and a claim of another check has a different
  // one.
  return (
    <CheckResult
      answers={[actionSubject(checkClaimMutation, check.id)]}
      Result={ResultSuccess}
      testID={testID}
      text={text}
      title={t('checks.result.success.title')}
    />
  );
}

/** `text` is for the one who has claimed, and knows what goes where. */
export function ChecksProgressResult({
  check,
  testID = 'ChecksProgressResult',
  text,
}: CheckOutcomeProps & { text?: string }) {
  // `??` falls back only when `text` is null or undefined, so an empty string would be shown as it
  // is. The standard wording names the amount.
  return (
    <CheckResult
      answers={[actionSubject(checkClaimMutation, check.id)]}
      Result={ResultPending}
      testID={testID}
      text={text ?? t('checks.result.progress.description', { amount: checkAmountFormat(check) })}
      title={t('checks.result.progress.title')}
    />
  );
}
