/*
 * Runs the dust conversion inside one modal with two screens: the choice between one-time and
 * weekly, then the step that confirms it. The overview query feeds both, and until it has data the
 * load state stands in place of the choice. Choosing a flow swaps the content within the same
 * modal, going back clears the choice, and the step resolves the modal when its conversion is
 * done.
 */
import CalendarClock from 'lucide-react-native/icons/calendar-clock';
import Zap from 'lucide-react-native/icons/zap';
import { useState } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { LoadAbsent, Modal, type ModalProps, SPACE } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { type ConvertDustOverview, convertDustOverviewQuery } from '../../core/api/convertDust';
import { ConvertDustCaptureFlow } from '../../utils/analytics/convertCapture';
import { ConvertDustStep } from './ConvertDustStep';
import { ConvertDustWeeklyBadge } from './ConvertDustWeeklyBadge';
import { ConvertDustFlowOption } from './dustCards';

type ChoiceProps = {
  onChoose: (flow: ConvertDustCaptureFlow) => void;
  overview: ConvertDustOverview;
};

/**
 * Sends nothing itself: a press just hands the chosen flow to the modal's state. The sentence
 * about the limit is left out when the overview has no threshold, as there would be no figure to
 * put in it.
 */
function FlowChoice({
  onChoose,
  overview: { autoConvert, quoteCurrency, threshold },
}: ChoiceProps) {
  return (
    <>
      {threshold && (
        <Modal.Text>
          {t('convertDust.flow.text', { limit: formatMoney(threshold, quoteCurrency) })}
        </Modal.Text>
      )}
      <ConvertDustFlowOption
        Icon={Zap}
        onPress={() => onChoose(ConvertDustCaptureFlow.OneTime)}
        subtitle={t('convertDust.flow.oneTime.subtitle')}
        testID="ConvertDustFlow/oneTime"
        title={t('convertDust.flow.oneTime.title')}
      />
      <ConvertDustFlowOption
        Badge={
          autoConvert.enabled && (
            <ConvertDustWeeklyBadge text={t('convertDust.flow.weekly.badge.on')} />
          )
        }
        Icon={CalendarClock}
        onPress={() => onChoose(ConvertDustCaptureFlow.Weekly)}
        subtitle={t('convertDust.flow.weekly.subtitle')}
        testID="ConvertDustFlow/weekly"
        title={t('convertDust.flow.weekly.title')}
      />
    </>
  );
}

/** Asks whether small balances should be converted once or every week, and then does it. */
export function ConvertDustFlowModal({ onReject, onResolve }: ModalProps) {
  const overview = useQuery(convertDustOverviewQuery());
  // Undefined means that the choice is still open. Going back resets it, which unmounts the step,
  // so a target picked there is forgotten and the next visit starts again from the overview's.
  const [flow, setFlow] = useState<ConvertDustCaptureFlow>();

  return (
    <Modal isConfirmation={!!flow} onClose={onReject} testID="ConvertDustFlowModal">
      {overview.data && flow ? (
        <ConvertDustStep
          flow={flow}
          onBack={() => setFlow(undefined)}
          onResolve={onResolve}
          overview={overview.data}
        />
      ) : (
        <Modal.Content contentContainerStyle={{ gap: SPACE.m }}>
          <Modal.Title style={{ marginBottom: 0 }}>{t('convertDust.entry.label')}</Modal.Title>
          {overview.data ? (
            <FlowChoice onChoose={setFlow} overview={overview.data} />
          ) : (
            <LoadAbsent height={128} query={overview} title={t('convertDust.failed')} />
          )}
        </Modal.Content>
      )}
    </Modal>
  );
}
