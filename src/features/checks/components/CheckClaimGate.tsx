/*
 * Decides whether a check's claim steps are shown or a result in their place. CheckGate supplies
 * the check, resultRender picks the result for its state, and the children are rendered only when
 * there is none.
 */
import type { ComponentProps, ReactNode } from 'react';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import type { CheckDetails } from '../core/api/checks';
import { checkClaimIsUnderWay, checkIsClaimable } from '../core/checkRules';
import { CheckStatusCode } from '../core/checksEnums';
import { CheckGate } from './checkGates';
import {
  ChecksBlockedResult,
  ChecksCanceledResult,
  ChecksProgressResult,
  ChecksSuccessResult,
  ChecksUnavailableResult,
} from './checkResults';

/**
 * Undefined means that the check can be claimed. A claim under way is tested before the status, so
 * its progress is shown whatever the switch would pick. Statuses without a case of their own end
 * as unavailable.
 */
function resultRender(check: CheckDetails): ReactNode {
  if (checkIsClaimable(check)) return undefined;
  if (checkClaimIsUnderWay(check)) return <ChecksProgressResult check={check} />;
  switch (check.status) {
    case CheckStatusCode.Claimed:
      return <ChecksSuccessResult check={check} />;
    case CheckStatusCode.Frozen:
      return <ChecksBlockedResult />;
    case CheckStatusCode.Cancelled:
      return <ChecksCanceledResult check={check} />;
    default:
      return <ChecksUnavailableResult />;
  }
}

/** Lets through while the check can be claimed; otherwise tells what has become of it. */
export function CheckClaimGate({ checkId, children }: ComponentProps<typeof CheckGate>) {
  const checkRender = (check: CheckDetails) => {
    const result = resultRender(check);
    if (!result) return children(check);
    return (
      <>
        <NavigationHeader />
        {result}
      </>
    );
  };
  return <CheckGate checkId={checkId}>{checkRender}</CheckGate>;
}
