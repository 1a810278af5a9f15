// The two steps of an unhold: what it changes and when, then what it costs.
import { useState } from 'react';
import { View } from 'react-native';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { balanceHide } from '#/shared/currency/balance/useBalanceHidden';
import {
  Icon,
  Modal,
  ModalConfirm,
  type ModalProps,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  SvgWarningFilled,
  Text,
  toastSuccessShow,
  useStyles,
  VTable,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { kxtUnholdMutation } from '../../core/api/kxtHolding';
import { unholdAmount, unholdFee } from '../../core/holdRules';
import { kxtFormat, UNHOLD_TERMS } from '../../utils/kxtFormat';
import { type BenefitChange, KxtComparisonTable } from '../levels/comparison';

/**
 * A fixed hex value and not a theme colour name like the others passed to `Icon`, so it doesn't
 * follow the theme.
 */
const WARNING_ORANGE = '#F97316';

/** Resolves with whether the user wants the tokens at once. */
export function KxtUnholdModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<BenefitChange & { amount: string }, boolean>) {
  const styles = useStyles(sheet);
  // Starts on the queued way: a user who presses continue without choosing resolves the modal with
  // `false`.
  const [instantlyUnhold, setInstantlyUnhold] = useState(false);
  // A plain function and not a component: a component defined in here would be a new type on each
  // render and its buttons would be mounted afresh. Both options compare their value with the same
  // boolean, so exactly one is checked at a time.
  const option = (name: 'queued' | 'instant', value: boolean) => (
    <Pressable
      accessibilityRole="radio"
      aria-checked={value === instantlyUnhold}
      onPress={() => setInstantlyUnhold(value)}
      style={[styles.option, value === instantlyUnhold && styles.chosen]}
      testID={`KxtUnholdModal/${name}`}
    >
      <Text variant="h5">{t(`kxt.unhold.${name}.title`, UNHOLD_TERMS)}</Text>
      <Text variant="body-s">{t(`kxt.unhold.${name}.cost`, UNHOLD_TERMS)}</Text>
    </Pressable>
  );
  // Nothing is sent from this step; confirming only hands the choice to whoever opened the modal.
  // The payload serves twice, its amount for the title and the whole of it as the change shown in
  // the comparison table.
  return (
    <ModalConfirm
      confirmText={t('global.action.continue')}
      onClose={onReject}
      onConfirm={() => onResolve(instantlyUnhold)}
      testID="KxtUnholdModal"
    >
      <Modal.Title>{t('kxt.unhold.title', { amount: kxtFormat(payload.amount) })}</Modal.Title>
      <View style={styles.body}>
        <View role="radiogroup" style={styles.options}>
          {option('queued', false)}
          {option('instant', true)}
        </View>
        <Text>{t('kxt.unhold.benefitsAfter')}</Text>
        <KxtComparisonTable change={payload} color="bgLayer2" />
      </View>
    </ModalConfirm>
  );
}

/**
 * The text takes the width left beside the icon, so a long warning wraps there and doesn't push
 * past the edge.
 */
function KxtUnholdWarningRow({ testID, text }: { testID?: string; text: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.warning}>
      <Icon color={WARNING_ORANGE} color2="accentWhite" Icon={SvgWarningFilled} size={20} />
      <Text style={styles.fill} testID={testID}>
        {text}
      </Text>
    </View>
  );
}

/** Sends the request. It also resolves when the outcome is unknown: the user is to look it up. */
export function KxtUnholdConfirmModal({
  onReject,
  onResolve,
  payload: { amount, instantlyUnhold },
}: ModalProps<{ amount: string; instantlyUnhold: boolean }>) {
  const styles = useStyles(sheet);
  // Goes into the translation keys, so both `instant` and `queued` need a `confirm`, a `warning`
  // and a `done` text.
  const way = instantlyUnhold ? 'instant' : 'queued';
  // Worked out from the same two inputs as the fee in the table, so the two rows describe the same
  // choice. It is already formatted, ready for both the table and the toast.
  const back = kxtFormat(unholdAmount(instantlyUnhold, amount));
  // Leaves failures uncaught on purpose of flow: a rejected request skips the toast and the
  // rejection reaches `ModalConfirm`, which was given this function as `onConfirm`.
  const unhold = async () => {
    // Sends the full amount the user asked to unhold, not `back`, which is for display only.
    await mutationExecute(kxtUnholdMutation(), { amount, instantlyUnhold });
    // A hook can't be called in this callback, so the plain function `balanceHide` handles the
    // amount. It applies to the toast alone; the table in the modal shows `back` as it is.
    toastSuccessShow(t(`kxt.unhold.${way}.done`, { ...UNHOLD_TERMS, amount: balanceHide(back) }));
  };
  return (
    <ModalConfirm
      action={{
        whereToLook: t('kxt.boost.whereToLook'),
        // Resolving is left to the `action` callbacks, so `unhold` must not call `onResolve`
        // itself.
        onDone: () => onResolve(),
        // Resolves just as success does and passes no value, so the caller can't tell from the
        // result whether the request went through.
        onUnknown: () => onResolve(),
      }}
      confirmText={t(`kxt.unhold.${way}.confirm`)}
      onClose={onReject}
      onConfirm={unhold}
      testID="KxtUnholdConfirmModal"
    >
      <Modal.Title>{t('kxt.unhold.confirmTitle')}</Modal.Title>
      <View style={styles.body}>
        <VTable color="bgLayer2">
          <VTable.TextRow label={t('kxt.boost.amount')} value={kxtFormat(amount)} />
          <VTable.TextRow
            label={t('kxt.unhold.fee')}
            testID="KxtUnhold/fee"
            value={kxtFormat(unholdFee(instantlyUnhold, amount))}
          />
          <VTable.TextRow label={t('kxt.unhold.back')} testID="KxtUnhold/back" value={back} />
        </VTable>
        <KxtUnholdWarningRow testID="KxtUnhold/levelWarning" text={t('kxt.unhold.levelWarning')} />
        <KxtUnholdWarningRow
          testID="KxtUnhold/termsWarning"
          text={t(`kxt.unhold.${way}.warning`, UNHOLD_TERMS)}
        />
      </View>
    </ModalConfirm>
  );
}

/**
 * `chosen` comes after `option` in the style array and replaces only the border colour. The width
 * stays 1.5 in both states, so nothing shifts when the choice changes. The options have `flex: 1`
 * each and share the row equally.
 */
const sheet = Styles.create(({ theme }) => ({
  body: { gap: SPACE.m, marginTop: SPACE.s },
  options: { flexDirection: 'row', gap: SPACE.s },
  option: {
    borderColor: theme.color.border,
    borderRadius: RADIUS.m,
    borderWidth: 1.5,
    flex: 1,
    padding: SPACE.m,
  },
  chosen: { borderColor: theme.color.textHead },
  warning: { flexDirection: 'row', gap: SPACE.s },
  fill: { flex: 1 },
}));
