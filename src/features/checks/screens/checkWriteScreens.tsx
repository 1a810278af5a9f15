// The steps of writing a check that follow its amount.

import { useState } from 'react';
import { View } from 'react-native';
import type { EnrolledUser } from '#/features/twoFa/core/twoFaIsEnrolled';
import { useAction } from '#/shared/action/useAction';
import { ButtonSimple, FormFieldInputArea, SPACE, useForm } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useFlowTyped } from '#/shared/navigation/core/useFlowTyped';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import {
  CheckChoice,
  CheckCodeField,
  ChecksFormStep,
  ContinueButton,
} from '../components/ChecksFormStep';
import { ChecksWriteGate } from '../components/checkGates';
import { checkCodeSchema } from '../core/checkForms';
import { CheckSecurityType } from '../core/checksEnums';
import {
  checksCaptureCreateNoteAdd,
  checksCaptureCreatePinSet,
  checksCaptureCreateTypeSelect,
  checksCaptureType,
} from '../utils/checksCapture';
import { useCheckStepBackCapture, useCheckWrite } from '../utils/useCheckWrite';

/**
 * Bounds the raw text in the input. Trimming happens later, so surrounding spaces count towards
 * the limit.
 */
const NOTE_LENGTH_MAX = 140;

/**
 * Second step. The draft from the amount step arrives as route params and goes on with the note
 * added, so each step owns just its own addition.
 */
export function ChecksAddNoteScreen() {
  const navigation = useNavigation();
  const draft = useRoute<'ChecksAddNote'>().params;
  useCheckStepBackCapture();
  // The form starts from what `useFlowTyped` returns, and the change listener hands every edit
  // back to it. Without the listener, typed text would live only in this form.
  const [defaultValues, typedKeep] = useFlowTyped({ note: '' });
  const form = useForm({
    defaultValues,
    listeners: { onChange: ({ formApi }) => typedKeep(formApi.state.values) },
    // A note of spaces alone counts as no note: "   " trims to an empty string and becomes
    // undefined, while " rent " goes on as "rent". The event is sent only when a note remains, but
    // navigation happens either way, because the note is optional.
    onSubmit: ({ value }) => {
      const note = value.note.trim() || undefined;
      if (note) checksCaptureCreateNoteAdd();
      navigation.navigate('ChecksSelectType', { ...draft, note });
    },
  });
  return (
    <ChecksFormStep
      button={<ContinueButton form={form} />}
      step={[2, 3]}
      text={t('checks.write.note.text')}
      title={t('checks.write.note.title')}
    >
      <FormFieldInputArea
        form={form}
        label={t('checks.write.note.label')}
        maxLength={NOTE_LENGTH_MAX}
        name="note"
        placeholder={t('checks.write.note.placeholder')}
        size="l"
        testID="CheckNote"
      />
    </ChecksFormStep>
  );
}

/**
 * The last step for a recoverable check, which is written from here. An unrecoverable one needs a
 * code first and goes on to one more screen.
 */
function TypeStep({ user }: { user: EnrolledUser }) {
  const navigation = useNavigation();
  const draft = useRoute<'ChecksSelectType'>().params;
  // `kept` only seeds the state. `type` drives the rendering, so each choice has to be written to
  // both places.
  const [kept, keep] = useFlowTyped<CheckSecurityType>(CheckSecurityType.Recoverable);
  const [type, setType] = useState(kept);
  const { action, write } = useCheckWrite(user);
  // The closure takes `type` from the current render, so `run` writes the choice that is on
  // screen. `action` decides where the user ends up afterwards.
  const writing = useAction(() => write({ ...draft, type }), action);
  useCheckStepBackCapture();

  // The choice is reported before the branch, so both types are counted. The draft goes to the
  // code step without `type`, because that step sets the type itself.
  const submit = () => {
    checksCaptureCreateTypeSelect({ type: checksCaptureType(type) });
    return type === CheckSecurityType.Recoverable
      ? writing.run()
      : navigation.navigate('ChecksSecurityCode', draft);
  };

  return (
    <ChecksFormStep
      button={
        <ButtonSimple
          loading={writing.isPending}
          onPress={submit}
          testID="Submit"
          text={t('global.action.continue')}
        />
      }
      step={[3, 3]}
      text={t('checks.write.type.text')}
      title={t('checks.write.type.title')}
    >
      <View role="radiogroup" style={{ gap: SPACE.m }}>
        {[CheckSecurityType.Recoverable, CheckSecurityType.Unrecoverable].map((each) => (
          <CheckChoice
            key={each}
            isSelected={each === type}
            onPress={() => {
              // Updates the screen, while `keep` below stores the choice for the flow. Dropping
              // either call would let the two drift apart.
              setType(each);
              keep(each);
            }}
            testID={`CheckType/${each}`}
            text={t(`checks.type.${each}.text`)}
            title={t(`checks.type.${each}.title`)}
          />
        ))}
      </View>
    </ChecksFormStep>
  );
}

export function ChecksSelectTypeScreen() {
  return <ChecksWriteGate>{(user) => <TypeStep user={user} />}</ChecksWriteGate>;
}

/**
 * Reached only for an unrecoverable check. It shows step 3 of 3 again, as the type screen does,
 * since the flow has this extra screen for just one of the types.
 */
function CodeStep({ user }: { user: EnrolledUser }) {
  const draft = useRoute<'ChecksSecurityCode'>().params;
  const { action, write } = useCheckWrite(user);
  useCheckStepBackCapture();
  const form = useForm({
    defaultValues: { code: '' },
    validators: { onSubmit: checkCodeSchema },
    // Runs once the code has passed its schema. `code` and `type` come after the draft, so they
    // override anything of the same name in it. The promise is returned so that the form can wait
    // for it and pass the check's id to `action`.
    onSubmit: ({ value: { code } }) => {
      checksCaptureCreatePinSet();
      return write({ ...draft, code, type: CheckSecurityType.Unrecoverable });
    },
    action,
  });
  return (
    <ChecksFormStep
      button={<ContinueButton form={form} />}
      step={[3, 3]}
      text={t('checks.write.code.text')}
      title={t('checks.write.code.title')}
    >
      <CheckCodeField form={form} label={t('checks.row.code')} name="code" />
    </ChecksFormStep>
  );
}

/**
 * The gate supplies the enrolled user whom `useCheckWrite` needs for the two-factor confirmation.
 */
export function ChecksSecurityCodeScreen() {
  return <ChecksWriteGate>{(user) => <CodeStep user={user} />}</ChecksWriteGate>;
}
