/*
 * Follows one confirmed transfer from its countdown to its outcome. The result hook supplies the
 * details, the status, the seconds left and the state of a send or cancel request, and these are
 * folded into a single stage. That stage then picks the illustration, the texts and the test id,
 * while the raw status decides which buttons stand below. A login check comes before all of this.
 */
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  ButtonSimple,
  ProgressBar,
  ResultInfo,
  ResultPending,
  ResultSimple,
  ResultSuccess,
  ResultWarning,
  Screen,
  ScreenStateAbsent,
  ScreenStateNotAuthorized,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { QuickTransferAmount, QuickTransferMessage } from '../components/QuickTransferAmount';
import { QuickTransferEndButtons } from '../components/QuickTransferEndButtons';
import { COUNTDOWN_SECONDS, useQuickTransferResult } from '../utils/useQuickTransferResult';

/**
 * The keys are also parts of the translation keys and test ids, so a new stage needs its own title
 * and text. Each status that can be returned as a stage must have an entry here.
 */
const RESULTS = {
  cancelFailed: ResultWarning,
  cancelled: ResultInfo,
  cancelling: ResultPending,
  completed: ResultSuccess,
  counting: ResultPending,
  created: ResultWarning,
  ended: ResultInfo,
  pending: ResultWarning,
  sending: ResultPending,
  unknown: ResultWarning,
};

type Progress = ReturnType<typeof useQuickTransferResult>;

/**
 * The order of the checks matters, as several can hold at once. A cancel request in flight gives
 * "cancelling"; if it ends and the status is still "pending", the same step gives "cancelFailed".
 */
function stageOf({ end, secondsLeft, status }: Progress): keyof typeof RESULTS {
  if (end.isPending) return end.step === 'cancel' ? 'cancelling' : 'sending';
  // Compared with undefined because 0 seconds left still belongs to the countdown.
  if (secondsLeft !== undefined) return 'counting';
  if (status === 'pending' && end.step === 'cancel') return 'cancelFailed';
  if (status === 'pending' && end.isUnknown) return 'unknown';
  return status ?? 'ended';
}

function Outcome() {
  const navigation = useNavigation();
  const { name: testID, params } = useRoute<'QuickTransferSuccess'>();
  const progress = useQuickTransferResult(params);
  // The seconds left also fill the bar: a full COUNTDOWN_SECONDS gives 0, half of it 0.5, and none
  // left 1.
  const { details, end, name, secondsLeft, status } = progress;
  const transfer = details.data;
  // Either one is enough to go on. With a status alone the outcome is shown without amount and
  // message.
  if (!transfer && !status) {
    return <ScreenStateAbsent queries={[details]} title={t('quickTransfer.details.failed')} />;
  }

  const stage = stageOf(progress);
  return (
    <Screen testID={testID}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.l, justifyContent: 'center' }}>
        <ResultSimple
          Result={RESULTS[stage]}
          testID={`QuickTransferResult/${stage}`}
          text={t(`quickTransfer.result.${stage}.text`, { name })}
          title={t(`quickTransfer.result.${stage}.title`, { name, seconds: secondsLeft })}
        />
        {secondsLeft !== undefined && (
          <ProgressBar progress={1 - secondsLeft / COUNTDOWN_SECONDS} />
        )}
        {transfer && (
          <QuickTransferAmount
            label={stage === 'completed' ? undefined : t('quickTransfer.form.amount')}
            ticker={params.ticker}
            value={transfer.amount}
          />
        )}
        {transfer?.message ? <QuickTransferMessage message={transfer.message} /> : null}
      </Screen.Content>
      <Screen.ButtonContainer question={status}>
        {status === 'pending' || status === 'created' ? (
          <QuickTransferEndButtons
            cancelText={status === 'created' ? t('quickTransfer.result.startAgain') : undefined}
            end={end}
            status={status}
          />
        ) : (
          <ButtonSimple
            onPress={() => navigation.goBack()}
            testID="QuickTransferDone"
            text={t('quickTransfer.result.done')}
          />
        )}
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** A confirmed transfer's last seconds, in which it can be taken back, and its outcome. */
export function QuickTransferSuccessScreen() {
  const { params } = useRoute<'QuickTransferSuccess'>();
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  // The key remounts Outcome for another transfer, so state held by its hooks isn't carried over
  // from the previous one.
  return <Outcome key={params.id} />;
}
