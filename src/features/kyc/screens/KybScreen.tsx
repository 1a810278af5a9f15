/*
 * Shows how far the verification of a business has come, and lets the user go on with it in the
 * browser. The screen first rules out a missing login, a switched-off feature and absent data, in
 * that order, and then hands the status to a switch that picks the view. A press in a view that
 * offers one requests a link, which is opened once the request has succeeded.
 */
import { browserOpen } from '#/platform/browserOpen';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ResultInfo,
  ScreenStateAbsent,
  ScreenStateNotAuthorized,
  ScreenStateResult,
  useAnnounced,
} from '#/shared/designSystem';
import { ScreenStateGoBack } from '#/shared/designSystem/components/screen/ScreenStateNotFound';
import { t } from '#/shared/localization/t';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  KybStatusApproved,
  KybStatusOther,
  KybStatusPending,
  KybStatusRejected,
  KybStatusStarted,
} from '../components/KybStatus';
import { type KybInfo, kybInfoQuery, kybLinkGenerateMutation } from '../core/api/kyb';
import { KybInfoStatus } from '../core/kycEnums';

const TEST_ID = 'KybScreen';

/** What the user waits for. */
const RESULTS: Partial<Record<KybInfoStatus, string>> = {
  [KybInfoStatus.Approved]: 'kyb.approved.title',
  [KybInfoStatus.Rejected]: 'kyb.rejected.title',
};

type KybInfoStatusProps = { onPress: () => unknown; status: KybInfo['status'] };

/**
 * Being a component of its own lets it call the `useAnnounced` hook, which couldn't stand after
 * the early returns of the screen.
 */
function KybInfoStatusShown({ onPress, status }: KybInfoStatusProps) {
  // Only approval and rejection have an entry in `RESULTS`; for the others, and for no status,
  // `undefined` is passed on.
  const result = status ? RESULTS[status] : undefined;
  useAnnounced(result && t(result));
  switch (status) {
    case KybInfoStatus.Approved:
      return <KybStatusApproved testID={TEST_ID} />;
    case KybInfoStatus.Pending:
      return <KybStatusPending testID={TEST_ID} />;
    case KybInfoStatus.Rejected:
      return <KybStatusRejected testID={TEST_ID} />;
    // Refused, expired, begun, not begun or without a status: in each case the next move is the
    // user's, so they share the view with a button.
    case KybInfoStatus.Disapproved:
    case KybInfoStatus.Expired:
    case KybInfoStatus.Inited:
    case KybInfoStatus.NotStarted:
    case null:
    case undefined:
      return <KybStatusStarted onPress={onPress} testID={TEST_ID} />;
    // Reached by a status that the enum doesn't know; the user still gets a view that can be
    // pressed.
    default:
      return <KybStatusOther onPress={onPress} testID={TEST_ID} />;
  }
}

/** Where the verification of the user's business stands. */
export function KybScreen() {
  // The hooks come before the first return, since React needs them called in the same order on
  // each render.
  const isLoggedIn = useIsLoggedIn();
  const features = useAppFeatures();
  const { data: info, isError, refetch } = useQuery(kybInfoQuery());
  const apply = useAction(() => mutationExecute(kybLinkGenerateMutation(), undefined), {
    onDone: ({ link }) => browserOpen(link),
  });

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (!featureIsEnabled(features.kyb)) {
    return (
      <ScreenStateResult
        Result={ResultInfo}
        testID={TEST_ID}
        text={t('kyb.unavailable.text')}
        title={t('kyb.unavailable.title')}
      >
        <ScreenStateGoBack text={t('global.screenState.notFound.goBack')} />
      </ScreenStateResult>
    );
  }
  // Tests the data and not the error, so a failure while `info` is at hand leaves the status on
  // screen.
  if (!info) {
    return <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('kyb.failed')} />;
  }
  return <KybInfoStatusShown onPress={apply.run} status={info.status} />;
}
