/*
 * Lists the points a user has to agree to, and ties the confirm button to recording that
 * agreement.
 */
import Check from 'lucide-react-native/icons/check';
import { View } from 'react-native';
import {
  actionPreparationFail,
  Icon,
  Modal,
  ModalConfirm,
  type ModalProps,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

type InvestTermsSheetProps = Pick<ModalProps, 'onReject' | 'onResolve'> & {
  /** Records the acceptance. The sheet resolves once that has succeeded. */
  accept: () => Promise<unknown>;
  /**
   * Each text is also the React key of its row, so no two points may be equal.
   */
  points: string[];
  testID: string;
  title: string;
};

export function InvestTermsSheet(props: InvestTermsSheetProps) {
  const { accept, onReject, onResolve, points, testID, title } = props;
  const { t } = useTranslation();
  // Closing rejects the sheet without calling `accept`. On confirming, both handlers go into a
  // single `then`, so the failure handler sees a rejection of `accept` but not an error thrown by
  // `onResolve`. After a failure `onResolve` isn't called.
  return (
    <ModalConfirm
      closeText={t('global.action.cancel')}
      confirmTestID="Accept"
      confirmText={t('autoInvest.legal.accept')}
      onClose={onReject}
      onConfirm={() =>
        accept().then(
          () => onResolve(),
          (error) => actionPreparationFail(error, t('autoInvest.legal.failed')),
        )
      }
      testID={testID}
    >
      <Modal.Title>{title}</Modal.Title>
      {points.map((point) => (
        <View key={point} style={styles.point}>
          <Icon color="accentGreen" Icon={Check} size={20} />
          <Text style={styles.text}>{point}</Text>
        </View>
      ))}
    </ModalConfirm>
  );
}

const styles = Styles.create({
  point: { flexDirection: 'row', gap: SPACE.m, marginBottom: SPACE.m },
  text: { flex: 1 },
});
