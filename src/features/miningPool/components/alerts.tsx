/*
 * Lets an owner set the hashrate limit that raises an alert, for one worker or for the whole
 * account, and shows the limit in a table cell. The pencil button presents the modal with its own
 * props as payload. The form holds an absolute limit and a percentage side by side, and its type
 * says which of them is shown, checked and sent. The cell is separate from the form and only
 * formats the values it is given, with room for the button as a child.
 */
import Pencil from 'lucide-react-native/icons/pencil';
import type { ReactNode } from 'react';
import {
  MiningPoolAlertType,
  MiningPoolHashrateUnit,
} from '#/shared/api/core/enums/miningPoolEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { RecordRead } from '#/shared/api/core/query/recordRead';
import {
  ButtonIcon,
  ButtonInfo,
  ButtonPlainLink,
  FormFieldInputSimple,
  FormModal,
  HTable,
  Modal,
  type ModalProps,
  modalPresent,
  SPACE,
  TabRadio,
  TabsSimple,
  Text,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import { miningPoolAlertCreateMutation } from '../core/api/miningPoolWorkers';
import {
  MINING_POOL_ALERT_UNIT,
  type MiningPoolAlertValues,
  miningPoolHashrateNormalize,
  miningPoolHashrateText,
} from '../core/miningPoolFigures';
import { miningPoolCaptureSetAlertLimit } from '../utils/miningPoolCapture';
import { PoolLine } from './MiningPoolDashboardSection';

/**
 * One shape for both the button's props and the modal's payload.
 */
type AlertPayload = {
  accountName: string;
  initialValues: MiningPoolAlertValues;
  /**
   * Reads the present values for the form, which starts from initialValues.
   */
  read: RecordRead<MiningPoolAlertValues>;
  /**
   * Left out for a limit on the whole account. This also hides the choice of type, so the type
   * then stays the one that the form was given.
   */
  workerName?: string;
};

/**
 * Returns a translation key, or undefined when the limit is fine. Only the value of the chosen
 * type is looked at, so a bad number left in the other field doesn't block saving.
 */
function limitError({ type, ...values }: MiningPoolAlertValues): string | undefined {
  // Text that doesn't convert counts as 0, which fails both checks below.
  const limit = convertDecimal(values[type]) ?? new Decimal(0);
  if (type === MiningPoolAlertType.Absolute) return limit.gt(0) ? undefined : 'validation.required';
  // Both ends are allowed: 1 and 100 pass, while 0.5 and 100.01 give the range error.
  return limit.gte(1) && limit.lte(100) ? undefined : 'miningPool.alert.percentRange';
}

function MiningPoolAlertCreateModal({
  onReject,
  onResolve,
  payload: { accountName, initialValues, read, workerName },
}: ModalProps<AlertPayload>) {
  const form = useForm({
    edits: {
      record: initialValues,
      read,
      // The record already has the form's shape, so it is used as it is.
      values: (now) => now,
      setting: ['absolute', 'percent', 'type'],
    },
    validators: {
      onSubmit: ({ value }) => {
        const error = limitError(value);
        // The error is filed under the type's name, which is also the name of the input on show,
        // so it appears where the user is typing.
        return error && { fields: { [value.type]: t(error) } };
      },
    },
    onSubmit: ({ value: { type, ...values } }) => {
      // Validation has passed by now, so the chosen value is a number. toFixed without an argument
      // writes it in plain notation: '05.50' becomes '5.5'.
      const limit = new Decimal(values[type]).toFixed();
      // Carries the limit as typed, before any change of unit, and goes out ahead of the request.
      miningPoolCaptureSetAlertLimit({ allWorkers: !workerName, limitLevel: limit, unit: type });
      // A percentage has no unit and is sent unchanged. An absolute limit is typed in
      // MINING_POOL_ALERT_UNIT and goes through miningPoolHashrateNormalize first.
      const value =
        type === MiningPoolAlertType.Percent
          ? limit
          : miningPoolHashrateNormalize(
              limit,
              MiningPoolHashrateUnit.Hash,
              MINING_POOL_ALERT_UNIT,
            ).toFixed();
      // The type travels inside worker, so a limit for the whole account is sent without one.
      return mutationExecute(miningPoolAlertCreateMutation(), {
        accountName,
        value,
        worker: workerName ? { name: workerName, type } : undefined,
      });
    },
    action: {
      onDone: () => onResolve(),
      onUnknown: onReject,
      whereToLook: t('miningPool.whereToLook'),
    },
  });
  // The tabs write this field, and the input below takes its name, label and key from it. The
  // changed key mounts a fresh input for the other value, while both values stay in the form, so
  // switching back and forth loses nothing.
  const { handleChange, value: type } = useFormField({ form, name: 'type' });
  return (
    <FormModal
      form={form}
      onClose={onReject}
      submitText={t('global.action.save')}
      testID="MiningPoolAlertCreateModal"
    >
      <Modal.Content contentContainerStyle={{ gap: SPACE.m }}>
        <Modal.Title>
          {t(workerName ? 'miningPool.alert.title.worker' : 'miningPool.alert.title.account')}
        </Modal.Title>
        <Modal.Text>{t('miningPool.alert.text')}</Modal.Text>
        {workerName && (
          <TabsSimple
            onValueChange={handleChange}
            selectedValue={type}
            shouldStretchHorizontal
            size="m"
            Tab={TabRadio}
            tabTestID="AlertType"
            titleOf={(each) => t(`miningPool.alert.type.${each}`)}
            values={Object.values(MiningPoolAlertType)}
          />
        )}
        <FormFieldInputSimple
          filter="decimal"
          form={form}
          key={type}
          label={t(`miningPool.alert.label.${type}`)}
          maxLength={12}
          maxPrec={2}
          name={type}
          size="l"
          testID="AlertLimit"
        />
      </Modal.Content>
    </FormModal>
  );
}

export function MiningPoolAlertCreateButton(payload: AlertPayload) {
  return (
    <ButtonIcon
      accessibilityLabel={t('miningPool.alert.edit')}
      Button={ButtonPlainLink}
      Icon={Pencil}
      onPress={() => modalPresent(MiningPoolAlertCreateModal, payload)}
      size="xs"
      testID="CreateAlert"
    />
  );
}

type AlertCellProps = {
  /** Left out for the account, whose percentage stands for another limit at each worker. */
  alertLimit?: string | null;
  /**
   * Null means that no percentage is set; 0 is a value and is shown.
   */
  alertPercent: number | null;
  /** The button that changes it, for the owner. */
  children?: ReactNode;
};

/**
 * The first text there is gets the large line, the second the small one. With both set, the
 * percentage is large and the hashrate small; with only a limit, the hashrate moves up to the
 * large line; with neither, the cell says that there is none.
 */
export function MiningPoolAlertCell({ alertLimit, alertPercent, children }: AlertCellProps) {
  const texts = [
    alertPercent !== null && formatPercent(alertPercent),
    alertLimit && miningPoolHashrateText(alertLimit),
  ].filter(Boolean);
  // Offered only when a percentage is set and alertLimit is exactly null, meaning that its
  // hashrate isn't known yet. For the account alertLimit is undefined, so the strict comparison
  // keeps the info button away.
  const explain = () =>
    modalPresent(InfoModal, {
      description: t('miningPool.alertLimitSoon.text'),
      title: t('miningPool.alertLimitSoon.title'),
    });
  return (
    <HTable.Cell>
      <HTable.Label>{t('miningPool.alert.cell')}</HTable.Label>
      <PoolLine style={{ gap: SPACE.s }}>
        <Text color="textHead" font="InterMedium" style={{ flexShrink: 1 }} variant="body-l">
          {texts[0] || t('miningPool.alert.none')}
        </Text>
        {alertPercent !== null && alertLimit === null && (
          <ButtonInfo onPress={explain} size="xs" testID="AlertLimitInfo" />
        )}
        {children}
      </PoolLine>
      {!!texts[1] && <Text variant="body-s">{texts[1]}</Text>}
    </HTable.Cell>
  );
}
