/*
 * Holds the modals of the competition screens: two that ask for a decision and two that only
 * explain something. The asking ones resolve on confirmation and reject on closing, which lets a
 * caller await them and go on only after a yes. Text that comes with a competition is stripped of
 * its tags before it is shown.
 */
import Svg, { Defs, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import {
  Modal,
  ModalConfirm,
  ModalInfo,
  type ModalProps,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { replaceHtml } from '../core/competitionRules';
import type { TradingCompetitionRecord } from '../core/tradingCompetition';

/**
 * The fill of the first rectangle refers to the gradient by its id, so the two must be renamed
 * together. The drawing uses a grid of 52 units and is scaled to 48.
 */
function SvgVipProgramForm() {
  return (
    <Svg aria-hidden height={48} style={styles.vip} viewBox="0 0 52 52" width={48}>
      <Defs>
        <LinearGradient id="vipProgramForm" x1={0} x2={0} y1={0} y2={1}>
          <Stop offset={0} stopColor="#653E95" />
          <Stop offset={1} stopColor="#4E2E87" />
        </LinearGradient>
      </Defs>
      <Rect fill="url(#vipProgramForm)" height={52} rx={8} width={52} />
      <Path d="m12 18 8 6 6-10 6 10 8-6-3 15H15z" fill="#fff" />
      <Rect fill="#fff" height={3} opacity={0.4} rx={1.5} width={22} x={15} y={36} />
    </Svg>
  );
}

/**
 * Only reports the choice; moving on to the VIP programme is left to the caller, after this has
 * resolved.
 */
export function TradingCompetitionVipStatusRequiredModal({ onReject, onResolve }: ModalProps) {
  return (
    <ModalConfirm
      confirmTestID="GetVipStatus"
      confirmText={t('tradingCompetition.modal.vipStatusRequired.getStatus')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="TradingCompetitionVipStatusRequiredModal"
    >
      <SvgVipProgramForm />
      <Modal.Title style={styles.centred}>
        {t('tradingCompetition.modal.vipStatusRequired.title')}
      </Modal.Title>
      <Modal.Text style={styles.centred}>
        {t('tradingCompetition.modal.vipStatusRequired.text')}
      </Modal.Text>
    </ModalConfirm>
  );
}

/** Resolves when the user accepts. */
export function TradingCompetitionTermsModal({
  onReject,
  onResolve,
  payload: { competition },
}: ModalProps<{ competition: TradingCompetitionRecord }>) {
  // Terms or a disclaimer that the competition lacks appear as the placeholder for missing values,
  // not as a gap. Tags are removed but entities aren't decoded, so an ampersand written as an
  // entity is shown in that form.
  return (
    <ModalConfirm
      confirmText={t('competition.terms.accept')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="TradingCompetitionTermsModal"
    >
      <Modal.Title>{t('competition.terms.navigation.title')}</Modal.Title>
      <Modal.Text>{replaceHtml(competition.terms)}</Modal.Text>
      <Text style={styles.disclaimer} variant="body-s">
        {replaceHtml(competition.disclaimer)}
      </Text>
    </ModalConfirm>
  );
}

/**
 * Closing rejects here, whereas the minimum volume modal below resolves; a caller that awaits this
 * one must expect a rejection.
 */
export function TradingCompetitionInfoModal({ onReject }: ModalProps) {
  return (
    <ModalInfo
      closeText={t('tradingCompetition.modal.rPnL.button.close')}
      onClose={onReject}
      testID="TradingCompetitionInfoModal"
      text={t('tradingCompetition.modal.rPnL.description')}
      title={t('tradingCompetition.modal.rPnL.title')}
    />
  );
}

/**
 * The amount goes into the sentence as it comes, so the caller has to format it and add any
 * currency.
 */
export function CompetitionMinVolumeInfoModal({
  onResolve,
  payload: { amount },
}: ModalProps<{ amount: string }>) {
  return (
    <ModalInfo
      closeText={t('borrow.info.close')}
      onClose={onResolve}
      testID="CompetitionMinVolumeInfoModal"
      text={t('competition.infoModal.minVolume.description', { value: amount })}
      title={t('competition.details.minVolume.title')}
    />
  );
}

const styles = Styles.create({
  vip: { alignSelf: 'center', marginBottom: SPACE.l },
  centred: { textAlign: 'center' },
  disclaimer: { marginTop: SPACE.l },
});
