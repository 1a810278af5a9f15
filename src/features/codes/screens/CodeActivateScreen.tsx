/*
 * Lets a user activate a code that was typed in or brought by the route's params, and shows the
 * outcome on a second screen. A code from the route is first held in state above the gate, then an
 * effect moves it into the form and has the state cleared. Submitting runs the activation
 * mutation, and its answer travels to the result screen as a param. That answer may lack fields,
 * so the texts there are chosen without counting on them.
 */
import { useEffect, useState } from 'react';
import { z } from 'zod';
import { RateUsFlow } from '#/features/rateUs/core/rateUsFlow';
import { useRateUsSuccess } from '#/features/rateUs/utils/rateUsPrompt';
import { AddressScanField } from '#/features/scanner/components/AddressScanField';
import { useScreenshotSecureScreen } from '#/features/security/utils/screenshot/useScreenshotSecureScreen';
import { apiErrorHasField, isApiError } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonSimple,
  FormFieldInputPassword,
  FormSubmitButton,
  ResultSuccess,
  RowToggle,
  Screen,
  ScreenStateResult,
  SPACE,
  Text,
  useForm,
  useFormField,
  useFormTextInput,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { LinkTextNotice } from '#/shared/navigation/links/LinkTextNotice';
import { navigationWithReset } from '#/shared/navigation/utils/navigationWithReset';
import { useNavigationRouteConsume } from '#/shared/navigation/utils/useNavigationRouteConsume';
import { copiedCodeRead } from '#/shared/other/core/copiedCodeRead';
import { CodesGate } from '../components/CodesGate';
import { type CodeRecord, codeActivateMutation } from '../core/api/codes';
import { CodeStatus } from '../core/codesEnums';
import { codeAmountFormat, codesListShowAll } from '../utils/codesAction';

/**
 * Limits what can be typed into the input; the schema asks only that the code isn't empty.
 */
const CODE_LENGTH_MAX = 200;

/**
 * The password is required only while the toggle is on. The path puts the error under the password
 * field, where an error of the whole object would belong to no input.
 */
const schema = z
  .object({
    code: z.string().min(1, 'validation.required'),
    hasPassword: z.boolean(),
    password: z.string(),
  })
  .refine(({ hasPassword, password }) => !hasPassword || password, {
    error: 'validation.required',
    path: ['password'],
  });

/**
 * An activation that leaves the code inactive means that creators took back their own funds, which
 * calls for another text. A record without a status gets the general one.
 */
function codeActivatedKey({ status }: Partial<CodeRecord>): string {
  return status === CodeStatus.Inactive ? 'codes.activated.own' : 'codes.activated.text';
}

type ContentProps = { initialCode?: string; onInitialCodeDidApply: () => void };

function CodeActivateScreenContent({ initialCode, onInitialCodeDidApply }: ContentProps) {
  const navigation = useNavigation();
  const form = useForm({
    defaultValues: { code: '', hasPassword: false, password: '' },
    validators: { onSubmit: schema },
    // The password goes along only with the toggle on, as spreading false adds no key. Text that
    // was typed before the toggle went off is therefore not sent.
    onSubmit: ({ formApi, value: { code, hasPassword, password } }) =>
      mutationExecute(codeActivateMutation(), {
        code,
        ...(hasPassword && { password }),
      }).catch((error) => {
        // An error about the password means that the code needs one or got a wrong one, so the
        // toggle is turned on and the field comes into view.
        if (isApiError(error) && apiErrorHasField(error, 'password'))
          formApi.setFieldValue('hasPassword', true);
        // Thrown again so that the form still sees a failed submit; without this the catch would
        // turn the failure into a success with no record.
        throw error;
      }),
    action: {
      whereToLook: t('codes.whereToLook'),
      doneText: (code: Partial<CodeRecord>) => t(codeActivatedKey(code)),
      leadsTo: 'CodeActivated',
      // The answered record becomes the param that CodeActivatedScreen reads its texts from.
      onDone: (code: Partial<CodeRecord>) =>
        navigationWithReset(navigation, { from: 'Scanner', to: 'CodeActivated', params: { code } }),
      onUnknown: () => codesListShowAll(navigation),
    },
  });
  const hasPassword = useFormField({ form, name: 'hasPassword' });
  const code = useFormTextInput({ form, name: 'code' });
  useScreenshotSecureScreen();

  useEffect(() => {
    // Clearing the parent's state runs this effect again with undefined. Stopping here keeps that
    // second run from resetting the code just filled in.
    if (!initialCode) return;
    // A password belongs to the code that it was typed for.
    form.reset();
    // Has to follow the reset, which would otherwise wipe it.
    form.setFieldValue('code', copiedCodeRead(initialCode));
    // Hands the code back as used. If the parent kept it, the same code arriving once more would
    // be no change of state, and the effect wouldn't run.
    onInitialCodeDidApply();
  }, [form, initialCode, onInitialCodeDidApply]);

  return (
    <Screen testID="CodeActivate">
      <Screen.Content contentContainerStyle={{ gap: SPACE.s }}>
        <Text.Heading>{t('codes.activate.title')}</Text.Heading>
        <Text style={{ marginBottom: SPACE.l }}>{t('codes.activate.text')}</Text>
        <AddressScanField
          {...code}
          autoComplete="off"
          label={t('codes.code')}
          maxLength={CODE_LENGTH_MAX}
          onScan={() => navigation.navigate('Scanner', undefined, { pop: true })}
          placeholder="KX…"
          scanLabel={t('screen.scanner.header')}
          testID="CodeInput"
        />
        <LinkTextNotice name="initialCode" text={code.value} />
        <RowToggle
          onValueChange={hasPassword.handleChange}
          testID="CodePasswordToggle"
          title={t('codes.activate.withPassword')}
          value={hasPassword.value}
        />
        {hasPassword.value && (
          <FormFieldInputPassword
            autoComplete="off"
            form={form}
            label={t('codes.password')}
            name="password"
            size="l"
            testID="CodePassword"
          />
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('codes.activate.action')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

export function CodeActivateScreen() {
  const route = useRoute<'CodeActivate'>();
  // Kept above the gate, because the form mounts only when the gate lets the user through. A code
  // that arrives earlier waits here until then.
  const [initialCode, setInitialCode] = useState<string>();
  useNavigationRouteConsume(route, () => setInitialCode(route.params?.initialCode));
  return (
    <CodesGate purpose="activate">
      {() => (
        <CodeActivateScreenContent
          initialCode={initialCode}
          onInitialCodeDidApply={() => setInitialCode(undefined)}
        />
      )}
    </CodesGate>
  );
}

export function CodeActivatedScreen() {
  useRateUsSuccess(RateUsFlow.CodeActivate);
  const navigation = useNavigation();
  const {
    name,
    params: { code },
  } = useRoute<'CodeActivated'>();
  // The title shows an amount only if both fields came with the record; otherwise a general title
  // stands in.
  const { amount, ticker } = code;
  return (
    <ScreenStateResult
      Result={ResultSuccess}
      testID={name}
      text={t(codeActivatedKey(code))}
      title={amount && ticker ? `+${codeAmountFormat({ amount, ticker })}` : t('action.done.title')}
    >
      <ButtonSimple onPress={() => navigation.goBack()} testID="Done" text={t('codes.done')} />
    </ScreenStateResult>
  );
}
