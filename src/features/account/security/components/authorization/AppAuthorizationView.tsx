/*
 * Draws a card for one authorized application, with its name, its date and two buttons. Each
 * button opens a modal through modalPresent and hands it the data it needs as payload. One modal
 * lists the scopes, the other asks for confirmation and then runs the removal mutation.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonDeletePlain,
  ButtonSecondary,
  ButtonSimple,
  ModalConfirm,
  ModalInfo,
  type ModalProps,
  modalPresent,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { dayFormat } from '#/shared/time/dateFormat';
import {
  type AppAuthorizationScope,
  type AppAuthorizationToken,
  appAuthorizationRemoveMutation,
} from '../../core/api/appAuthorizations';

/** Takes access back from one application. */
function RemoveAppAuthorizationModal({
  onReject,
  onResolve,
  payload: { token },
}: ModalProps<{ token: AppAuthorizationToken }>) {
  // clientId and usedId tell the request which authorization to remove, while clientName is used
  // only in the texts.
  const { clientId, clientName, usedId } = token;
  const confirm = async () => {
    // The modal resolves only after the request has succeeded. A rejection passes on to
    // ModalConfirm through the promise of confirm, and onResolve isn't called.
    await mutationExecute(appAuthorizationRemoveMutation(), { clientId, usedId });
    onResolve();
  };
  return (
    <ModalConfirm
      closeText={t('appAuthorization.modal.button.cancel.title')}
      confirmText={t('appAuthorization.modal.button.confirm.title')}
      horizontal
      onClose={onReject}
      onConfirm={confirm}
      testID="RemoveAppAuthorizationModal"
      text={t('appAuthorization.modal.one.description', { name: clientName })}
      title={t('appAuthorization.modal.one.title', { name: clientName })}
    />
  );
}

/** What an application may do. */
function AppAuthorizationScopeModal({
  onReject,
  payload: { scopes },
}: ModalProps<{ scopes: AppAuthorizationScope[] }>) {
  // An empty list joins to an empty string, which is falsy, so || puts FORMAT_MISSING in its
  // place. With ?? the text would stay empty.
  return (
    <ModalInfo
      closeText={t('appAuthorization.scopeModal.button.close.title')}
      onClose={onReject}
      testID="AppAuthorizationScopeModal"
      text={scopes.map(({ name }) => name).join(', ') || FORMAT_MISSING}
      title={t('appAuthorization.scopeModal.title')}
    />
  );
}

/**
 * style is applied after the card's own style, so the caller can adjust it, for instance with a
 * margin.
 */
type AppAuthorizationViewProps = { token: AppAuthorizationToken; style?: StyleProp<ViewStyle> };

/** One application that may act for the user. */
export function AppAuthorizationView({ token, style }: AppAuthorizationViewProps) {
  const styles = useStyles(sheet);
  // createdAt is compared with null below and not tested for truth, so a timestamp of 0 would
  // still show its date. The remove button needs an identifier: usedId counts only when clientId
  // is null or undefined, and without either the button is left out.
  const { clientId, clientName, createdAt, scopes, usedId } = token;
  return (
    <View style={[styles.card, style]} testID="AppAuthorization">
      <View style={{ gap: SPACE.xxs }}>
        <Text.Heading numberOfLines={1} variant="h4">
          {clientName}
        </Text.Heading>
        {createdAt != null && (
          <Text>{t('appAuthorization.item.date', { date: dayFormat(createdAt) })}</Text>
        )}
      </View>
      <View style={styles.buttons}>
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => modalPresent(AppAuthorizationScopeModal, { scopes })}
          size="s"
          testID="AppAuthorizationScopes"
          text={t('appAuthorization.item.scopes')}
        />
        {(clientId ?? usedId) && (
          <ButtonSimple
            Button={ButtonDeletePlain}
            onPress={() => modalPresent(RemoveAppAuthorizationModal, { token })}
            size="s"
            testID="AppAuthorizationRemove"
            text={t('appAuthorization.item.remove')}
          />
        )}
      </View>
    </View>
  );
}

/**
 * space-between keeps the two buttons at opposite edges. With the remove button absent, the scopes
 * button stays on the left.
 */
const sheet = Styles.create(({ theme }) => ({
  card: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.m,
    padding: SPACE.l,
    ...theme.shadow.s,
  },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
}));
