/*
 * Lays out the share sheet for a picture that is fetched elsewhere. Orientation, image source,
 * failure flag and retry all come in through `picture`, so choosing another orientation calls back
 * into the hook that the caller runs. When the picture fails, a retry takes the place of the
 * image, while the filter, the children and the share buttons stay where they are.
 */
import type { ReactNode } from 'react';
import { LoadFailed, Modal, SPACE } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { ModalShare } from '#/shared/other/components/modal/ModalShare';
import type { useModalShare } from '#/shared/other/components/modal/useModalShare';

type BotPictureSheetProps = {
  children?: ReactNode;
  fileName: string;
  onClose: () => void;
  /**
   * The caller runs the hook and hands over its result, and so decides how the picture is made.
   */
  picture: ReturnType<typeof useModalShare>;
  testID: string;
  title: string;
};

/** Shows the picture of a bot or of the competition, and hands it on. */
export function BotPictureSheet(props: BotPictureSheetProps) {
  const { children, fileName, onClose, picture, testID, title } = props;
  const { hasFailed, orientation, retry, setOrientation, source } = picture;
  const { t } = useTranslation();
  return (
    <ModalShare onClose={onClose} testID={testID}>
      <Modal.Content contentContainerStyle={{ gap: SPACE.l }}>
        <Modal.Title>{title}</Modal.Title>
        <ModalShare.OrientationFilter onValueChange={setOrientation} selectedValue={orientation} />
        {hasFailed ? (
          <LoadFailed onRetry={retry} title={t('bots.share.failed')} />
        ) : (
          <ModalShare.Image orientation={orientation} source={source} />
        )}
        {children}
      </Modal.Content>
      <ModalShare.Buttons fileName={fileName} onDidShare={onClose} source={source} />
    </ModalShare>
  );
}
