/*
 * Takes the choice of the app's icon from the picker to the store. The picker resolves only after
 * a second modal has confirmed the choice; then the icon is changed, and last the name is stored,
 * with null for the default. The picker reads that stored name back to mark the tile in use.
 */
import { View } from 'react-native';
import { appIconSource } from '#/platform/appIcon';
import { Picture } from '#/platform/Picture';
import { useAction } from '#/shared/action/useAction';
import {
  Modal,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  modalPresentWithHandle,
  SPACE,
  Styles,
  useStore,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { generalStore, generalStoreActions } from '#/shared/other/store/generalStore';
import {
  APP_ICON_NAMES,
  appIconChange,
  appIconDefaultName,
  appIconResetToDefault,
} from '../../utils/AppIconModule/appIcon';
import { AppearanceTile } from './AppearanceTile';

/** The icon that the user chose; null for the default. */
export function useAppIcon(): string | null {
  return useStore(generalStore, (state) => state.appIcon);
}

function ChangeIconModal({ onReject, onResolve }: ModalProps) {
  return (
    <ModalConfirm
      closeText={t('screen.account.appearanceScreen.modal.reject')}
      confirmTestID="ConfirmChangeIcon/Yes"
      confirmText={t('screen.account.appearanceScreen.modal.resolve')}
      horizontal
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="ChangeIconModal"
      text={t('screen.account.appearanceScreen.modal.description')}
      title={t('screen.account.appearanceScreen.modal.title')}
    />
  );
}

/** Resolves with the icon's name, or with null for the default. */
function AppearanceAppIconModal({ onReject, onResolve }: ModalProps<undefined, string | null>) {
  // The store holds null for the default, so the default's own name is needed here, or its tile
  // would never show as selected.
  const current = useAppIcon() ?? appIconDefaultName();
  const choose = useAction(async (name: string) => {
    // Picking the icon that is already in use closes the picker without a question.
    if (name === current) return onReject();
    // The picker's result waits for this promise: unless it resolves, the line below isn't reached
    // and no icon is handed on.
    await modalPresent(ChangeIconModal);
    // The default leaves as null and not by its name, which is what the store and the reset in
    // handleAppIconPress go by.
    onResolve(name === appIconDefaultName() ? null : name);
  });
  return (
    <Modal onClose={onReject} testID="AppearanceAppIconModal">
      <Modal.Content>
        <Modal.Title>{t('settings.customization.appIcon.title')}</Modal.Title>
        <Modal.Text>{t('settings.customization.appIcon.text')}</Modal.Text>
        <View role="radiogroup" style={styles.row}>
          {APP_ICON_NAMES.map((name) => (
            <AppearanceTile
              isSelected={name === current}
              key={name}
              name={t(`settings.customization.appIcon.name.${name}`)}
              onPress={() => choose.run(name)}
              radius={22}
              testID={`AppIcon/${name}`}
            >
              <Picture source={appIconSource(name)} style={styles.picture} />
            </AppearanceTile>
          ))}
        </View>
      </Modal.Content>
    </Modal>
  );
}

/** Lets the user pick an icon, and changes to it once the picker has left. */
export async function handleAppIconPress(): Promise<void> {
  const picker = modalPresentWithHandle(AppearanceAppIconModal);
  const name = await picker.getResult();
  await picker.waitUntilDismissed();
  // A null name takes the second branch, as the default is restored by a call of its own.
  if (name) appIconChange(name);
  else await appIconResetToDefault();
  // Stored last, so a reset that fails throws before this line and leaves the stored choice as it
  // was.
  generalStoreActions().setAppIcon(name);
}

/**
 * The picture is laid over the whole content box of its tile, whose overflow is hidden, so the
 * tile's rounded corners cut it.
 */
const styles = Styles.create({
  picture: { height: '100%', position: 'absolute', width: '100%' },
  row: { flexDirection: 'row', gap: SPACE.m, marginTop: SPACE.l },
});
