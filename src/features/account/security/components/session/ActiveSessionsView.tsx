/*
 * Shows a session as a card with its device, times, country and IP address, and a button that ends
 * it. Sessions known to belong to another device end at once with a toast. The current one, or one
 * the server doesn't mark, goes through a modal first, since ending it may sign the user out here.
 * Both ways run the same mutation with the session's id.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonDeletePlain,
  ButtonSimple,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  RADIUS,
  SPACE,
  Styles,
  Text,
  toastSuccessShow,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import {
  type AccountSession,
  accountSessionTerminateMutation,
} from '../../core/api/accountSessions';
import { userAgentDescribe } from '../../utils/userAgentDescribe';
import { DeviceIcon } from './DeviceIcon';
import { InfoActiveSessionsView } from './InfoActiveSessionsView';

/** Asks before it signs this device out, or one that may be this. */
function SessionEndModal({
  onReject,
  onResolve,
  payload: { id, isCurrent },
}: ModalProps<Pick<AccountSession, 'id' | 'isCurrent'>>) {
  // Follows the three states of isCurrent: true gets the texts for this device, while undefined
  // gets the more careful ones, as the session may or may not be this device's.
  const texts = isCurrent ? 'activeSessions.modal.end' : 'activeSessions.modal.endAny';
  // Resolves only after the mutation succeeded. When it fails, the error goes on to ModalConfirm
  // and onResolve isn't called.
  const confirm = async () => {
    await mutationExecute(accountSessionTerminateMutation(), { id });
    onResolve();
  };
  return (
    <ModalConfirm
      closeText={t('activeSessions.button.cancel')}
      confirmText={t('activeSessions.button.logOut')}
      horizontal
      onClose={onReject}
      onConfirm={confirm}
      testID="SessionEndModal"
      text={t(`${texts}.description`)}
      title={t(`${texts}.title`)}
    />
  );
}

type ActiveSessionsViewProps = { session: AccountSession; style?: StyleProp<ViewStyle> };

/** One device on which the account is signed in. */
export function ActiveSessionsView({ session, style }: ActiveSessionsViewProps) {
  // The sheet below depends on the theme, so its styles come through this hook instead of being
  // read directly.
  const styles = useStyles(sheet);
  const { id, isCurrent, userAgent } = session;

  const end = async () => {
    // Compared with false on purpose: undefined means that the session may be this one. A plain
    // truth check would end such a session without asking.
    if (isCurrent !== false) {
      void modalPresent(SessionEndModal, { id, isCurrent });
      return;
    }
    // There is no modal on this way to deal with a failure, so the error is caught and reported
    // here. The toast stands after the await and is skipped when the call fails.
    try {
      await mutationExecute(accountSessionTerminateMutation(), { id });
      toastSuccessShow(t('activeSessions.toast.ended'));
    } catch (error) {
      actionErrorReport(error);
    }
  };

  // Here isCurrent is used by its truth, so an unmarked session gets the "end" label and its real
  // last activity, not "now". The last line adds lineLast after line, which takes the border away
  // at the card's bottom.
  return (
    <View style={[styles.card, style]} testID="ActiveSession">
      <View style={styles.title}>
        <DeviceIcon userAgent={userAgent} />
        <Text.Heading numberOfLines={1} style={{ flex: 1 }} variant="h4">
          {userAgentDescribe(userAgent) ?? t('activeSessions.device.unknown')}
        </Text.Heading>
        <ButtonSimple
          autoLoading
          Button={ButtonDeletePlain}
          onPress={end}
          size="s"
          testID="ActiveSessionEnd"
          text={isCurrent ? t('activeSessions.button.logOut') : t('activeSessions.button.end')}
        />
      </View>
      <InfoActiveSessionsView
        style={styles.line}
        title={t('activeSessions.info.lastActivity')}
        value={isCurrent ? t('activeSessions.info.now') : dateFormatSeconds(session.lastActivity)}
      />
      <InfoActiveSessionsView
        style={styles.line}
        title={t('activeSessions.info.signedIn')}
        value={dateFormatSeconds(session.createdAt)}
      />
      <InfoActiveSessionsView
        style={styles.line}
        title={t('activeSessions.info.country')}
        value={session.country}
      />
      <InfoActiveSessionsView
        style={[styles.line, styles.lineLast]}
        title={t('activeSessions.info.ipAddress')}
        type="copy"
        value={session.ipAddress}
      />
    </View>
  );
}

/**
 * The themed colours and shadow are why this is a function of the theme. lineLast has to come
 * after line in a style array, or the border of line would win.
 */
const sheet = Styles.create(({ theme }) => ({
  card: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.s,
    ...theme.shadow.s,
  },
  title: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, minHeight: 44 },
  line: { borderBottomColor: theme.color.border, borderBottomWidth: 1, minHeight: 40 },
  lineLast: { borderBottomWidth: 0 },
}));
