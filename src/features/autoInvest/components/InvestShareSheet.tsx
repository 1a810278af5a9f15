/*
 * Presents a picture for sharing in a chosen orientation. `useModalShare` turns `fetchImage` into
 * a `source`, which feeds both the preview and the share buttons, and the orientation filter
 * writes back into that hook.
 */
import { referralQuery } from '#/features/referral/core/api/referral';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { LoadFailed, Modal, SPACE } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { ModalShare } from '#/shared/other/components/modal/ModalShare';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { useModalShare } from '#/shared/other/components/modal/useModalShare';

type InvestShareSheetProps = {
  /** Another function means another picture. */
  fetchImage: (orientation: ModalShareOrientation) => Promise<Response>;
  fileName: string;
  /**
   * Called on closing as well as after sharing, so the opener can't tell the two apart.
   */
  onResolve: () => void;
  testID: string;
  title: string;
};

/** Shows the picture of a plan's result, and hands it on. */
export function InvestShareSheet(props: InvestShareSheetProps) {
  const { fetchImage, fileName, onResolve, testID, title } = props;
  const { t } = useTranslation();
  const { hasFailed, orientation, retry, setOrientation, source } = useModalShare(fetchImage);
  // The picture carries the user's link, and is asked for anew when that arrives.
  const referral = useQuery(referralQuery());
  // A failed picture isn't reported while the referral is being fetched, since its arrival may
  // bring another one. Once shown, the retry repeats what is lacking: the picture if the referral
  // is there, otherwise the referral itself.
  return (
    <ModalShare onClose={onResolve} testID={testID}>
      <Modal.Content contentContainerStyle={{ gap: SPACE.l }}>
        <Modal.Title>{title}</Modal.Title>
        <ModalShare.OrientationFilter onValueChange={setOrientation} selectedValue={orientation} />
        {hasFailed && !referral.isFetching ? (
          <LoadFailed
            onRetry={referral.data ? retry : referral.refetch}
            title={t('autoInvest.share.failed')}
          />
        ) : (
          <ModalShare.Image orientation={orientation} source={source} />
        )}
      </Modal.Content>
      <ModalShare.Buttons fileName={fileName} onDidShare={onResolve} source={source} />
    </ModalShare>
  );
}
