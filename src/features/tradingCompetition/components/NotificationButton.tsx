/*
 * Shows a bell to logged-in users that opens a modal with a single switch for competition
 * notifications. The modal reads the subscription from a query and changes it through a mutation;
 * the button itself loads nothing, so the request waits until the modal is opened.
 */
import Bell from 'lucide-react-native/icons/bell';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  LoadFailed,
  ModalInfo,
  type ModalProps,
  modalPresent,
  RowToggle,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  tradingCompetitionSubscribeMutation,
  tradingCompetitionSubscriptionQuery,
} from '../core/tradingCompetitionApi';

function NotificationModal({ onResolve }: ModalProps) {
  const { data, isError, refetch } = useQuery(tradingCompetitionSubscriptionQuery());
  // Takes the value that the switch is being moved to, not the current one, so run can serve
  // directly as its handler.
  const change = useAction((isSubscribed: boolean) =>
    mutationExecute(tradingCompetitionSubscribeMutation(), { isSubscribed }),
  );
  // The failure replaces the switch only when there is no data at all; an error with data at hand
  // keeps the switch. Before the first answer the switch shows as loading and off, which says
  // nothing yet about the subscription.
  return (
    <ModalInfo
      onClose={onResolve}
      testID="CompetitionNotificationModal"
      text={t('competition.notifications.text')}
      title={t('competition.notifications.title')}
    >
      {!data && isError ? (
        <LoadFailed onRetry={refetch} size="s" title={t('competition.notifications.failed')} />
      ) : (
        <RowToggle
          loading={!data || change.isPending}
          onValueChange={change.run}
          style={{ marginTop: SPACE.s }}
          testID="CompetitionSubscription"
          title={t('competition.notifications.switch')}
          value={data?.isSubscribed ?? false}
        />
      )}
    </ModalInfo>
  );
}

export function NotificationButton() {
  if (!useIsLoggedIn()) return null;
  return (
    <ButtonIcon
      accessibilityLabel={t('competition.notifications.title')}
      Button={ButtonPlainPrimary}
      Icon={Bell}
      onPress={() => modalPresent(NotificationModal, undefined)}
      testID="Notification"
    />
  );
}
