/*
 * Helps a miner point hardware at the pool. A button reports the click, then opens a modal with
 * the account's name and its stratum addresses as rows to copy. The modal joins two queries, the
 * account's own servers and the pool's settings, and lists just the URLs that occur in both. The
 * stepper and the questions hold no state: they turn short lists of names into translation keys.
 */
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AccordionSimple,
  ButtonSimple,
  LoadAbsent,
  Modal,
  type ModalProps,
  modalPresent,
  SPACE,
  StepperStatic,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import {
  type MiningPoolAccount,
  type MiningPoolSettings,
  type MiningPoolStratum,
  miningPoolAccountSettingsQuery,
  miningPoolSettingsQuery,
} from '../core/api/miningPoolAccounts';
import { miningPoolCaptureConnectWorkers } from '../utils/miningPoolCapture';
import { MiningPoolCopyRow, MiningPoolDashboardSection } from './MiningPoolDashboardSection';

type StratumType = 'address1' | 'address2' | 'addressLowDiff' | 'addressSolo';

const STRATUM_TYPES: StratumType[] = ['address1', 'address2', 'addressLowDiff', 'addressSolo'];

export function miningPoolStratumName(type: StratumType): string {
  if (type === 'addressSolo') return t('miningPool.connect.addressSolo');
  if (type === 'addressLowDiff') return t('miningPool.connect.addressLowLatency');
  // Just address1 and address2 get this far, and they become address 1 and address 2.
  return t('miningPool.connect.address', { value: type === 'address1' ? 1 : 2 });
}

/** The account's entries that are addresses of the pool, in the account's order. */
function miningPoolStratumEntries(entries: MiningPoolStratum[], settings: MiningPoolSettings) {
  return entries.flatMap(({ url, workers }) => {
    // The URL must equal a setting exactly. If two settings hold the same URL, the earlier type in
    // STRATUM_TYPES gives the label. An entry without a match returns an empty array, which
    // flatMap drops from the result.
    const type = STRATUM_TYPES.find((each) => settings[each] === url);
    const connected = t('miningPool.v2.connect.connectedWorkers', { value: formatNumber(workers) });
    return type ? [{ label: `${miningPoolStratumName(type)} | ${connected}`, url }] : [];
  });
}

function MiningPoolAccountConnectModal({ onResolve, payload: accountName }: ModalProps<string>) {
  // Rows need both answers. Until then LoadAbsent follows this query first and turns to the pool's
  // query once the account's data is there.
  const own = useQuery(miningPoolAccountSettingsQuery({ accountName }));
  const pool = useQuery(miningPoolSettingsQuery());
  return (
    <Modal onClose={onResolve} testID="MiningPoolAccountConnectModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.l }}>
        <Modal.Title>{t('miningPool.connect.title')}</Modal.Title>
        <Modal.Text>{t('miningPool.connect.description')}</Modal.Text>
        <MiningPoolCopyRow label={t('miningPool.dashboard.account.label')} value={accountName} />
        {own.data && pool.data ? (
          miningPoolStratumEntries(own.data, pool.data).map(({ label, url }) => (
            <MiningPoolCopyRow key={url} label={label} value={url} />
          ))
        ) : (
          <LoadAbsent height={208} query={own.data ? pool : own} title={t('miningPool.failed')} />
        )}
      </Modal.Content>
    </Modal>
  );
}

export function MiningPoolAccountConnectButton({ account }: { account: MiningPoolAccount }) {
  const open = () => {
    miningPoolCaptureConnectWorkers({
      rewardScheme: account.payoutScheme,
      workers: account.workersCount,
    });
    // The name passed here arrives in the modal as its payload. Nothing waits for the modal to
    // close, hence the void.
    void modalPresent(MiningPoolAccountConnectModal, account.name);
  };
  return (
    <ButtonSimple onPress={open} size="l" testID="Connect" text={t('miningPool.account.connect')} />
  );
}

/** "steps" begin without an account, "fppsSteps" with one, "soloSteps" are for mining alone. */
export function MiningPoolConnectStepper({ kind }: { kind: 'fppsSteps' | 'soloSteps' | 'steps' }) {
  // Slicing from 1 drops createAccount, so fppsSteps shows url, configuration and apply, while the
  // other two kinds show all four. Each name is also part of a translation key, so a new one needs
  // a text and a title under every kind that shows it.
  const names = ['createAccount', 'url', 'configuration', 'apply'].slice(
    kind === 'fppsSteps' ? 1 : 0,
  );
  const steps = names.map((name) => ({
    text: t(`miningPool.overview.${kind}.${name}.text`),
    title: t(`miningPool.overview.${kind}.${name}.title`),
  }));
  return <StepperStatic steps={steps} />;
}

export function MiningPoolConnectQuestions() {
  return (
    <MiningPoolDashboardSection title={t('miningPool.questions.title')}>
      <View style={{ gap: SPACE.s }}>
        {['schemes', 'payout', 'hardware', 'missing'].map((name) => (
          <AccordionSimple
            key={name}
            text={t(`miningPool.questions.${name}.text`)}
            title={t(`miningPool.questions.${name}.title`)}
          />
        ))}
      </View>
    </MiningPoolDashboardSection>
  );
}
