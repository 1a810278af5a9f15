/*
 * Lists the user's price alerts and lets them be deleted one at a time or all together. Both ways
 * run through alertsDelete, wrapped by useAlertsDelete so that each button has its own pending
 * state. A notice above the list offers to turn on notifications when permission is known to be
 * lacking. The button at the bottom leads to the screen that creates an alert.
 */
import Bell from 'lucide-react-native/icons/bell';
import BellOff from 'lucide-react-native/icons/bell-off';
import Trash from 'lucide-react-native/icons/trash-2';
import { View } from 'react-native';
import { MarketIconCompact } from '#/features/markets/components/market/MarketIconCompact';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import { marketMetaTryGuess } from '#/features/markets/core/market/marketMetaGuess';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import {
  AlertSimple,
  AlertWarning,
  ButtonDeletePlain,
  ButtonIcon,
  ButtonPlainSecondary,
  ButtonSimple,
  LoadFailed,
  modalPresent,
  NestedFlashList,
  ResultSimple,
  Screen,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  SPACE,
  Styles,
  Text,
  toastInfoShow,
  useStyles,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import {
  notificationsPermissionIsAuthorized,
  notificationsPermissionRequest,
} from '#/shared/notifications/notificationsPermission';
import { notificationsPermissionQuery } from '#/shared/notifications/notificationsPermissionQuery';
import { useNotificationsHasPermission } from '#/shared/notifications/useNotificationsHasPermission';
import { appSettingsOpen } from '#/shared/other/components/modal/appSettingsOpen';
import { CustomInfoModal } from '#/shared/other/components/modal/CustomInfoModal';
import { formatMarketValue } from '../../core/openOrder/formatMarketValue';
import {
  type PriceAlert,
  PriceAlertFrequency,
  PriceAlertType,
} from '../../core/priceAlert/PriceAlert';
import {
  tradeAlertDeleteAllMutation,
  tradeAlertDeleteMutation,
  tradeAlertListQuery,
} from '../../core/priceAlert/priceAlertApi';
import { tradeCapturePriceAlertDelete } from '../../utils/analytics/tradeCapture';

/**
 * Holds what the two confirmation modals share. The name selects the texts, so "deleteAll" reads
 * "alert.deleteAll.modal.title" and its siblings. The literal types are kept by "as const", which
 * lets the result be spread into the modal's props.
 */
function question(name: 'deleteAll' | 'turnOn') {
  return {
    title: t(`alert.${name}.modal.title`),
    description: t(`alert.${name}.modal.description`),
    descriptionStyle: { textAlign: 'center' },
    iconColor: 'accentWhite',
    resolveButtonText: t(`alert.${name}.modal.resolve`),
    rejectButtonText: t(`alert.${name}.modal.reject`),
    showRejectButton: true,
  } as const;
}

/**
 * The steps depend on their order: explain, ask the system, check the answer, and only then
 * refresh what the app knows about the permission.
 */
async function notificationsTurnOn(): Promise<void> {
  // If the modal's promise rejects, nothing below runs and the system isn't asked.
  await modalPresent(CustomInfoModal, {
    ...question('turnOn'),
    Icon: Bell,
    iconBackgroundColor: 'accentBlue',
    testID: 'TurnOnNotificationsModal',
  });
  await notificationsPermissionRequest();
  // The answer is read back rather than taken from the request. Without permission at this point,
  // the app's settings are opened as the other way to grant it.
  if (!(await notificationsPermissionIsAuthorized())) appSettingsOpen();
  // Makes the permission query stale, so that the notice on the screen can follow the new state.
  await queryInvalidate(notificationsPermissionQuery());
}

/** Without an alert all of them, after asking. */
async function alertsDelete(alert?: PriceAlert): Promise<void> {
  // An absent alert means every alert, so a caller that wants to delete a single one must make
  // sure that it passes it.
  const all = !alert;
  if (all) {
    // Awaited outside the try block: a rejected question ends the function before any deletion and
    // isn't recorded as a failed one.
    await modalPresent(CustomInfoModal, {
      ...question('deleteAll'),
      Icon: Trash,
      iconBackgroundColor: 'accentOrange',
      testID: 'DeleteAllAlertsModal',
    });
  }
  try {
    if (alert) await mutationExecute(tradeAlertDeleteMutation(), alert.alertId);
    else await mutationExecute(tradeAlertDeleteAllMutation(), undefined);
  } catch (error) {
    // Recorded here and thrown on, so that the action running this function learns of the failure
    // and the success message is skipped.
    tradeCapturePriceAlertDelete({ all, error: captureErrorMake(error) });
    throw error;
  }
  tradeCapturePriceAlertDelete({ all, error: null });
  toastInfoShow(t(all ? 'alert.create.deleteAll.done' : 'alert.create.delete.done'));
}

/**
 * Each call creates a separate action. While one row is deleting, only that row's button is
 * disabled, not those of the other rows or the button for all.
 */
function useAlertsDelete(alert?: PriceAlert) {
  return useAction(() => alertsDelete(alert), { whereToLook: t('alert.unknown') });
}

/** The prices that the user wants to be told of. */
export function AlertsScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<'Alerts'>();
  const isLoggedIn = useIsLoggedIn();
  // Alerts and isError are looked at together below, since a failed refetch can leave earlier
  // alerts in place.
  const { data: alerts, isError, refetch } = useQuery(tradeAlertListQuery());
  const { data: mayNotify } = useNotificationsHasPermission();
  const deleteAll = useAlertsDelete();

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // Loading is shown only with neither data nor an error. An error without data goes on to the
  // screen, where it can be retried; an error with older data keeps showing the list.
  if (!alerts && !isError) return <ScreenStateLoading />;
  // The permission notice needs an explicit false, so it doesn't flash up while the permission is
  // still undefined. The button for deleting all appears from 2 alerts on, because with 1 the
  // row's own button does the same.
  return (
    <Screen testID="Alerts">
      <Screen.Content withRefresh>
        {mayNotify === false && (
          <AlertSimple
            Icon={BellOff}
            style={{ marginBottom: SPACE.s }}
            text={t('alert.turnOn.text')}
            title={t('alert.turnOn.title')}
          >
            <ButtonSimple
              Button={AlertWarning.Button}
              onPress={notificationsTurnOn}
              size="xs"
              testID="AlertsTurnOn"
              text={t('alert.turnOn.modal.resolve')}
            />
          </AlertSimple>
        )}
        {!alerts && <LoadFailed onRetry={refetch} title={t('alert.list.failed')} />}
        {alerts && (
          <NestedFlashList
            data={alerts}
            keyExtractor={({ alertId }) => alertId}
            ListEmptyComponent={
              <ResultSimple text={t('alert.list.empty.text')} title={t('alert.list.empty.title')} />
            }
            renderItem={({ item }) => <AlertRow alert={item} />}
          />
        )}
        {alerts && alerts.length > 1 && (
          <ButtonSimple
            Button={ButtonDeletePlain}
            disabled={deleteAll.isPending}
            onPress={deleteAll.run}
            style={{ alignSelf: 'center', marginTop: SPACE.l }}
            testID="AlertsDeleteAll"
            text={t('alert.deleteAll.modal.resolve')}
          />
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          // An alert that is being written may lie beneath.
          onPress={() => navigation.navigate('AlertCreate', params, { pop: true })}
          testID="AlertAdd"
          text={t('alert.list.add')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

function AlertRow({ alert }: { alert: PriceAlert }) {
  const styles = useStyles(sheet);
  const { data } = useMarketMeta(alert.market);
  // The guess from the name fills in until the details arrive or if they never do. It can come up
  // empty too, and then the row leaves out the icon and the pair name but keeps its condition and
  // delete button.
  const market = data ?? marketMetaTryGuess(alert.market ?? '');
  const remove = useAlertsDelete(alert);
  // A missing or empty price marks an alert on a percentage, so the price has to be tested first.
  const value = alert.price
    ? formatMarketValue(alert.price, { market, side: 'money', withTicker: true })
    : formatPercent(alert.percentage);
  // The type comes from the server and may be one that isn't in the enum. It is checked before it
  // becomes part of a translation key, for which there might be no text.
  const isTold = Object.values(PriceAlertType).includes(alert.type);
  // The value type is widened so that includes accepts a periodicity that is undefined or
  // unlisted; in either case the line is left out.
  const hasFrequency = Object.values<string | undefined>(PriceAlertFrequency).includes(
    alert.periodicity,
  );
  // Of an alert with an unlisted type only the value remains. The same string goes into the delete
  // button's accessibility label, which tells the rows apart for a screen reader.
  const condition = isTold ? `${t(`alert.option.${alert.type}`)} ${value}` : value;
  return (
    <View style={styles.row} testID="AlertRow">
      {market && <MarketIconCompact market={market} size={36} />}
      <View style={styles.texts}>
        {market && <MarketPairName color="textHead" font="InterMedium" market={market} />}
        <Text color="textHead">{condition}</Text>
        {hasFrequency && <Text variant="body-s">{t(`alert.option.${alert.periodicity}`)}</Text>}
      </View>
      <ButtonIcon
        accessibilityLabel={t('alert.list.delete', { condition })}
        Button={ButtonPlainSecondary}
        disabled={remove.isPending}
        Icon={Trash}
        onPress={remove.run}
        testID="AlertDelete"
      />
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  row: {
    alignItems: 'center',
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: SPACE.m,
    paddingVertical: SPACE.m,
  },
  texts: { alignItems: 'flex-start', flex: 1, gap: SPACE.xxs },
}));
