/*
 * Turns the base64 picture into a file and passes it to the share or save helper when a button is
 * pressed. Both ways go through `pictureFile`, which writes the file anew on each press, and both
 * report their outcome with toasts. Without a source the two buttons are disabled.
 */
import Download from 'lucide-react-native/icons/download';
import Share from 'lucide-react-native/icons/share-2';
import {
  ButtonSecondary,
  ButtonSimple,
  Modal,
  toastErrorShow,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { fileMake } from '#/shared/other/utils/files/fileMake';
import { fileSave } from '#/shared/other/utils/files/fileSave';
import { fileShare } from '#/shared/other/utils/files/fileShare';
import { fileWrite } from '#/shared/other/utils/files/fileWrite';

type ModalShareButtonsProps = {
  /** Bare base64; null while there is no picture. */
  source: string | null;
  /** The name under which the picture travels. */
  fileName?: string;
  onDidShare?: () => void;
};

/**
 * The write is awaited before the file is returned, so sharing or saving starts only with the
 * content in place.
 */
async function pictureFile(source: string, name: string) {
  const file = fileMake(name, { encoding: 'base64' });
  await fileWrite(file, source);
  return file;
}

/** The buttons that hand a share picture to other apps or to the user. */
export function ModalShareButtons({
  source,
  fileName = 'share.png',
  onDidShare,
}: ModalShareButtonsProps) {
  const share = async () => {
    // The empty text is there for the type: the button can't be pressed while `source` is null.
    const sharing = pictureFile(source ?? '', fileName).then(fileShare);
    // Three outcomes are kept apart: a truthy result calls `onDidShare`, a rejection becomes null
    // and shows the error, and any other falsy result passes without a toast.
    const isShared = await sharing.catch(() => null);
    if (isShared) onDidShare?.();
    if (isShared === null) toastErrorShow(t('modalShare.share.error'));
  };
  const save = async () => {
    // A file that could not be made or written counts as false, the same as an unsuccessful save.
    const isSaved = await pictureFile(source ?? '', fileName).then(fileSave, () => false);
    if (isSaved) toastSuccessShow(t('modalShare.save.done'));
    else toastErrorShow(t('modalShare.save.error'));
  };

  return (
    <Modal.ButtonContainer style={{ paddingTop: 16 }}>
      <ButtonSimple
        IconLeft={Share}
        autoLoading
        disabled={!source}
        onPress={share}
        testID="Share"
        text={t('modalShare.share.action')}
      />
      <ButtonSimple
        Button={ButtonSecondary}
        IconLeft={Download}
        autoLoading
        disabled={!source}
        onPress={save}
        testID="Save"
        text={t('modalShare.save.action')}
      />
    </Modal.ButtonContainer>
  );
}
