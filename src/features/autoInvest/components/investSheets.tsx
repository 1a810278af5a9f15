// The questions that both kinds of plans ask before they start and before they end.

import Check from 'lucide-react-native/icons/check';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import {
  ButtonDelete,
  Icon,
  Modal,
  ModalConfirm,
  type ModalProps,
  Row,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * The two ways in which a sheet ends. Each sheet here calls one of them and leaves what follows to
 * its presenter.
 */
type SheetProps = Pick<ModalProps, 'onReject' | 'onResolve'> & { testID: string };

type InvestTermsSheetProps = SheetProps & {
  /** Records the acceptance. The sheet resolves once that has succeeded. */
  accept: () => Promise<unknown>;
  /**
   * Each text also serves as the key of its row, so no two may be the same.
   */
  points: string[];
  title: string;
};

/**
 * Confirming starts accept, and onResolve is called only when that succeeds. If it fails, the
 * sheet stays unresolved and the rejection goes to ModalConfirm through the returned promise, so
 * nobody gets past the terms without a recorded acceptance.
 */
export function InvestTermsSheet(props: InvestTermsSheetProps) {
  const { accept, onReject, onResolve, points, testID, title } = props;
  return (
    <ModalConfirm
      confirmTestID="Accept"
      confirmText={t('autoInvest.legal.accept')}
      onClose={onReject}
      onConfirm={() => accept().then(() => onResolve())}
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

/** Its children are the rows of the plan's settings. */
export function InvestConfirmSheet(props: SheetProps & { children: ReactNode }) {
  // Confirming resolves at once and without a value, unlike the terms sheet, because there is
  // nothing to record first.
  const { children, onReject, onResolve, testID } = props;
  return (
    <ModalConfirm
      confirmText={t('global.action.confirm')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID={testID}
    >
      <Modal.Title>{t('autoInvest.create.confirm.title')}</Modal.Title>
      <Row.Container backgroundColor="bgLayer2">{children}</Row.Container>
      <Text style={{ marginTop: SPACE.m }} variant="body-s">
        {t('autoInvest.create.confirm.text')}
      </Text>
    </ModalConfirm>
  );
}

/** Its children tell what the plan has come to. */
export function InvestDeactivateSheet(props: SheetProps & { children: ReactNode }) {
  // The button that closes the sheet reads as keeping the plan and leads to onReject. Confirming
  // merely resolves; the deactivation itself is up to the presenter.
  const { children, onReject, onResolve, testID } = props;
  return (
    <ModalConfirm
      Button={ButtonDelete}
      closeText={t('autoInvest.deactivate.keep')}
      confirmText={t('autoInvest.planDetails.deactivate')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID={testID}
    >
      <Modal.Title>{t('autoInvest.deactivate.title')}</Modal.Title>
      <Modal.Text style={{ marginBottom: SPACE.l }}>{t('autoInvest.deactivate.text')}</Modal.Text>
      {children}
    </ModalConfirm>
  );
}

/**
 * The flexible width makes a long point wrap beside its icon and not run out of the row.
 */
const styles = Styles.create({
  point: { flexDirection: 'row', gap: SPACE.m, marginBottom: SPACE.m },
  text: { flex: 1 },
});
