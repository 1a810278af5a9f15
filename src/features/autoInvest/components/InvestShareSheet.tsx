import { Modal, SPACE } from '#/shared/designSystem';
import { ModalShare } from '#/shared/other/components/modal/ModalShare';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { useModalShare } from '#/shared/other/components/modal/useModalShare';

type InvestShareSheetProps = {
  /** Another function means another picture. */
  fetchImage: (orientation: ModalShareOrientation) => Promise<Response>;
  fileName: string;
  onResolve: () => void;
  testID: string;
  title: string;
};

/** Shows the picture of a plan's result, and hands it on. */
export function InvestShareSheet(props: InvestShareSheetProps) {
  const { fetchImage, fileName, onResolve, testID, title } = props;
  const { orientation, setOrientation, source } = useModalShare(fetchImage);
  return (
    <ModalShare onClose={onResolve} testID={testID}>
      <Modal.Content contentContainerStyle={{ gap: SPACE.l }}>
        <Modal.Title>{title}</Modal.Title>
        <ModalShare.OrientationFilter onValueChange={setOrientation} selectedValue={orientation} />
        <ModalShare.Image orientation={orientation} source={source} />
      </Modal.Content>
      <ModalShare.Buttons fileName={fileName} onDidShare={onResolve} source={source} />
    </ModalShare>
  );
}
